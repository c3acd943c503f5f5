package com.ovra.app;

import androidx.annotation.NonNull;
import com.google.firebase.messaging.FirebaseMessagingService;
import com.google.firebase.messaging.RemoteMessage;
import com.webengage.sdk.android.WebEngage;

/** Passes the push messages of the marketing service to its kit, which shows them. */
public class MessageService extends FirebaseMessagingService {

    @Override
    public void onMessageReceived(@NonNull RemoteMessage message) {
        if ("webengage".equals(message.getData().get("source"))) {
            WebEngage.get().receive(message.getData());
        }
    }

    @Override
    public void onNewToken(@NonNull String token) {
        if (!BuildConfig.WEBENGAGE_KEY.isEmpty()) {
            WebEngage.get().setRegistrationID(token);
        }
    }
}
