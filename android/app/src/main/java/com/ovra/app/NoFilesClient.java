package com.ovra.app;

import android.webkit.WebResourceRequest;
import android.webkit.WebResourceResponse;
import android.webkit.WebView;
import com.getcapacitor.Bridge;
import com.getcapacitor.BridgeWebViewClient;

/** Blocks Capacitor's addresses for stored files: a file that a framed page opens there could act as the app. */
class NoFilesClient extends BridgeWebViewClient {

    NoFilesClient(Bridge bridge) {
        super(bridge);
    }

    @Override
    public WebResourceResponse shouldInterceptRequest(WebView page, WebResourceRequest request) {
        String path = String.valueOf(request.getUrl().getPath());
        boolean isFile = path.startsWith(Bridge.CAPACITOR_FILE_START) || path.startsWith(Bridge.CAPACITOR_CONTENT_START);
        return isFile ? new WebResourceResponse(null, null, null) : super.shouldInterceptRequest(page, request);
    }

    /** Capacitor would let a framed page open any app without a tap, even a payment app with a stranger as payee. */
    @Override
    public boolean shouldOverrideUrlLoading(WebView page, WebResourceRequest request) {
        String address = request.getUrl().toString();
        if (request.isForMainFrame() || (request.hasGesture() && address.matches("(mailto|tel):.*"))) {
            return super.shouldOverrideUrlLoading(page, request);
        }
        // Web pages open inside the frame. Everything else is blocked.
        return !address.matches("(https?|data|blob):.*");
    }
}
