import { settings } from '../platform/settings'
import { GATEWAY_LINE, type GatewayId } from './rules/gatewayWords'

export interface PaymentProvider {
  id: GatewayId
  name: string
  /** English; the screen translates it. */
  line: string
  /** The gateway's own page of what it charges. */
  pricingUrl: string
}

/** The gateways at which a shop can have an account of its own. */
export const PAYMENT_PROVIDERS: readonly PaymentProvider[] = [
  {
    id: 'razorpay',
    name: 'Razorpay',
    line: GATEWAY_LINE,
    pricingUrl: settings.razorpayPricingUrl,
  },
  {
    id: 'cashfree',
    name: 'Cashfree Payments',
    line: GATEWAY_LINE,
    pricingUrl: settings.cashfreePricingUrl,
  },
]
