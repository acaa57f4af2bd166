/**
 * Names the floor phone's tools once, as a tuple that also gives their type, and picks the ones
 * that suit a trade. The answer is a new array, in the order in which hubTools then filters it by
 * rights. An unknown or missing trade gets no tools.
 */
export const POS_FLOOR_TOOLS = [
  'priceCheck',
  'stockCount',
  'labelList',
  'addItem',
  'addCustomer',
  'payQr',
  'nearExpiry',
  'sendToCounter',
] as const

export type PosFloorTool = (typeof POS_FLOOR_TOOLS)[number]

/**
 * Spread into a new array wherever it is used, so a caller that changes its result leaves this
 * list alone.
 */
const SHELVES: readonly PosFloorTool[] = [
  'priceCheck',
  'stockCount',
  'labelList',
  'addItem',
  'addCustomer',
  'payQr',
]

/** What a phone between the shelves can do in a trade, before anybody's rights are asked. */
export function floorToolsFor(
  trade: string | null | undefined,
  sections: readonly string[] | null | undefined,
): PosFloorTool[] {
  switch (trade) {
    case 'kirana':
      return [...SHELVES, 'nearExpiry']
    case 'retail':
    case 'garments':
      return [...SHELVES, 'sendToCounter']
    case 'other':
    case 'general':
      return [...SHELVES]
    case 'automobile':
      // Missing or empty sections count as having parts; only a list that leaves parts out narrows
      // the tools.
      return !sections?.length || sections.includes('parts')
        ? [...SHELVES, 'sendToCounter']
        : ['addCustomer', 'payQr']
    case 'manufacturing':
      return ['priceCheck', 'stockCount', 'labelList']
    case 'pharmacy':
      return ['priceCheck', 'stockCount', 'nearExpiry', 'addItem', 'addCustomer', 'payQr']
    case 'jewellery':
      return ['priceCheck', 'stockCount', 'addCustomer', 'payQr', 'sendToCounter']
    case 'restaurant':
    case 'services':
    case 'clinic':
      return ['addCustomer', 'payQr', 'priceCheck']
    case 'transport':
    case 'contractor':
    case 'mandi':
    case 'realty':
      return ['addCustomer', 'payQr']
    default:
      return []
  }
}
