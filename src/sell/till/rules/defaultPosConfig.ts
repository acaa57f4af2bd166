/*
 * Builds the settings that a counter starts with, from its trade and sections. The layout family
 * is asked for first; without one there is no config at all. Otherwise the layout is joined with
 * rules that depend on the trade alone. Trades are matched by their exact text, so an unlisted one
 * gets the plainer choices.
 */
import { deskActionsFor, familiesFor } from './counterOffer'
import { POS_CONFIG_VERSION, type PosConfig, type PosRules } from './posConfig'

type Trade = string | null | undefined

const isOneOf = (trade: Trade, ...trades: string[]): boolean => trades.includes(trade ?? '')

export function defaultRules(trade: Trade): PosRules {
  const givesCredit = isOneOf(trade, 'kirana', 'pharmacy', 'automobile', 'other', 'general')
  const knowsCustomers = isOneOf(trade, 'pharmacy', 'jewellery', 'clinic')
  // The cap is in basis points, so 1000 is 10 percent; cash is in paise, so 10_000 is 100 rupees.
  return {
    autoLockSeconds: 0,
    lockAfterBill: false,
    discountCapBps: 1000,
    managerPinFor: ['void', 'refund', 'discountOverCap'],
    payModes: givesCredit ? ['CASH', 'UPI', 'CARD', 'CREDIT'] : ['CASH', 'UPI', 'CARD'],
    quickCashPaise: [10_000, 20_000, 50_000, 200_000],
    askCustomer: knowsCustomers ? 'always' : 'optional',
    printAfterPay: 'ask',
    askOpeningCash: true,
    blindClose: false,
    practiceMode: false,
    voice: true,
    customerScreen: { on: false, showDues: false, idleLine: '' },
  }
}

/** What a counter starts with; null for a trade that has none. */
export function defaultPosConfig(
  trade: Trade,
  sections: readonly string[] | null | undefined,
): PosConfig | null {
  // Only the first family counts; an empty list leaves it undefined.
  const [family] = familiesFor(trade, sections)
  if (!family) return null
  return {
    v: POS_CONFIG_VERSION,
    layout: {
      family,
      tileLook: isOneOf(trade, 'restaurant', 'services', 'clinic') ? 'namePrice' : 'photoNamePrice',
      tileSize: 'm',
      categories: family === 'tiles' ? 'top' : 'side',
      cartSide: 'right',
      favourites: [],
      hidden: [],
      categoryColours: {},
      tablesFirst: trade === 'restaurant',
      deskActions: deskActionsFor(trade, sections),
    },
    rules: defaultRules(trade),
  }
}
