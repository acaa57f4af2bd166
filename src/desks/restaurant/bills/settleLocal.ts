import { tr } from '#/i18n/tr'
import { shiftOfTill } from '#/money/payments/shiftOfTill'
import { eq } from '#/store/clauses'
import { restKots, restOrders, restTables } from '#/store/database'
import type { KeyValues } from '#/store/engine/Database'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import type { Product } from '#/store/records/Product'
import type { RestItem, RestOrder } from '#/store/records/restaurant'
import { createLocalInvoices, type NewBill } from '#/store/writes/bills'
import { createPayment } from '#/store/writes/payments'
import { orderExtras } from '../orders/extras'
import { stamp } from '../orders/stamp'
import { ticketsFollow } from '../orders/ticketsFollow'
import { billHeader, broughtTo } from '../rules/billHeader'
import { isAppSource } from '../rules/deliveryApps'
import { tokenName } from '../rules/numberNames'
import { millisToQty } from '../rules/quantities'
import { type BillPick, coversAll } from '../rules/split'
import { isBillable, isOpen } from '../rules/statuses'
import { tableBills, wholeBill, type TableBill } from '../rules/tableBill'
import type { SettlePayMode } from '../types/settle'
import { checkDiscount } from './allowDiscount'
import { isClosingOnServer } from './closeOnServer'
import { customerFor } from './customerFor'
import { billedAs, dishesOf, justChanged } from './hearOthers'
import { itemsOfDishes, tableShop } from './tableShop'

const isWaiting = ({ status }: RestItem): boolean => status === 'PENDING'
const isCharged = ({ status }: RestItem): boolean => isBillable(status)

function checkOpen({ status, source }: RestOrder, dishes: readonly RestItem[]): void {
  if (!isOpen(status)) throw new Error(tr('This order is already closed.'))
  if (isAppSource(source) && dishes.some(isCharged)) {
    throw new Error(tr("A delivery app's order is settled online."))
  }
  if (dishes.some(isWaiting)) {
    throw new Error(tr('A guest QR order is waiting. Accept or decline it first.'))
  }
}

/** The answer of the server got lost: it may have billed the table. */
async function checkNotClosing(id: string, kv?: KeyValues): Promise<void> {
  if (!(await isClosingOnServer(id, kv))) return
  throw new Error(tr('The server may have billed this table already. Connect, and press again.'))
}

async function headerOf(order: RestOrder): Promise<Record<string, unknown>> {
  const [[table], tickets, extras] = await Promise.all([
    order.tableId ? restTables.query(eq('id', order.tableId)).fetch() : [],
    restKots.query(eq('order_id', order.id)).fetch(),
    orderExtras(),
  ])
  const { id, orderType, guests, discountBps, discountPaise } = order
  const { reason: discountReason, person: deliveryPerson } = extras[id] ?? {}
  return billHeader(
    { id, orderType, guests, discountBps, discountPaise, discountReason, deliveryPerson },
    table?.name,
    tickets,
  )
}

const newBill = (
  { lines, discountPaise, serviceCharge, roundOffPaise }: TableBill<Product>,
  order: RestOrder,
  common: Pick<NewBill, 'customer'> & { input: NewBill['input'] },
): NewBill => ({
  customer: common.customer,
  lines: lines.map(({ product, qtyMillis, unitPricePaise, priceIncludesTax, tableService }) => ({
    product,
    qty: millisToQty(qtyMillis),
    unitPricePaise,
    priceIncludesTax,
    tableService: tableService ?? null,
  })),
  input: {
    ...common.input,
    charges: serviceCharge ? [serviceCharge] : [],
    options: {
      ...common.input?.options,
      ...(order.discountBps && { billDiscountBps: order.discountBps }),
      ...(discountPaise && { billDiscountPaise: discountPaise }),
      ...(roundOffPaise !== null && { roundOffPaise }),
    },
  },
})

/** What the guests pay at once. */
export interface HandedMoney {
  /** Of each bill; null for one that is paid later, and no list where all are. */
  modes: readonly (SettlePayMode | null)[]
  /** Of a single bill. Less than that comes to pays a part of it. */
  cashPaise: number | null
  /** Why the owner lets somebody pay later whom the shop lends no more. */
  creditReason?: string
}

/** Writes the money down with the bills, as the server does. */
function takeMoney(
  bills: readonly Invoice[],
  { modes, cashPaise }: HandedMoney,
  shiftId: string | null,
): void {
  for (const [at, bill] of bills.entries()) {
    const mode = modes[at]
    const paise = Math.min(bill.totalPaise, cashPaise ?? Infinity)
    if (mode && paise > 0) createPayment(bill, paise, mode, shiftId)
  }
}

/**
 * Closes an order on this phone: with its bills, which are saved together with it, or without any where
 * nothing was ordered. Gives the bills' ids in the order of the plan.
 * @param customer whom they are made out to; without one the order tells
 */
export async function settleLocal(
  { id }: Pick<RestOrder, 'id'>,
  plan: readonly (readonly BillPick[])[],
  customer?: Customer | null,
  terms?: string | null,
  money?: HandedMoney,
): Promise<string[]> {
  const [order, dishes] = await Promise.all([restOrders.find(id), dishesOf(id)])
  checkOpen(order, dishes)
  await checkNotClosing(id)
  const hasDishes = dishes.some(isCharged)
  // The plan was made of what the screen showed.
  if (hasDishes && !coversAll(wholeBill(dishes), plan.flat())) throw justChanged()
  await checkDiscount(order, dishes)
  const [{ shop, seller }, itemOf] = await Promise.all([tableShop(), itemsOfDishes(dishes)])
  const bills = hasDishes ? tableBills(order, dishes, plan, itemOf, shop) : []
  const common = bills.length > 0 && {
    customer: customer ?? (await customerFor(order)),
    input: {
      notes: order.tokenNumber === null ? null : `Token ${tokenName(order)}`,
      terms: terms?.trim() || null,
      shipTo: broughtTo(order),
      // A meal is taxed where it is eaten, wherever the guest lives.
      placeOfSupply: seller.stateCode,
      options: {
        tradeFields: await headerOf(order),
        ...(money?.creditReason && { creditOverrideReason: money.creditReason }),
      },
    },
  }
  const shiftId = money ? await shiftOfTill() : null
  const written = await createLocalInvoices(
    common ? bills.map((bill) => newBill(bill, order, common)) : [],
    async (rows, { kv }) => {
      await checkNotClosing(id, kv)
      // A sync pass, or a waiter beside the till, may have been here meanwhile.
      const [now, dishesNow] = [await restOrders.find(id), await dishesOf(id)]
      checkOpen(now, dishesNow)
      if (billedAs(now, dishesNow) !== billedAs(order, dishes)) {
        throw justChanged()
      }
      close(now, dishesNow, rows)
      if (money) takeMoney(rows, money, shiftId)
      const tickets = await restKots.query(eq('order_id', id), eq('status', 'OPEN')).fetch()
      await ticketsFollow(
        tickets.map((ticket) => ticket.id),
        Date.now(),
      )
    },
  )
  return written.map((bill) => bill.id)
}

/** With what is on the bills: a dish of another phone that arrives later is not. */
function close(order: RestOrder, dishes: readonly RestItem[], bills: readonly { id: string }[]) {
  const billed = dishes.filter(isCharged).map(({ id, qty }) => [id, qty])
  const now = Date.now()
  stamp(
    order,
    bills.length > 0
      ? {
          status: 'BILLED',
          billed_at: now,
          billed_dishes: JSON.stringify(Object.fromEntries(billed)),
          invoice_ids: JSON.stringify(bills.map(({ id }) => id)),
        }
      : { status: 'CANCELLED' },
    now,
  )
}
