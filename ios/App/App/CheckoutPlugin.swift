import Capacitor
import Razorpay

/// Opens the payment gateway's sheet.
@objc(CheckoutPlugin)
class CheckoutPlugin: CAPPlugin, CAPBridgedPlugin {
    let identifier = "CheckoutPlugin"
    let jsName = "Checkout"
    let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "open", returnType: CAPPluginReturnPromise)
    ]

    private var sheet: RazorpayCheckout?
    private var call: CAPPluginCall?

    @objc func open(_ call: CAPPluginCall) {
        DispatchQueue.main.async { [self] in
            guard let page = bridge?.viewController, var options = call.options else {
                return call.reject("There is no page to open the sheet on")
            }
            options["integration"] = "capacitor"
            options["FRAMEWORK"] = "capacitor"
            self.call = call
            sheet = RazorpayCheckout.initWithKey(call.getString("key") ?? "", andDelegateWithData: self)
            sheet?.open(options, displayController: page)
        }
    }
}

extension CheckoutPlugin: RazorpayPaymentCompletionProtocolWithData {
    func onPaymentSuccess(_ paymentId: String, andData response: [AnyHashable: Any]?) {
        call?.resolve(["response": response ?? ["razorpay_payment_id": paymentId]])
    }

    func onPaymentError(_ code: Int32, description: String, andData response: [AnyHashable: Any]?) {
        let error = response?["error"] as? [AnyHashable: Any] ?? response
        let json = error.flatMap { try? JSONSerialization.data(withJSONObject: $0) }
        call?.reject(description, json.flatMap { String(data: $0, encoding: .utf8) } ?? description)
    }
}
