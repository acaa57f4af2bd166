import { indiaDay } from '#/billing/indiaDay'
import type { ScrapKind } from '#/desks/vehicles/rules/scrap'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { checkYearOpen } from '../books/closedYears'
import { oldItems, type Standing, standingItems } from '../registers/oldItems'
import { chassisOn } from '../reports/trade/billFacts'

/** An old item that a bill took in. The old items register has it, too. */
interface BillScrap {
  item: Standing
  bill: Saved<Bill>
  kind: ScrapKind
}

const BY_HSN: readonly (readonly [string, ScrapKind])[] = [
  ['8507', 'BATTERY'],
  ['4011', 'TYRE'],
  ['4012', 'TYRE'],
]

/** Whoever buys a new battery hands in the old one. */
function kindSoldWith({ lines }: Bill): ScrapKind {
  for (const { hsnCode } of lines) {
    const known = BY_HSN.find(([start]) => hsnCode?.startsWith(start))
    if (known) return known[1]
  }
  return 'OTHER'
}

/** The oldest first. A vehicle that was taken in for a new one is no scrap. */
export function scrapOfBills({ whole: shop }: Shop): BillScrap[] {
  return standingItems(shop)
    .filter(({ source, kind, status }) => source === 'BILL' && kind === 'ITEM' && status !== 'VOID')
    .flatMap((item) => {
      const bill = bills(shop).find(item.invoiceId ?? '')
      const isScrap = bill && !bill.lines.some((line) => chassisOn(line).length > 0)
      return isScrap ? { item, bill, kind: kindSoldWith(bill) } : []
    })
    .toReversed()
    .toSorted((a, b) => (a.item.entryDate < b.item.entryDate ? -1 : 1))
}

/** Marks as sold what went to the recycler. Gives the ids, by which `bringBack` finds it. */
export function sendAway({ whole: shop }: Shop, gone: readonly BillScrap[]): string[] {
  const today = indiaDay(shop.madeAt())
  if (gone.length > 0) checkYearOpen(shop, today)
  return gone.map(({ item: { id } }) => {
    oldItems(shop).change(id, { status: 'SOLD', soldOn: today })
    return id
  })
}

/** It never went. What was changed in the register since stays as that says. */
export function bringBack({ whole: shop }: Shop, ids: readonly string[]): void {
  for (const id of ids) {
    const item = oldItems(shop).find(id)
    if (item?.status !== 'SOLD') continue
    if (item.soldOn) checkYearOpen(shop, item.soldOn)
    oldItems(shop).change(id, { status: 'HELD', soldOn: null })
  }
}
