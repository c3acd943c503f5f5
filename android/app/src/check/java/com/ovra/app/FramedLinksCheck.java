package com.ovra.app;

import android.net.Uri;
import android.webkit.WebResourceRequest;
import com.getcapacitor.Bridge;
import java.util.ArrayList;
import java.util.List;

/** Checks where links in framed pages lead. `npm run phone:check` runs it. Gradle does not compile this folder. */
class FramedLinksCheck {

    private record Link(Uri getUrl, boolean isForMainFrame, boolean hasGesture) implements WebResourceRequest {}

    public static void main(String[] args) {
        expect("upi://pay?pa=stranger@bank", "nowhere", "nowhere");
        expect("intent://pay#Intent;scheme=upi;end", "nowhere", "nowhere");
        expect("market://details?id=any.app", "nowhere", "nowhere");
        expect("mailto:help@example.com", "nowhere", "out");
        expect("tel:+919845010001", "nowhere", "out");
        expect("https://example.com/mailto:", "into the frame", "into the frame");
        expect("data:text/html,hello", "into the frame", "into the frame");
    }

    private static void expect(String address, String untapped, String tapped) {
        List<String> wanted = List.of(untapped, tapped, "out");
        List<String> seen = List.of(follow(address, false, false), follow(address, false, true), follow(address, true, false));
        if (!seen.equals(wanted)) {
            throw new AssertionError(address + " leads, untapped, tapped and in the app's own page, " + seen + ", not " + wanted);
        }
    }

    private static String follow(String address, boolean isOwnPage, boolean isTap) {
        List<Uri> opened = new ArrayList<>();
        Bridge shell = new Bridge() {
            @Override
            public boolean launchIntent(Uri url) {
                return opened.add(url);
            }
        };
        Uri url = new Uri() {
            @Override
            public String getPath() {
                return null;
            }

            @Override
            public String toString() {
                return address;
            }
        };
        boolean isStopped = new NoFilesClient(shell).shouldOverrideUrlLoading(null, new Link(url, isOwnPage, isTap));
        return !opened.isEmpty() ? "out" : isStopped ? "nowhere" : "into the frame";
    }
}
