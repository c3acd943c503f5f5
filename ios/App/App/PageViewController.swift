import Capacitor
import WebKit

/// Shows the app's page and registers the plug-ins that only this app has.
class PageViewController: CAPBridgeViewController {
    static let shared = PageViewController()

    override func capacitorDidLoad() {
        bridge?.registerPluginInstance(CheckoutPlugin())
        #if canImport(Mobilisten)
        bridge?.registerPluginInstance(LiveChatPlugin())
        #endif
        listenToOwnPageOnly()
    }

    /// Does not load the page yet: a silent push message also starts the app, but needs only the kits.
    override func viewDidLoad() {}

    override func viewWillAppear(_ animated: Bool) {
        super.viewWillAppear(animated)
        if webView?.url == nil {
            loadWebView()
        }
    }

    /// Tells the page to set the status bar again, because the bar's plug-in resets it when this view appears.
    override func viewDidAppear(_ animated: Bool) {
        super.viewDidAppear(animated)
        bridge?.triggerWindowJSEvent(eventName: "pageReturned")
    }

    private func listenToOwnPageOnly() {
        guard let messages = webView?.configuration.userContentController else { return }
        messages.removeScriptMessageHandler(forName: "bridge")
        if let shell = webView?.navigationDelegate as? WKScriptMessageHandler {
            messages.add(OwnPageListener(shell: shell), name: "bridge")
        }
    }
}

/// Accepts plug-in calls only from the app's own page. From a framed page they could read the member's session.
private class OwnPageListener: NSObject, WKScriptMessageHandler {
    private weak var shell: WKScriptMessageHandler?

    init(shell: WKScriptMessageHandler) {
        self.shell = shell
    }

    func userContentController(_ messages: WKUserContentController, didReceive message: WKScriptMessage) {
        if message.frameInfo.isMainFrame {
            shell?.userContentController(messages, didReceive: message)
        }
    }
}
