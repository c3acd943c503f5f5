package com.ovra.app;

import android.Manifest;
import android.content.Intent;
import android.os.Build;
import android.os.Bundle;
import android.view.View;
import androidx.activity.result.contract.ActivityResultContracts;
import androidx.core.graphics.Insets;
import androidx.core.view.ViewCompat;
import androidx.core.view.WindowInsetsCompat;
import com.getcapacitor.BridgeActivity;
import com.getcapacitor.Logger;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginHandle;
import com.webengage.sdk.android.WebEngage;
import ee.forgr.capacitor.social.login.GoogleProvider;
import ee.forgr.capacitor.social.login.ModifiedMainActivityForSocialLoginPlugin;
import ee.forgr.capacitor.social.login.SocialLoginPlugin;

public class MainActivity extends BridgeActivity implements ModifiedMainActivityForSocialLoginPlugin {

    static boolean isOpen;

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        isOpen = true;
        registerPlugin(CheckoutPlugin.class);
        registerPlugin(SmsReaderPlugin.class);
        registerLiveChat();
        super.onCreate(savedInstanceState);
        keepFramedPagesApart();
        keepPageBelowStatusBar();
        askForNotifications();
    }

    @Override
    public void onDestroy() {
        super.onDestroy();
        isOpen = false;
    }

    /** Only builds with keys for the live chat contain its plug-in. */
    private void registerLiveChat() {
        try {
            registerPlugin(Class.forName("com.ovra.app.LiveChatPlugin").asSubclass(Plugin.class));
        } catch (ClassNotFoundException absent) {
            Logger.info("This build has no live chat");
        }
    }

    private void keepFramedPagesApart() {
        // A phone without a web view has no bridge.
        if (bridge != null) {
            bridge.setWebViewClient(new NoFilesClient(bridge));
            bridge.getWebView().getSettings().setSupportMultipleWindows(true);
            bridge.getWebView().setWebChromeClient(new NewWindowClient(bridge));
        }
    }

    /** Since Android 15 an app also fills the area behind the status bar and cannot set the bar's colour. */
    private void keepPageBelowStatusBar() {
        View content = findViewById(android.R.id.content);
        int type = WindowInsetsCompat.Type.statusBars() | WindowInsetsCompat.Type.displayCutout();
        ViewCompat.setOnApplyWindowInsetsListener(content, (view, insets) -> {
            Insets bar = insets.getInsets(type);
            view.setPadding(bar.left, bar.top, bar.right, 0);
            return new WindowInsetsCompat.Builder(insets).setInsets(type, Insets.NONE).build();
        });
    }

    private void askForNotifications() {
        if (Build.VERSION.SDK_INT < Build.VERSION_CODES.TIRAMISU) {
            return;
        }
        registerForActivityResult(new ActivityResultContracts.RequestPermission(), (granted) -> {
            if (!BuildConfig.WEBENGAGE_KEY.isEmpty()) {
                WebEngage.get().user().setDevicePushOptIn(granted);
            }
        }).launch(Manifest.permission.POST_NOTIFICATIONS);
    }

    /** When Google asks for the member's consent in its own window, the answer arrives here. */
    @Override
    protected void onActivityResult(int requestCode, int resultCode, Intent data) {
        super.onActivityResult(requestCode, resultCode, data);
        if (requestCode < GoogleProvider.REQUEST_AUTHORIZE_GOOGLE_MIN || requestCode >= GoogleProvider.REQUEST_AUTHORIZE_GOOGLE_MAX) {
            return;
        }
        PluginHandle handle = bridge == null ? null : bridge.getPlugin("SocialLogin");
        if (handle != null) {
            ((SocialLoginPlugin) handle.getInstance()).handleGoogleLoginIntent(requestCode, data);
        }
    }

    @Override
    public void IHaveModifiedTheMainActivityForTheUseWithSocialLoginPlugin() {}
}
