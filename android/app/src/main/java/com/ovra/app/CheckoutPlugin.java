package com.ovra.app;

import android.content.Intent;
import androidx.activity.result.ActivityResult;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.ActivityCallback;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.razorpay.Checkout;
import com.razorpay.CheckoutActivity;
import com.razorpay.PaymentData;
import com.razorpay.PaymentResultWithDataListener;
import org.json.JSONObject;

/** Opens the payment gateway's sheet. */
@CapacitorPlugin(name = "Checkout")
public class CheckoutPlugin extends Plugin {

    @PluginMethod
    public void open(PluginCall call) {
        Intent sheet = new Intent(getActivity(), CheckoutActivity.class);
        sheet.putExtra("OPTIONS", call.getData().toString());
        sheet.putExtra("FRAMEWORK", "capacitor");
        startActivityForResult(call, sheet, "finish");
    }

    @ActivityCallback
    private void finish(PluginCall call, ActivityResult result) {
        if (result.getData() == null) {
            // The sheet has closed without an outcome. This happens if a member leaves the payment app and then taps
            // this app's icon.
            String advice = "If you have paid, it shows under Bookings or in your balance.";
            call.reject(advice, new JSObject().put("description", advice).toString());
            return;
        }
        PaymentResultWithDataListener answer = new PaymentResultWithDataListener() {
            @Override
            public void onPaymentSuccess(String paymentId, PaymentData payment) {
                call.resolve(new JSObject().put("response", payment.getData()));
            }

            @Override
            public void onPaymentError(int code, String description, PaymentData payment) {
                JSONObject data = payment == null ? null : payment.getData();
                JSONObject error = data == null ? null : data.optJSONObject("error");
                call.reject(description, error == null ? description : error.toString());
            }
        };
        Checkout.handleActivityResult(
            getActivity(),
            Checkout.RZP_REQUEST_CODE,
            result.getResultCode(),
            result.getData(),
            answer,
            (wallet, payment) -> call.reject(wallet)
        );
    }
}
