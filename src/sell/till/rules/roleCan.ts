/** In the order of the columns below. */
export const POS_ROLES = ['admin', 'manager', 'cashier', 'floor'] as const

export type PosRole = (typeof POS_ROLES)[number]
/** "pin" goes ahead with a manager's approval only. */
export type PosRight = 'yes' | 'pin' | 'no'

type Row = readonly [admin: PosRight, manager: PosRight, cashier: PosRight, floor: PosRight]

const SELLING: Row = ['yes', 'yes', 'yes', 'no']
const APPROVED: Row = ['yes', 'yes', 'pin', 'no']
const EVERYBODY: Row = ['yes', 'yes', 'yes', 'yes']
const SHELVES: Row = ['yes', 'yes', 'no', 'yes']
const MANAGERS: Row = ['yes', 'yes', 'no', 'no']

const RIGHTS = {
  sell: SELLING,
  takePayment: SELLING,
  holdBill: SELLING,
  discountOverCap: APPROVED,
  priceChange: APPROVED,
  void: APPROVED,
  refund: APPROVED,
  openDrawer: APPROVED,
  deleteLine: APPROVED,
  closeShift: SELLING,
  priceCheck: EVERYBODY,
  addCustomer: EVERYBODY,
  labelList: EVERYBODY,
  stockCount: SHELVES,
  addItem: SHELVES,
  sendToCounter: SHELVES,
  editItemPrice: ['yes', 'yes', 'no', 'pin'],
  approveCount: ['yes', 'no', 'no', 'no'],
  seeCost: MANAGERS,
  seeReports: MANAGERS,
  billHistory: MANAGERS,
} satisfies Readonly<Record<string, Row>>

export type PosAction = keyof typeof RIGHTS

/** Asked of the server where a phone cannot check a PIN itself. */
export const SIGN_IN = 'signIn'

export const POS_ACTIONS = Object.keys(RIGHTS) as readonly PosAction[]

/**
 * Where nobody has a PIN (`noPinStaff`) nobody can say who he is, and whoever stands at the counter
 * may do what an admin may.
 */
export function roleCan(
  role: string | null | undefined,
  action: string,
  noPinStaff = false,
): PosRight {
  const row = Object.hasOwn(RIGHTS, action) ? RIGHTS[action as PosAction] : null
  const column = POS_ROLES.findIndex((one) => one === role)
  return row?.[column < 0 && noPinStaff ? 0 : column] ?? 'no'
}

/** Whether somebody may not do all that the person before them may. */
export const seesLess = (role: PosRole, before: PosRole | undefined): boolean =>
  POS_ACTIONS.some((action) => roleCan(before, action) === 'yes' && roleCan(role, action) !== 'yes')
