package com.ovra.app;

import android.os.Message;
import android.webkit.WebResourceRequest;
import android.webkit.WebView;
import android.webkit.WebViewClient;
import com.getcapacitor.Bridge;
import com.getcapacitor.BridgeWebChromeClient;

/** Links that open a new window lead out of the app, also those of a framed page, which may be anybody's. */
class NewWindowClient extends BridgeWebChromeClient {

    private final Bridge bridge;

    NewWindowClient(Bridge bridge) {
        super(bridge);
        this.bridge = bridge;
    }

    @Override
    public boolean onCreateWindow(WebView page, boolean isDialog, boolean isTap, Message answer) {
        if (!isTap) {
            return false;
        }
        // Nobody sees this window: it is only asked for the address that it would open.
        WebView window = new WebView(page.getContext());
        window.setWebViewClient(new WebViewClient() {
            @Override
            public boolean shouldOverrideUrlLoading(WebView view, WebResourceRequest request) {
                if (request.getUrl().toString().matches("(https?|mailto|tel):.*")) {
                    bridge.launchIntent(request.getUrl());
                }
                page.post(view::destroy);
                return true;
            }
        });
        ((WebView.WebViewTransport) answer.obj).setWebView(window);
        answer.sendToTarget();
        return true;
    }
}
