/** How a counter looks and what its people may do: one record for a store or for a single counter. */

export const POS_CONFIG_VERSION = 1
export const POS_FAMILIES = ['tiles', 'scan', 'search', 'weight', 'desk'] as const
export const POS_TILE_LOOKS = ['photoNamePrice', 'namePrice', 'photoName'] as const
export const POS_TILE_SIZES = ['s', 'm', 'l'] as const
export const POS_CATEGORY_PLACES = ['top', 'side'] as const
export const POS_CART_SIDES = ['right', 'left'] as const
export const POS_ASK_CUSTOMER = ['never', 'optional', 'always'] as const
export const POS_PRINT_AFTER_PAY = ['ask', 'always', 'never'] as const
/** Their order here is their order everywhere. */
export const POS_PAY_MODES = ['CASH', 'UPI', 'CARD', 'BANK', 'CREDIT'] as const
/** What the rules may put behind a manager's PIN, in the order in which it is shown. */
export const POS_GUARDED = [
  'void',
  'refund',
  'priceChange',
  'discountOverCap',
  'openDrawer',
  'deleteLine',
] as const
/** Keys of tile colours; the theme has a light and a dark colour for each. */
export const POS_COLOURS = ['c1', 'c2', 'c3', 'c4', 'c5', 'c6', 'c7', 'c8'] as const
export const POS_MAX_FAVOURITES = 60
export const POS_MAX_HIDDEN = 2000

export type PosFamily = (typeof POS_FAMILIES)[number]
export type PosTileLook = (typeof POS_TILE_LOOKS)[number]
export type PosTileSize = (typeof POS_TILE_SIZES)[number]
export type PosPayMode = (typeof POS_PAY_MODES)[number]
export type PosGuarded = (typeof POS_GUARDED)[number]
export type PosColour = (typeof POS_COLOURS)[number]

export interface PosLayout {
  family: PosFamily
  tileLook: PosTileLook
  tileSize: PosTileSize
  categories: (typeof POS_CATEGORY_PLACES)[number]
  cartSide: (typeof POS_CART_SIDES)[number]
  /** Items by either of their ids: the server's as soon as there is one, since only it means the same on every phone. */
  favourites: string[]
  hidden: string[]
  categoryColours: Record<string, PosColour>
  tablesFirst: boolean
  deskActions: string[]
}

export interface PosRules {
  /** 0 never locks. */
  autoLockSeconds: number
  lockAfterBill: boolean
  discountCapBps: number
  managerPinFor: PosGuarded[]
  payModes: PosPayMode[]
  quickCashPaise: number[]
  askCustomer: (typeof POS_ASK_CUSTOMER)[number]
  printAfterPay: (typeof POS_PRINT_AFTER_PAY)[number]
  askOpeningCash: boolean
  blindClose: boolean
  practiceMode: boolean
  voice: boolean
  customerScreen: { on: boolean; showDues: boolean; idleLine: string }
}

/** Copies are compared by their JSON text: whoever makes one keeps the fields in this order. */
export interface PosConfig {
  v: typeof POS_CONFIG_VERSION
  layout: PosLayout
  rules: PosRules
}
