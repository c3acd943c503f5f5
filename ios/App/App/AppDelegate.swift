import BranchSDK
import FBSDKCoreKit
import UIKit

@main
class AppDelegate: UIResponder, UIApplicationDelegate {
    /// Only for older kits, which look for the app's window here. `SceneDelegate` sets it.
    var window: UIWindow?

    func application(_ application: UIApplication, didFinishLaunchingWithOptions launchOptions: [UIApplication.LaunchOptionsKey: Any]?) -> Bool {
        FBSDKCoreKit.ApplicationDelegate.shared.application(application, didFinishLaunchingWithOptions: launchOptions)
        // The handler does nothing, because the page gets the link through the plug-in.
        BranchScene.shared().initSession(launchOptions: launchOptions, registerDeepLinkHandler: { _, _, _ in })
        // Load the plug-ins only after the kits above have started, because some plug-ins need these kits.
        // But load them before the scene opens, because the marketing service's kit needs its plug-in by then.
        PageViewController.shared.loadViewIfNeeded()
        return true
    }
}
