package com.ovra.app;

import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

/**
 * Replaces the map's plug-in on phones without usable Google Play services. That plug-in would wait there for ever for
 * its map, and Capacitor would call no other plug-in meanwhile.
 */
@CapacitorPlugin(name = "CapacitorGoogleMaps")
public class NoMapPlugin extends Plugin {

    /** The page calls `onScroll` and `onResize` even if it could not create the map. */
    @PluginMethod
    public void onScroll(PluginCall call) {
        call.resolve();
    }

    @PluginMethod
    public void onResize(PluginCall call) {
        call.resolve();
    }
}
