import BranchSDK
import FBSDKCoreKit
import UIKit

@main
class AppDelegate: UIResponder, UIApplicationDelegate {
    /// Set by the scene: kits from before there were scenes look for it here.
    var window: UIWindow?

    func application(_ application: UIApplication, didFinishLaunchingWithOptions launchOptions: [UIApplication.LaunchOptionsKey: Any]?) -> Bool {
        FBSDKCoreKit.ApplicationDelegate.shared.application(application, didFinishLaunchingWithOptions: launchOptions)
        // What it finds out reaches the page through the plug-in.
        BranchScene.shared().initSession(launchOptions: launchOptions, registerDeepLinkHandler: { _, _, _ in })
        // The marketing kit wants its plug-in before the scene comes, and other plug-ins want the kits above started.
        PageViewController.shared.loadViewIfNeeded()
        return true
    }
}
