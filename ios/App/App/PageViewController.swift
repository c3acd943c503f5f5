import Capacitor
import WebKit

/// The app's page, with the plug-ins that only this app has.
class PageViewController: CAPBridgeViewController {
    static let shared = PageViewController()

    override func capacitorDidLoad() {
        bridge?.registerPluginInstance(CheckoutPlugin())
        #if canImport(Mobilisten)
        bridge?.registerPluginInstance(LiveChatPlugin())
        #endif
        listenToOwnPageOnly()
    }

    /// Leaves the page unloaded: a silent push starts the app, too, but needs only the kits.
    override func viewDidLoad() {}

    override func viewWillAppear(_ animated: Bool) {
        super.viewWillAppear(animated)
        if webView?.url == nil {
            loadWebView()
        }
    }

    /// The status bar's plug-in starts anew each time, also after the camera or the payment sheet: the page sets it again.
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

/// The shell takes calls of its plug-ins from every frame, so that a framed page could ask for the member's session.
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
