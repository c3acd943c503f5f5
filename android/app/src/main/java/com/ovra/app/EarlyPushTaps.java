package com.ovra.app;

import android.content.Context;
import android.os.Bundle;
import com.webengage.cordova.WebEngagePlugin;
import com.webengage.sdk.android.actions.render.PushNotificationData;
import com.webengage.sdk.android.callbacks.PushNotificationCallbacks;

/** Keeps a tap on a push message if the app's page is not open yet. The plug-in passes the tap on later. */
class EarlyPushTaps implements PushNotificationCallbacks {

    @Override
    public boolean onPushNotificationClicked(Context context, PushNotificationData message) {
        keep(message.getPrimeCallToAction().getAction(), message);
        return false;
    }

    @Override
    public boolean onPushNotificationActionClicked(Context context, PushNotificationData message, String buttonId) {
        keep(message.getCallToActionById(buttonId).getAction(), message);
        return false;
    }

    private void keep(String link, PushNotificationData message) {
        if (MainActivity.isOpen) {
            return;
        }
        Bundle data = new Bundle();
        if (message.getCustomData() != null) {
            data.putAll(message.getCustomData());
        }
        // The plug-in passes the content of `we_pushPayload` on. In it, the app finds which page to open.
        data.putString("we_pushPayload", String.valueOf(message.getPushPayloadJSON()));
        WebEngagePlugin.handlePushClick(link, data);
    }

    @Override
    public PushNotificationData onPushNotificationReceived(Context context, PushNotificationData message) {
        return message;
    }

    @Override
    public void onPushNotificationShown(Context context, PushNotificationData message) {}

    @Override
    public void onPushNotificationDismissed(Context context, PushNotificationData message) {}
}
