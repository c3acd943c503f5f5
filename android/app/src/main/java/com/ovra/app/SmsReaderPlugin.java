package com.ovra.app;

import android.content.BroadcastReceiver;
import android.content.Context;
import android.content.Intent;
import android.content.IntentFilter;
import androidx.core.content.ContextCompat;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.google.android.gms.auth.api.phone.SmsRetriever;
import com.google.android.gms.common.api.CommonStatusCodes;
import com.google.android.gms.common.api.Status;

/** Reads the SMS with the one-time password. Google Play services only pass on messages that are for this app. */
@CapacitorPlugin(name = "SmsReader")
public class SmsReaderPlugin extends Plugin {

    private PluginCall waiting;

    private final BroadcastReceiver receiver = new BroadcastReceiver() {
        @Override
        public void onReceive(Context context, Intent intent) {
            PluginCall call = stop();
            Status status = intent.getParcelableExtra(SmsRetriever.EXTRA_STATUS);
            if (status != null && status.getStatusCode() == CommonStatusCodes.SUCCESS) {
                call.resolve(new JSObject().put("message", intent.getStringExtra(SmsRetriever.EXTRA_SMS_MESSAGE)));
            } else {
                call.reject("No message came in time");
            }
        }
    };

    /** Returns the SMS when it comes. If `read` is called again before, the first call returns no message. */
    @PluginMethod
    public void read(PluginCall call) {
        getBridge().executeOnMainThread(() -> {
            if (waiting != null) {
                stop().resolve();
            }
            waiting = call;
            ContextCompat.registerReceiver(
                getContext(),
                receiver,
                new IntentFilter(SmsRetriever.SMS_RETRIEVED_ACTION),
                // Only Google Play services have this permission, so no other app can send a false message.
                SmsRetriever.SEND_PERMISSION,
                null,
                ContextCompat.RECEIVER_EXPORTED
            );
            SmsRetriever.getClient(getContext()).startSmsRetriever().addOnFailureListener((failure) -> {
                if (waiting == call) {
                    stop().reject(failure.getMessage());
                }
            });
        });
    }

    @Override
    protected void handleOnDestroy() {
        if (waiting != null) {
            stop();
        }
    }

    private PluginCall stop() {
        PluginCall call = waiting;
        waiting = null;
        getContext().unregisterReceiver(receiver);
        return call;
    }
}
