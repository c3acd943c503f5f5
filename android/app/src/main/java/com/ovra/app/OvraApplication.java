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
        // A push message can start the app without its page, which would otherwise start the marketing service.
        if (!BuildConfig.WEBENGAGE_KEY.isEmpty()) {
            WebEngage.registerPushNotificationCallback(new EarlyPushTaps());
            WebEngage.engage(this);
        }
    }
}
