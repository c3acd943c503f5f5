import BranchSDK
import FBSDKCoreKit
import UIKit

@main
class AppDelegate: UIResponder, UIApplicationDelegate {
    /// `SceneDelegate` sets it, because older kits look for the window here.
    var window: UIWindow?

    func application(_ application: UIApplication, didFinishLaunchingWithOptions launchOptions: [UIApplication.LaunchOptionsKey: Any]?) -> Bool {
        FBSDKCoreKit.ApplicationDelegate.shared.application(application, didFinishLaunchingWithOptions: launchOptions)
        // The handler does nothing, because the page gets the link through the plug-in.
        BranchScene.shared().initSession(launchOptions: launchOptions, registerDeepLinkHandler: { _, _, _ in })
        // Load the plug-ins now: some need the kits above, and the marketing kit needs its own before the scene opens.
        PageViewController.shared.loadViewIfNeeded()
        return true
    }
}
