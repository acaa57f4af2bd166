/**
 * Lists the metals, kinds and states of old items; the types are drawn from the arrays, so a new
 * entry widens its type too.
 */
export const OLD_METALS = ['GOLD', 'SILVER', 'PLATINUM'] as const
export type OldItemKind = (typeof OLD_METALS)[number] | 'ITEM'

const OLD_ITEM_STATUSES = ['HELD', 'MELTED', 'SOLD', 'VOID'] as const
export type OldItemStatus = (typeof OLD_ITEM_STATUSES)[number]
