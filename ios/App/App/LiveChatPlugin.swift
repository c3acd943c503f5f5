#if canImport(Mobilisten)
import Capacitor
import Mobilisten

/// Lets the app start and open the live chat.
@objc(LiveChatPlugin)
class LiveChatPlugin: CAPPlugin, CAPBridgedPlugin {
    let identifier = "LiveChatPlugin"
    let jsName = "LiveChat"
    let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "start", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "getChats", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "openChat", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "startChat", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "endChat", returnType: CAPPluginReturnPromise)
    ]

    @objc func start(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            let appKey = call.getString("appKey") ?? ""
            let accessKey = call.getString("accessKey") ?? ""
            ZohoSalesIQ.initWithAppKey(appKey, accessKey: accessKey, authProvider: nil) { error in
                if error == nil {
                    call.resolve()
                } else {
                    call.reject("The live chat does not start")
                }
            }
            ZohoSalesIQ.Chat.setVisibility(.visitorName, visible: true)
            ZohoSalesIQ.Chat.setVisibility(.preChatForm, visible: false)
        }
    }

    @objc func getChats(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            ZohoSalesIQ.Chat.getList(filter: .all) { error, chats in
                guard let chats, error == nil else {
                    return call.reject("The live chat does not tell its chats")
                }
                let entries = chats.map { chat -> [String: Any] in
                    ["id": chat.referenceID ?? "", "question": chat.question ?? "", "isClosed": chat.status == .closed]
                }
                call.resolve(["chats": entries])
            }
        }
    }

    @objc func openChat(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            ZohoSalesIQ.Chat.show(referenceID: call.getString("id"), new: false)
            call.resolve()
        }
    }

    @objc func startChat(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            ZohoSalesIQ.Chat.start(question: call.getString("question") ?? "", chatID: nil, department: nil) { error, _ in
                if error == nil {
                    call.resolve()
                } else {
                    call.reject("The live chat does not open")
                }
            }
        }
    }

    @objc func endChat(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            ZohoSalesIQ.Chat.endSession(referenceID: call.getString("id") ?? "")
            call.resolve()
        }
    }
}
#endif
