import { roleCan, type PosAction } from './roleCan'

/** What somebody at a counter must be allowed there to do what an access box stands for. */
const NEEDED: Readonly<Record<string, PosAction>> = {
  'billing.write': 'sell',
  'billing.cancel': 'void',
  'billing.adjust': 'refund',
  'billing.refund': 'refund',
  'payments.write': 'takePayment',
  'contacts.write': 'addCustomer',
  'contacts.edit': 'addCustomer',
  'contacts.delete': 'seeReports',
  'catalog.write': 'priceChange',
  'inventory.write': 'stockCount',
  'reports.read': 'seeCost',
  'purchases.write': 'seeReports',
  'finance.write': 'seeReports',
  'banking.write': 'seeReports',
  'accounting.write': 'seeReports',
  'data.export': 'seeReports',
}

/**
 * The boxes that a counter's account may hold, and whoever stands at the counter may not use alone.
 * `goesUnasked` are the actions for which the shop's rules want no manager.
 */
export function barredBoxes(
  role: string | null,
  goesUnasked: (action: PosAction) => boolean = () => false,
): string[] {
  if (role === null) return []
  return Object.entries(NEEDED).flatMap(([box, action]) => {
    const right = roleCan(role, action)
    return right === 'yes' || (right === 'pin' && goesUnasked(action)) ? [] : box
  })
}
