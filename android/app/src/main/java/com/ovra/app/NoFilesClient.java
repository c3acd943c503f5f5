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
}
