import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { billGoodsText, readyOnOf } from '#/sell/issued/rules/orderReady'
import { orderStepLabel } from '#/documents/orders/sales/rules/orderWords'
import { orderStepOf, orderToDeliver } from '#/documents/orders/rules/orderSteps'
import { stateTag } from '#/desks/jobs/orders/rules/stepWords'
import { isJobOpen } from '#/desks/jobs/rules/jobSteps'
import { type RecordRow, saved } from '#server/frame/records'
import type { Shop } from '#server/frame/shop'
import { valuesOf, WITH_BILLS } from '../../books/heads'
import { LAST_DAY } from '../../books/voucher'
import { onDraft } from '../../deskBills/onDraft'
import { billsAsked } from '../../figures/owedInAll'
import { jobs } from '../../jobs/jobs'
import { orders } from '../../orders/salesOrders'
import { contacts } from '../../parties/parties'
import { buyerToday, fieldsOf, linesKept, type TradeBill } from './billFacts'
import { type Report, type Row, table } from './table'

const DAYS_BACK = 30

export interface ReadyBill {
  bill: TradeBill
  /** What the customer still has of it, in one short text. */
  goods: string
  readyOn: string
  /** What is left to pay. */
  leftPaise: number
}

/**
 * The bills of the last weeks that say when their goods are ready. Nobody ticks off what was fetched: once that day has
 * passed, whoever still owes something is taken for somebody who has not come yet.
 */
export function billsReady(shop: Shop): ReadyBill[] {
  const today = indiaDay(shop.db.now())
  const since = addDays(today, -DAYS_BACK) ?? today
  const said = shop
    .rows<RecordRow>(
      `${WITH_BILLS} SELECT records.* FROM bill JOIN records ON records.business_id = :business
         AND kind = 'invoice' AND records.id = bill.id
       WHERE json_extract(data, '$.tradeFields.readyOn') IS NOT NULL`,
      valuesOf({ from: since, to: LAST_DAY }),
    )
    .map((row) => saved<TradeBill>(row))
  if (said.length === 0) return []
  const left = new Map(billsAsked(shop).map(({ id, balanceDuePaise }) => [id, balanceDuePaise]))
  return said.flatMap((bill) => {
    const readyOn = readyOnOf(fieldsOf(bill))
    const goods = billGoodsText(linesKept(shop, bill).map(({ sourceName }) => sourceName))
    const leftPaise = left.get(bill.id) ?? 0
    const isAwaited = readyOn !== null && (readyOn >= today || leftPaise > 0)
    return goods && isAwaited ? { bill, goods, readyOn, leftPaise } : []
  })
}

/** What an optician's customers wait for, by the day on which they were told to come. */
export const readyList: Report = (shop) => {
  const party = (id: string) => {
    const contact = contacts(shop).find(id)
    return { customer: contact?.displayName ?? null, phone: contact?.phone ?? null }
  }
  const ordered = [
    ...orders(shop).list({ where: { status: 'draft', invoiceId: null } }),
    // Until its bill is issued, no bill tells of it either.
    ...[...onDraft(shop, 'salesOrder')].flatMap((id) => orders(shop).find(id) ?? []),
  ]
    .filter(({ status, workStep }) => orderToDeliver(status, orderStepOf(workStep)))
    .map((order): Row => ({
      ...party(order.contactId),
      item: order.itemName,
      dueOn: order.deliveryDueDate,
      status: orderStepLabel(orderStepOf(order.workStep), 'optical'),
    }))
  const handedIn = jobs(shop)
    .list()
    .filter(({ status }) => isJobOpen(status))
    .map((job): Row => ({
      ...party(job.contactId),
      item: job.itemName,
      dueOn: job.dueDate ?? null,
      status: stateTag(job.status).label,
    }))
  const billed = billsReady(shop).map(({ bill, goods, readyOn }): Row => ({
    ...buyerToday(shop, bill),
    item: goods,
    dueOn: readyOn,
    status: bill.invoiceNumber,
  }))
  return table({
    columns: ['dueOn', 'customer', 'phone', 'item', 'status'],
    rows: [...ordered, ...handedIn, ...billed].toSorted((a, b) =>
      String(a.dueOn ?? '9999').localeCompare(String(b.dueOn ?? '9999')),
    ),
  })
}
