import { canDo } from '#/settings/team/rules/canDo'
import { floorToolsFor, type PosFloorTool } from './floorTools'
import { roleCan, type PosAction } from './roleCan'
import type { Seat } from './seats'

type Trade = string | null | undefined
type Sections = readonly string[] | null | undefined

/** What somebody must be allowed to do for a tool; showing the payment code is everybody's. */
export const FLOOR_TOOL_GATES = {
  priceCheck: 'priceCheck',
  stockCount: 'stockCount',
  labelList: 'labelList',
  addItem: 'addItem',
  addCustomer: 'addCustomer',
  payQr: null,
  nearExpiry: 'priceCheck',
  sendToCounter: 'sendToCounter',
} as const satisfies Record<PosFloorTool, PosAction | null>

/**
 * What the server takes only from an account with the box for it. Refused there, a new item or customer would hold up
 * the bills that name them, and what was counted would never arrive.
 */
const BOXES: Readonly<Partial<Record<PosFloorTool, string>>> = {
  addItem: 'catalog.write',
  addCustomer: 'contacts.write',
  stockCount: 'inventory.write',
}

/** The tools of the trade that this person may use, some with a manager's approval. */
export const hubTools = (
  trade: Trade,
  sections: Sections,
  role: string | null | undefined,
  noPinStaff: boolean,
  myBoxes?: unknown,
): PosFloorTool[] =>
  floorToolsFor(trade, sections).filter((tool) => {
    const gate = FLOOR_TOOL_GATES[tool]
    const box = BOXES[tool]
    if (box && !canDo({ myBoxes }, box)) return false
    return gate === null || roleCan(role, gate, noPinStaff) !== 'no'
  })

export type CardButton = 'count' | 'label' | 'price' | 'basket'

/** The buttons under an item on the floor phone. */
export function cardButtons({
  trade,
  sections,
  role,
  noPinStaff,
  seatKind,
  myBoxes,
}: {
  trade: Trade
  sections: Sections
  role: string | null | undefined
  noPinStaff: boolean
  seatKind: Seat['kind']
  myBoxes?: unknown
}): CardButton[] {
  const tools = hubTools(trade, sections, role, noPinStaff, myBoxes)
  const changesPrices =
    floorToolsFor(trade, sections).includes('addItem') &&
    // This phone alone would sell at the new price.
    canDo({ myBoxes }, 'catalog.write') &&
    roleCan(role, 'editItemPrice', noPinStaff) !== 'no'
  // Who sells at this very counter puts the item on a bill, not into a basket for the counter.
  const sendsBaskets =
    tools.includes('sendToCounter') &&
    (seatKind === 'companion' || roleCan(role, 'sell', noPinStaff) !== 'yes')
  const shown: Record<CardButton, boolean> = {
    count: tools.includes('stockCount'),
    label: tools.includes('labelList'),
    price: changesPrices,
    basket: sendsBaskets,
  }
  return (Object.keys(shown) as CardButton[]).filter((button) => shown[button])
}

/** QR codes on goods are advertising, except on medicines and ornaments. */
export const itemScanTypes = <Type extends string>(trade: Trade, types: readonly Type[]): Type[] =>
  trade === 'pharmacy' || trade === 'jewellery' ? [...types] : types.filter((type) => type !== 'qr')
