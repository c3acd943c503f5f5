package com.ovra.app;

import android.webkit.WebResourceRequest;
import android.webkit.WebResourceResponse;
import android.webkit.WebView;
import com.getcapacitor.Bridge;
import com.getcapacitor.BridgeWebViewClient;

/** The shell opens any file of the app at the page's own address, so that a framed page could store one and pass for the app. */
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

    /** The shell would open any app for a framed page, and without a tap: also a payment app with a stranger as payee. */
    @Override
    public boolean shouldOverrideUrlLoading(WebView page, WebResourceRequest request) {
        String address = request.getUrl().toString();
        if (request.isForMainFrame() || (request.hasGesture() && address.matches("(mailto|tel):.*"))) {
            return super.shouldOverrideUrlLoading(page, request);
        }
        // A web page goes on in its frame, all else nowhere.
        return !address.matches("(https?|data|blob):.*");
    }
}
