package com.ovra.app;

import android.app.Activity;
import android.app.Application;
import android.os.Build;
import android.os.Bundle;
import androidx.annotation.NonNull;
import androidx.core.graphics.Insets;
import androidx.core.view.ViewCompat;
import androidx.core.view.WindowInsetsCompat;
import com.razorpay.CheckoutActivity;

/** Keeps the payment sheet between the phone's bars. Since Android 15 they would cover its buttons. */
class PaymentSheetFrame implements Application.ActivityLifecycleCallbacks {

    private static final int COVERED =
        WindowInsetsCompat.Type.systemBars() | WindowInsetsCompat.Type.displayCutout() | WindowInsetsCompat.Type.ime();

    @Override
    public void onActivityStarted(@NonNull Activity activity) {
        if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.VANILLA_ICE_CREAM && activity instanceof CheckoutActivity) {
            ViewCompat.setOnApplyWindowInsetsListener(activity.findViewById(android.R.id.content), (view, insets) -> {
                Insets covered = insets.getInsets(COVERED);
                view.setPadding(covered.left, covered.top, covered.right, covered.bottom);
                return new WindowInsetsCompat.Builder(insets).setInsets(COVERED, Insets.NONE).build();
            });
        }
    }

    @Override
    public void onActivityCreated(@NonNull Activity activity, Bundle state) {}

    @Override
    public void onActivityResumed(@NonNull Activity activity) {}

    @Override
    public void onActivityPaused(@NonNull Activity activity) {}

    @Override
    public void onActivityStopped(@NonNull Activity activity) {}

    @Override
    public void onActivitySaveInstanceState(@NonNull Activity activity, @NonNull Bundle state) {}

    @Override
    public void onActivityDestroyed(@NonNull Activity activity) {}
}
