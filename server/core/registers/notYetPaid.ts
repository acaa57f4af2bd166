import { sumOf } from '#/billing/sumOf'
import { EXCHANGE, isExchange, oldItemReference } from '#/sell/issued/detail/rules/oldItem'
import { type RecordRow, type Saved, saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { tried } from '../../frame/tried'
import { type Bill, bills } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { isWithin } from '../books/voucher'
import { daysToPutRight } from '../figures/daysToPutRight'
import { tellTerms, unpaidBills } from '../figures/terms'
import { payBill } from '../payments/payBill'
import { fieldsOf } from '../reports/trade/billFacts'
import { exchangedOn } from './exchanged'
import { type OldItem, oldItems } from './oldItems'

type Exchange = ReturnType<typeof exchangedOn>

/** What of its bill an old item can still pay. */
function leftOf({ invoiceId, valuePaise, excessPaise }: OldItem, exchangedFor: Exchange): number {
  return Math.max(
    0,
    valuePaise - excessPaise - sumOf(exchangedFor(invoiceId), ({ paise }) => paise),
  )
}

/** What of it nobody has taken yet. What was taken and went back to its customer is owed in money. */
function waitingOf(item: OldItem, exchangedFor: Exchange): number {
  const taken = exchangedFor(item.invoiceId).filter(({ paise }) => paise > 0)
  return leftOf(item, () => taken)
}

interface Taken {
  source: string
  reference?: string | null | undefined
  insuredJobId?: string | null | undefined
  forInvoices?: readonly { invoiceId: string; amountPaise: number }[] | null | undefined
}

/**
 * Whoever takes an old item can type over "Exchange" in its reference: as "22K, 4 g" it would be money that nobody gave. What
 * was pressed tells it, too: for a bill that has an old item nothing else comes as "other", but what an insurer pays.
 */
export function withExchange<Sent extends Taken>({ whole: shop }: Shop, taken: Sent): Sent {
  const { source, reference, insuredJobId, forInvoices } = taken
  if (source !== 'OTHER' || insuredJobId || isExchange(taken)) return taken
  const isTaken = forInvoices?.some(({ invoiceId }) => {
    const item = oldItems(shop).find(`old-${invoiceId}`)
    return item && item.status !== 'VOID'
  })
  return isTaken ? { ...taken, reference: [EXCHANGE, reference].filter(Boolean).join(': ') } : taken
}

/** Taken on two phones, it would pay its bill once and lie on the account again: money that nobody has. */
export function checkPaysOnce({ whole: shop }: Shop, taken: Taken): void {
  if (!isExchange(taken)) return
  for (const { invoiceId, amountPaise } of taken.forInvoices ?? []) {
    const item = oldItems(shop).find(`old-${invoiceId}`)
    if (item && amountPaise > leftOf(item, exchangedOn(shop, [invoiceId]))) {
      refuse(409, 'OLD_ITEM_TAKEN', 'The old item pays its bill already. Open the bill again.')
    }
  }
}

/**
 * What was handed in against a bill is still to be written down as its payment. Nobody asks the customer for that
 * part in money, and no advance or store credit pays it: else the shop would have the old gold for nothing.
 */
tellTerms((shop, bills) => {
  const rows = shop.rows<RecordRow>(
    `SELECT * FROM records WHERE business_id = :business AND kind = 'oldItem'
       AND id IN (SELECT 'old-' || value FROM json_each(:ids)) AND json_extract(data, '$.status') <> 'VOID'`,
    { ids: JSON.stringify(bills.map(({ id }) => id)) },
  )
  if (rows.length === 0) return new Map()
  const items = rows.map((row) => saved<OldItem>(row))
  const exchangedFor = exchangedOn(
    shop,
    items.map(({ invoiceId }) => invoiceId),
  )
  return new Map(
    items.map((item) => {
      const handedInPaise = waitingOf(item, exchangedFor)
      return [item.invoiceId ?? '', { othersPaise: handedInPaise, handedInPaise }]
    }),
  )
})

/** Takes what was handed in as its bill's payment. What was taken once and went back to its customer stays back. */
export function takeHandedIn(
  { whole: shop }: Shop,
  bill: Saved<Bill>,
  exchangedFor = exchangedOn(shop, [bill.id]),
): void {
  const item = oldItems(shop).find(`old-${bill.id}`)
  const isBack = exchangedFor(bill.id).some(({ paise }) => paise < 0)
  if (!item || item.status === 'VOID' || isBack) return
  const amountPaise = Math.min(leftOf(item, exchangedFor), fitsOn(bill))
  const reference = oldItemReference(fieldsOf(bill))
  tried(shop, () => payBill(shop, bill, { source: 'OTHER', amountPaise, reference }))
}

/**
 * Once a day: whoever writes the bill is asked to take what was handed in as its payment. By the next day that was
 * forgotten, and its customer would stand among the debtors.
 */
export function takeForgotten({ whole: shop }: Shop): void {
  const days = daysToPutRight(shop, `old-items-${shop.id}`)
  const open = days ? unpaidBills(shop).filter(({ day }) => isWithin(day, days)) : []
  if (open.length === 0) return
  const exchangedFor = exchangedOn(shop)
  for (const { id } of open) takeHandedIn(shop, bills(shop).get(id), exchangedFor)
}
