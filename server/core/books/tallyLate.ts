import { addDays } from '#/billing/lawDays'
import { inTurns } from '../../frame/inTurns'
import type { Kind } from '../../frame/kinds'
import type { Shop } from '../../frame/shop'
import { vouchersOfTypes } from './books'
import { bookedDayOf, DOCUMENTS, indiaDayOf } from './tallyCancelled'
import { daysOfFiles } from './tallyJournals'
import { type Days, isWithin, type Voucher, type VoucherType } from './voucher'

/** Their history says when they were changed: what else is written on them, such as what was paid, is no change. */
const WITH_HISTORY: readonly Kind[] = ['invoice', 'creditNote', 'salesDebitNote', 'purchaseBill']

const ENTERED = [
  ...DOCUMENTS,
  { type: 'transfer', kind: 'moneyTransfer', date: 'day' },
  { type: 'journal', kind: 'journal', date: 'day' },
] as const satisfies typeof DOCUMENTS

const CHANGED = `WITH changed AS MATERIALIZED (
    SELECT DISTINCT json_extract(data, '$.documentId') AS id FROM records
    WHERE business_id = :business AND kind = 'documentVersion' AND created_at >= :since
      AND ${indiaDayOf('created_at')} BETWEEN :from AND :to)`

const isOfChanged = (id: string): string => `${id} IN (SELECT id FROM changed)`

const queryOf = (document: (typeof ENTERED)[number]): string => {
  const isChanged = WITH_HISTORY.includes(document.kind)
    ? isOfChanged('id')
    : `${indiaDayOf('updated_at')} BETWEEN :from AND :to`
  // What went back gives up the credit that its bill claims, and changes with that.
  const follows =
    document.kind === 'purchaseDebitNote'
      ? `OR ${isOfChanged(`json_extract(data, '$.originalPurchaseBillId')`)}`
      : ''
  return `${CHANGED}
    SELECT id, ${bookedDayOf(document)} AS day FROM records
    WHERE business_id = :business AND kind = '${document.kind}' AND ${bookedDayOf(document)} < :from
      AND (updated_at >= :since
        AND (${indiaDayOf('created_at')} BETWEEN :from AND :to OR ${isChanged}) ${follows})`
}

/**
 * Documents that were entered or changed on some days, of earlier ones for which a file was made: whoever imports
 * each month once has that already. What no file ever had may stand in the accountant's program from elsewhere.
 */
export async function lateDocuments(shop: Shop, days: Days): Promise<Voucher[]> {
  const asked = { ...days, since: addDays(days.from, -1) ?? days.from }
  const files = daysOfFiles(shop)
  const late = new Map<string, Map<VoucherType, Set<string>>>()
  await inTurns(ENTERED, (document) => {
    for (const { id, day } of shop.rows<{ id: string; day: string }>(queryOf(document), asked)) {
      if (!files.some((file) => isWithin(day, file))) continue
      const types = late.get(day) ?? new Map<VoucherType, Set<string>>()
      late.set(day, types)
      types.set(document.type, (types.get(document.type) ?? new Set()).add(id))
    }
  })
  const found: Voucher[] = []
  await inTurns(late, ([day, types]) => {
    // What farmers are owed for it stands in the books beside the bill.
    const produce = types.get('invoice')
    if (produce) types.set('farmer-produce', produce)
    const vouchers = vouchersOfTypes(shop, { from: day, to: day }, [...types.keys()])
    found.push(...vouchers.filter(({ type, id }) => types.get(type)?.has(id)))
  })
  return found
}
