package com.ovra.app;

import com.getcapacitor.JSArray;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.zoho.commons.ChatComponent;
import com.zoho.commons.InitConfig;
import com.zoho.commons.OnInitCompleteListener;
import com.zoho.livechat.android.MobilistenActivityLifecycleCallbacks;
import com.zoho.livechat.android.VisitorChat;
import com.zoho.livechat.android.listeners.ConversationListener;
import com.zoho.livechat.android.operation.SalesIQApplicationManager;
import com.zoho.salesiqembed.ZohoSalesIQ;
import java.util.ArrayList;

/** Lets the app start and open the live chat. */
@CapacitorPlugin(name = "LiveChat")
public class LiveChatPlugin extends Plugin {

    private static boolean isRegistered;

    @PluginMethod
    public void start(PluginCall call) {
        getBridge().executeOnMainThread(() -> {
            if (!isRegistered) {
                MobilistenActivityLifecycleCallbacks.register(getActivity().getApplication());
                isRegistered = true;
            }
            ZohoSalesIQ.init(
                getActivity().getApplication(),
                call.getString("appKey"),
                call.getString("accessKey"),
                (InitConfig) null,
                new OnInitCompleteListener() {
                    @Override
                    public void onInitComplete() {
                        call.resolve();
                    }

                    @Override
                    public void onInitError() {
                        call.reject("The live chat does not start");
                    }
                }
            );
            ZohoSalesIQ.Chat.setVisibility(ChatComponent.visitorName, true);
            ZohoSalesIQ.Chat.setVisibility(ChatComponent.prechatForm, false);
            // Tell the kit about the open activity, because the kit starts later and has not seen it open.
            SalesIQApplicationManager manager = ZohoSalesIQ.getApplicationManager();
            if (manager != null) {
                manager.setCurrentActivity(getActivity());
                manager.setAppActivity(getActivity());
            }
        });
    }

    @PluginMethod
    public void getChats(PluginCall call) {
        getBridge().executeOnMainThread(() ->
            ZohoSalesIQ.Chat.getList(new ConversationListener() {
                @Override
                public void onSuccess(ArrayList<VisitorChat> list) {
                    JSArray chats = new JSArray();
                    for (VisitorChat chat : list) {
                        JSObject entry = new JSObject();
                        entry.put("id", chat.getChatID());
                        entry.put("question", chat.getQuestion());
                        entry.put("isClosed", "CLOSED".equalsIgnoreCase(chat.getChatStatus()));
                        chats.put(entry);
                    }
                    call.resolve(new JSObject().put("chats", chats));
                }

                @Override
                public void onFailure(int code, String message) {
                    call.reject(message);
                }
            })
        );
    }

    @PluginMethod
    public void openChat(PluginCall call) {
        getBridge().executeOnMainThread(() -> {
            ZohoSalesIQ.Chat.open(call.getString("id"));
            call.resolve();
        });
    }

    @PluginMethod
    public void startChat(PluginCall call) {
        getBridge().executeOnMainThread(() ->
            // Without `(String)` Java could not choose between two methods, because both accept null here.
            ZohoSalesIQ.Chat.start(call.getString("question"), null, (String) null, (result) -> {
                if (result.isSuccess()) {
                    call.resolve();
                } else {
                    call.reject("The live chat does not open");
                }
            })
        );
    }

    @PluginMethod
    public void endChat(PluginCall call) {
        getBridge().executeOnMainThread(() -> {
            ZohoSalesIQ.Chat.endChat(call.getString("id"));
            call.resolve();
        });
    }
}
