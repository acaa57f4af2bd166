import { rowOn, templateFor } from '#/trade/rules/templateFor'
import { type DeskKey, DESK_SCREEN, isDeskKey } from './deskTables'
import type { Sections, Trade } from '#/sell/till/rules/counterOffer'

/** A counter job's screen: the name of a route, and the tab on which it opens. */
export interface DeskTarget {
  row: string
  tab?: string
}

const EVERY_SHOP = ['newInvoice', 'invoices', 'recordPayment']

function targetsOf(key: DeskKey, sections: Sections): readonly DeskTarget[] {
  if (key !== 'care') return DESK_SCREEN[key]
  const treats = ['dental', 'physio', 'vet'].find((section) => sections?.includes(section))
  return [{ row: treats ?? 'customers' }]
}

/** The screen that a counter job opens; null where the shop's trade has none for it. */
export function deskScreen(key: string, sections: Sections, trade: Trade): DeskTarget | null {
  if (!isDeskKey(key)) return null
  const template = trade ? templateFor(trade, sections) : null
  const isOffered = ({ row }: DeskTarget) =>
    !template || EVERY_SHOP.includes(row) || rowOn(template, row)
  return targetsOf(key, sections).find(isOffered) ?? null
}

/** The jobs of a layout that this shop can do. */
export const deskList = (order: readonly string[], sections: Sections, trade: Trade): DeskKey[] =>
  order.filter(isDeskKey).filter((key) => !trade || deskScreen(key, sections, trade) !== null)
