package com.ovra.app;

import android.os.Message;
import android.webkit.WebResourceRequest;
import android.webkit.WebView;
import android.webkit.WebViewClient;
import com.getcapacitor.Bridge;
import com.getcapacitor.BridgeWebChromeClient;

/** Opens links for a new window outside the app, but only after a tap, because framed pages can come from anybody. */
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
        // This window is never shown. It only tells which address the link opens.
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
