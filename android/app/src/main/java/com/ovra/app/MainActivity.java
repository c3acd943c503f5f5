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
import com.google.android.gms.common.ConnectionResult;
import com.google.android.gms.common.GoogleApiAvailability;
import com.webengage.sdk.android.WebEngage;
import ee.forgr.capacitor.social.login.GoogleProvider;
import ee.forgr.capacitor.social.login.ModifiedMainActivityForSocialLoginPlugin;
import ee.forgr.capacitor.social.login.SocialLoginPlugin;

public class MainActivity extends BridgeActivity implements ModifiedMainActivityForSocialLoginPlugin {

    static boolean isOpen;

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        isOpen = true;
        forgetOldLink(savedInstanceState);
        registerPlugin(CheckoutPlugin.class);
        registerPlugin(SmsReaderPlugin.class);
        registerLiveChat();
        super.onCreate(savedInstanceState);
        keepFramedPagesApart();
        keepPageFromShrinkingTwice();
        keepPageBelowStatusBar();
        askForNotifications();
    }

    /** Runs after Capacitor has listed all installed plug-ins. Of two plug-ins with one name, it uses the later one. */
    @Override
    protected void load() {
        if (GoogleApiAvailability.getInstance().isGooglePlayServicesAvailable(this) != ConnectionResult.SUCCESS) {
            registerPlugin(NoMapPlugin.class);
        }
        super.load();
    }

    @Override
    public void onDestroy() {
        super.onDestroy();
        isOpen = false;
    }

    /** Android restores the app with the link that first opened it. The app must not follow this link again. */
    private void forgetOldLink(Bundle savedInstanceState) {
        boolean isFromRecentApps = (getIntent().getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
        if (savedInstanceState != null || isFromRecentApps) {
            setIntent(new Intent(Intent.ACTION_MAIN));
        }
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

    /** Before Android 11, the system itself makes room for the keyboard, and Capacitor would do it a second time. */
    private void keepPageFromShrinkingTwice() {
        if (Build.VERSION.SDK_INT < Build.VERSION_CODES.R) {
            ViewCompat.setOnApplyWindowInsetsListener(getWindow().getDecorView(), null);
        }
    }

    /** Since Android 15 an app also fills the area behind the status bar and cannot set the bar's colour. */
    private void keepPageBelowStatusBar() {
        View content = findViewById(android.R.id.content);
        // Before Android 11, the notch is reported here even if the page is already below it.
        int notch = Build.VERSION.SDK_INT < Build.VERSION_CODES.R ? 0 : WindowInsetsCompat.Type.displayCutout();
        int type = WindowInsetsCompat.Type.statusBars() | notch;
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
