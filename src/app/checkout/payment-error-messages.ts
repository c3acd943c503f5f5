export const PaymentErrorMessages = {
  ppgInitiate: "Couldn't create booking, Please try again later",
  initiate: 'Payment initiation failed. Please try again',
  priceChanged: 'The price has changed. Please check it before you pay.',
  paymentFail: 'Payment Failed. Please try again or request support for help',
  fetchCheckoutDetailsError: 'Could not fetch the payment details. Please try again',
  createCheckoutPaymentError: 'Could not create payment checkout. Please try again!',
  checkoutFail: 'Payment did not proceed due to payment checkout failure. Please try again',
  checkoutFailReasonForEvent: 'Payment failed. No reason received from RP',
  reservationPaymentFailure:
    'There is a technical issue on our end. Please come back and check after 5 minutes.',
} as const;

export const CouponErrorMessages = {
  emptyCouponCode: 'Please add a coupon code to apply.',
  couponDeleteCheckout: 'Something went wrong, while removing the coupon for the given checkout!',
} as const;
