/*
 * Sets up a home delivery round for shops whose template has one: goods with stock, a subscription
 * for each order, and a mark for each planned day until yesterday. A grocery that has bills begins
 * a week ago with little stock; other shops begin on the first of last month with plenty. Outside
 * the grocery, last month is then billed and mostly collected, which has to wait until the marks
 * are there.
 */
import { dayPlus } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import { lastDayOf, monthOf, plannedOn, previousMonth } from '#/desks/delivery/rules/days'
import { templateFor } from '#/trade/rules/templateFor'
import { bills } from '../core/bills/bills'
import { fitsOn } from '../core/bills/fitsOn'
import { businessOf } from '../core/business/business'
import { issueMonthBills, makeMonthBills } from '../core/delivery/billMonth'
import { markId, marks } from '../core/delivery/markRecords'
import { addSubscription, type Subscription, todayIn } from '../core/delivery/subscriptions'
import { takeTopUp } from '../core/delivery/wallets'
import { openingStock } from '../core/figures/costs'
import { products } from '../core/items/items'
import { contacts } from '../core/parties/parties'
import { allocate } from '../core/payments/apply'
import { takePayment } from '../core/payments/take'
import { moveStock } from '../core/stock/stock'
import type { Saved } from '../frame/records'
import type { Shop } from '../frame/shop'

/**
 * Name, HSN code, GST in basis points, unit, and price in rupees with tax. The keys are what the
 * orders in ROUND refer to.
 */
const ITEMS = {
  milk: ['Cow milk', '0401', 0, 'LTR', 62],
  water: ['Water can, 20 litres', '2201', 500, 'PCS', 40],
  paper: ['Gujarati newspaper', '4902', 0, 'PCS', 6],
} as const
type Item = keyof typeof ITEMS

type Order = readonly [
  name: string,
  item: Item,
  quantity: string,
  route: string,
  days?: readonly number[],
  note?: string,
]

const STATION = 'Station Road'
const VIDYANAGAR = 'Vidyanagar'

/**
 * The position in this list becomes the place on the route and also shifts the skipped days, so a
 * new row in the middle changes those after it. A name needs a contact with the same display name,
 * or its row is passed over. One customer may have several rows.
 */
const ROUND: readonly Order[] = [
  ['Kiran Patel', 'milk', '1', STATION],
  ['Sunita Shah', 'milk', '1.5', STATION, undefined, 'Leave it in the bag at the gate'],
  ['Mahesh Desai', 'milk', '0.5', STATION],
  ['Mahesh Desai', 'paper', '1', STATION],
  ['Farida Sheikh', 'water', '1', STATION, [2, 5]],
  ['Lata Joshi', 'milk', '2', VIDYANAGAR, undefined, 'Ring twice'],
  ['Harish Solanki', 'water', '2', VIDYANAGAR, [1, 3, 6]],
  ['Nisha Trivedi', 'milk', '1', VIDYANAGAR],
  ['Rekha Rathod', 'paper', '1', VIDYANAGAR],
  ['Anil Thakkar', 'milk', '1', VIDYANAGAR, [1, 2, 3, 4, 5, 6]],
]

/** Who has paid in advance, and who has not paid yet. */
const IN_ADVANCE = 'Lata Joshi'
/**
 * Compared with the display names of contacts; a name that differs would have its bill paid like
 * the others.
 */
const LATE = ['Harish Solanki', 'Nisha Trivedi']

/** What all homes get together on a morning when each wants some. */
const eachMorning = (item: string): number =>
  sumOf(ROUND, ([, ordered, quantity]) => (ordered === item ? Number(quantity) : 0))

function addGoods(
  shop: Shop,
  startOn: string,
  stockOf: (item: string) => number,
): ReadonlyMap<Item, string> {
  // Prices go from rupees to paise, with the purchase at 85 per cent of the sale: milk sells at
  // 6,200 paise and costs 5,270.
  const ids = Object.entries(ITEMS).map(([item, [name, hsnCode, rate, unit, rupees]]) => {
    const { id } = products(shop).add({
      name,
      hsnCode,
      unit,
      defaultGstRateBps: rate,
      sellingPricePaise: rupees * 100,
      purchasePricePaise: rupees * 85,
      priceIncludesTax: true,
      isActive: true,
    })
    // Stock is kept in thousandths. Milk comes to 7 litres a morning, so a new round opens with 7
    // times 8, or 56,000.
    const millis = stockOf(item) * 1000
    const opening = { productId: id, millis, movedOn: startOn, notes: 'Opening stock' }
    moveStock(shop, openingStock(shop, opening))
    return [item as Item, id] as const
  })
  return new Map(ids)
}

/** Every seventh day or so a household wants nothing, or more: the same for whoever looks. */
function markUntil(shop: Shop, subscription: Saved<Subscription>, at: number, until: string): void {
  const { id: subscriptionId, quantity, tracksCans, startOn } = subscription
  // Days are written year first, so comparing them as text puts them in order.
  for (let day = startOn; day <= until; day = dayPlus(day, 1)) {
    if (!plannedOn(subscription, day)) continue
    // Calculated from the date and the row, without chance, so that each seeding gives the same
    // marks. The first row gets 17 times 5, which 17 divides, and skips the 17th; the second skips
    // the 13th and the 30th, as 13 times 5 plus 3 is 68. The same number decides whether cans come
    // back: none do when 4 divides it.
    const turn = (Number(day.slice(8)) * 5 + at * 3) % 17
    const status = turn === 0 ? 'SKIPPED' : 'DELIVERED'
    const mark = {
      subscriptionId,
      day,
      status,
      quantity: status === 'SKIPPED' ? '0' : quantity,
      cansReturned: tracksCans && turn % 4 !== 0 ? Number(quantity) : 0,
      reason: null,
      madeAt: Date.parse(`${day}T06:40:00+05:30`),
    } as const
    marks(shop).add(mark, markId(mark))
  }
}

/** Last month's bills, of which two are not paid. */
function billAndCollect(shop: Shop, month: string): void {
  const lata = contacts(shop).first({ displayName: IN_ADVANCE })
  // Taken before the bills are issued, so the advance is already there when they go out.
  if (lata) takeTopUp(shop, { contactId: lata.id, amountPaise: 5_000_00, source: 'UPI' })
  makeMonthBills(shop, { month })
  const { issued } = issueMonthBills(shop, { month, includeOverLimit: true }, '')
  for (const { contactId, invoiceId } of issued) {
    // What can still be paid on the bill. At zero there is nothing to collect, and a payment would
    // be empty.
    const amountPaise = fitsOn(bills(shop).get(invoiceId))
    const isLate = LATE.includes(contacts(shop).get(contactId).displayName)
    if (amountPaise === 0 || isLate) continue
    const payment = takePayment(shop, { source: 'UPI', amountPaise, contactId })
    allocate(shop, payment.id, [{ invoiceId, amountPaise }])
  }
}

const NEW_FOR_DAYS = 7

/** A morning round, marked since last month began. */
export function seedDelivery(shop: Shop): void {
  const { industryType, tradeSections } = businessOf(shop)
  if (!templateFor(industryType, tradeSections).rows?.includes('delivery')) return
  const today = todayIn(shop)
  const month = previousMonth(monthOf(today))
  // Goods leave the stock with the bill of their month: after two months a grocer who is looked at had 900 litres of milk.
  const isNew = industryType === 'kirana' && bills(shop).count() > 0
  // Seven days are marked, from a week ago until yesterday. The stock below covers one morning
  // more, for today's round.
  const startOn = isNew ? dayPlus(today, -NEW_FOR_DAYS) : `${month}-01`
  const goods = addGoods(shop, startOn, (item) =>
    isNew ? eachMorning(item) * (NEW_FOR_DAYS + 1) : 900,
  )
  for (const [at, [displayName, item, quantity, route, days, note = null]] of ROUND.entries()) {
    const contactId = contacts(shop).first({ displayName })?.id
    const productId = goods.get(item)
    if (!contactId || !productId) continue
    const order = { contactId, productId, quantity, route, routeOrder: at + 1, note }
    // Days are passed on only where the order names them, as a copy because the list in ROUND is
    // read-only.
    const subscription = addSubscription(shop, {
      ...order,
      ...(days && { days: [...days] }),
      tracksCans: item === 'water',
      openingCans: 2,
      startOn,
    })
    // Stops at yesterday, so today's round is left for whoever opens the shop to mark.
    markUntil(shop, subscription, at, dayPlus(today, -1))
  }
  // The grocery begins with empty books: its last month waits to be billed.
  if (industryType !== 'kirana' && lastDayOf(month) < today) billAndCollect(shop, month)
}
