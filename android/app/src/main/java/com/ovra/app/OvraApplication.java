package com.ovra.app;

import android.app.Application;
import co.boundstate.BranchDeepLinks;
import com.webengage.sdk.android.WebEngage;

public class OvraApplication extends Application {

    @Override
    public void onCreate() {
        super.onCreate();
        registerActivityLifecycleCallbacks(new PaymentSheetFrame());
        BranchDeepLinks.getBranchInstance(this);
        // Start the marketing service here, because a push message can start the app without opening its page.
        if (!BuildConfig.WEBENGAGE_KEY.isEmpty()) {
            WebEngage.registerPushNotificationCallback(new EarlyPushTaps());
            WebEngage.engage(this);
        }
    }
}
