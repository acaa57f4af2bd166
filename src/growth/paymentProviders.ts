import { trk } from '../i18n/tr'
import { settings } from '../platform/settings'

const PAY_BY_LINK = trk(
  'Let customers pay a bill by UPI, card or net banking, from a link you send.',
)

/** The gateways with which a shop can have an account of its own. `line` is shown by `tr`. */
export const PAYMENT_PROVIDERS = [
  {
    id: 'razorpay',
    name: 'Razorpay',
    line: PAY_BY_LINK,
    pricingUrl: settings.razorpayPricingUrl,
  },
  {
    id: 'cashfree',
    name: 'Cashfree Payments',
    line: PAY_BY_LINK,
    pricingUrl: settings.cashfreePricingUrl,
  },
] as const

export type PaymentProvider = (typeof PAYMENT_PROVIDERS)[number]['id']
