/*
 * Holds the wording for linking a shop's own payment gateway and for what becomes of payment links
 * already sent. The texts are constants passed through `trk`, so a screen still has to put them
 * through `tr`, or `trf` for the one with a place in it.
 */
import { trk } from '#/i18n/tr'

export type GatewayId = 'razorpay' | 'cashfree'

/** What both gateways do for a shop. */
export const GATEWAY_LINE = trk(
  'Let customers pay a bill by UPI, card or net banking, from a link you send.',
)

/**
 * `soon` and `soonWhy` belong together: the first announces the login, the second explains it.
 */
export const CONNECT_WORDS = {
  title: trk('Connect payments'),
  sub: trk('Customers pay into YOUR Razorpay or Cashfree account. Orvanta never holds your money.'),
  straight: trk('Money goes straight to your own account'),
  charges: trk('See their charges on their site'),
  soon: trk('Connect with one login — coming soon'),
  soonWhy: trk(
    'You will log in to your own Razorpay or Cashfree account and say yes. No keys to copy.',
  ),
  ownerOnly: trk(
    "Only the owner or an admin can use a gateway — it decides whose bank account your customers' money reaches.",
  ),
} as const

/** What happens to links that customers have. */
export const GATEWAY_RULE_WORDS = {
  confirm: trk('Disconnect {0}? Payment links that you sent stop working at once.'),
  removed: trk('When you disconnect, links that are not paid yet stop working.'),
  switched: trk('When another gateway makes the links, those already sent still work.'),
} as const
