/*
 * Saves salon visits, bills them and reports what they brought. Saving a visit takes package
 * sessions, copies the names, prices and discount of the moment into it, moves the used products
 * off the shelf and only then makes a bill, if one is asked for and something is left to pay. The
 * bill is written from the stored visit, and its issue or cancellation comes back here to move the
 * stock again. The flag used.isBack on the visit is what keeps these moves from being made twice.
 */
import { indiaDay } from '#/billing/indiaDay'
import { dayLabel } from '#/billing/upcomingRate'
import {
  type NewVisit,
  peopleOn,
  type ProductUsage,
  type SalonPass,
  type SalonReport,
} from '#/desks/salon/rules/salon'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { takenBackOf } from '../bills/takenBack'
import { isYearClosed } from '../books/closedYears'
import { type Days, isWithin } from '../books/voucher'
import { businessOf } from '../business/business'
import { DeskBills } from '../deskBills/DeskBills'
import { costsOf } from '../figures/costs'
import { services } from '../items/items'
import { contacts } from '../parties/parties'
import { beforeGst } from '../reports/trade/billFacts'
import { moveStock } from '../stock/stock'
import { everCameIn } from '../stock/stockList'
import { endAppointment } from './appointments'
import { fileOf } from './clients'
import { pricePaiseOf, setupOf, tierOf } from './setup'
import { paidBy, takeSession, undoTick } from './passes'
import { isPaid, type Sitting, sittings } from './sittings'

export const visitBills = new DeskBills<Sitting>({
  origin: 'SALON',
  records: sittings,
  nameOf: ({ day }) => dayLabel(day),
  // A haircut is supplied where it is cut, wherever the client lives.
  placeOf: (shop) => businessOf(shop).stateCode,
  // Only the first visit is written, so a bill has to be made from one visit at a time, as both
  // callers of make in this code do.
  write: (shop, [visit]) => ({
    contactId: visit.contactId,
    lines: visit.lines.map(({ serviceItemId, name, stylist, session, ...told }) => {
      const done = {
        serviceItemId,
        quantity: '1',
        ...(stylist && { tradeFields: { doneBy: stylist } }),
      }
      // Returning here leaves out the price lookup and the discount: a session of a package goes
      // on the bill at 0, even if the service has no price.
      const pack = paidBy(shop, session)
      if (pack) return { ...done, unitPricePaise: 0, description: `${name}, 1 session of ${pack}` }
      // One that had no price then has had one since.
      const pricePaise =
        told.pricePaise ?? pricePaiseOf(shop, serviceItemId, fileOf(shop, visit.contactId))
      if (pricePaise === null) {
        return refuse(422, 'NO_PRICE', `${name} has no price. Give it one in Prices & products.`)
      }
      return { ...done, unitPricePaise: pricePaise, discountBps: visit.discountBps }
    }),
  }),
  issued: (shop, _bill, visits) => {
    // After saveVisit the products are off the shelf already and this moves nothing. It counts
    // when a cancelled bill has put them back and the visit is billed again.
    for (const visit of visits) moveUsed(shop, visit, false)
  },
  // Once a credit note has paid something back, the colour is in the hair all the same.
  cancelled: (shop, { status }, visits) => {
    if (status === 'CANCELLED') for (const visit of visits) moveUsed(shop, visit, true)
  },
})

/** Equal shares, to the paisa: what is over goes to those named first. */
export function equalShares(paise: number, people: readonly string[]): Sitting['tips'] {
  if (paise === 0) return []
  if (people.length === 0) return [{ name: null, paise }]
  // 1000 paise for three people: each is 333 and 1 is over, so the shares are 334, 333 and 333.
  const each = Math.floor(paise / people.length)
  const over = paise - each * people.length
  return people.map((name, at) => ({ name, paise: each + (at < over ? 1 : 0) }))
}

/**
 * In thousandths of a unit: "0.25" gives 250. Rounding is needed because 1.005 * 1000 comes out
 * just below 1005.
 */
const millisOf = (quantity: string): number => Math.round(Number(quantity) * 1000)

function costOf(shop: Shop, day: string, usage: readonly ProductUsage[]): number {
  const cost = costsOf(shop)
  // A product without a known cost adds 0, so the sum can be lower than what was really used.
  return usage.reduce(
    (sum, { productId, quantity }) => sum + (cost(productId, day, millisOf(quantity)) ?? 0),
    0,
  )
}

/** What a visit has used up leaves the shelf, or is there again. A closed year stays as it is. */
function moveUsed(shop: Shop, { id, used }: Saved<Sitting>, isBack: boolean): void {
  // The flag says where the products are now, true for on the shelf. A call for the state they are
  // in already does nothing, so issuing or cancelling may come more than once; the change at the
  // end of this function must therefore follow the moves.
  if (!used || used.isBack === isBack) return
  // If the year of the saving day is closed by now, the move is dated today instead.
  const movedOn = isYearClosed(shop, used.on) ? indiaDay(shop.madeAt()) : used.on
  for (const { productId, quantity } of used.products) {
    const millis = isBack ? millisOf(quantity) : -millisOf(quantity)
    moveStock(shop, { productId, millis, type: 'ADJUSTMENT', reason: 'USED_IN_JOB', movedOn }, id)
  }
  sittings(shop).change(id, { used: { ...used, isBack } })
}

export function saveVisit(shop: Shop, sent: NewVisit): { id: string; invoiceId: string | null } {
  const { contactId, lines, tipPaise = 0, tipSplit, appointmentId = null } = sent
  contacts(shop).get(contactId)
  if (appointmentId) endAppointment(shop, appointmentId)
  const client = fileOf(shop, contactId)
  const day = sent.day ?? indiaDay(shop.madeAt())
  // A tip of 10000 split as 6000 and 3000 is refused. Without a tip the sum has to be 0.
  if (tipSplit && tipSplit.reduce((sum, { paise }) => sum + paise, 0) !== tipPaise) {
    refuse(422, 'TIP_SHARES', 'The tip shares must add up to the tip.')
  }
  // One entry for each service and product: two services that use the same tube count it twice, in
  // the cost and on the shelf.
  const usage = lines.flatMap(({ serviceItemId }) => setupOf(shop, serviceItemId).usage)
  const visit = sittings(shop).add({
    contactId,
    day,
    lines: lines.map(({ serviceItemId, stylist, isCharged = false }) => ({
      session: isCharged ? null : takeSession(shop, { contactId, serviceItemId, day }),
      serviceItemId,
      name: services(shop).get(serviceItemId).name,
      stylist: stylist?.trim() || null,
      pricePaise: pricePaiseOf(shop, serviceItemId, client),
    })),
    discountBps: tierOf(shop, client.tierId)?.discountBps ?? 0,
    note: sent.note ?? null,
    tipPaise,
    tips: tipSplit ? [...tipSplit] : equalShares(tipPaise, peopleOn(lines)),
    costPaise: costOf(shop, day, usage),
    used: {
      // Tubes that were never counted were paid for as an expense.
      products: usage.filter(({ productId }) => everCameIn(shop, productId)),
      on: indiaDay(shop.madeAt()),
      isBack: true,
    },
    appointmentId,
    invoiceId: null,
  })
  // The visit was added with isBack true, as if all were still on the shelf, or the guard in
  // moveUsed would skip this first move. The local visit keeps the old flag afterwards, so it must
  // not be passed to moveUsed again.
  moveUsed(shop, visit, false)
  // A visit without lines counts as paid too, and gets no bill.
  const isBilled = sent.makeBill && !isPaid(shop, visit)
  return { id: visit.id, invoiceId: isBilled ? visitBills.make(shop, [visit.id]).id : null }
}

/** Of a visit that was saved without one, or whose bill was cancelled. */
export function billVisit(shop: Shop, id: string): string {
  if (isPaid(shop, sittings(shop).get(id))) {
    refuse(409, 'PAID_BY_SESSIONS', 'Packages have paid for this visit. There is nothing to bill.')
  }
  return visitBills.make(shop, [id]).id
}

/** Nothing has paid for what was done with it any more: a draft asks for that, too, and an issued bill cannot. */
export function takeSessionBack(shop: Shop, passId: string, useId: string): SalonPass {
  const pass = undoTick(shop, passId, useId)
  const visit = sittings(shop.whole)
    .list({ where: { contactId: pass.contactId ?? '' } })
    .find(({ lines }) => lines.some(({ session }) => session?.tickId === useId))
  if (!visit) return pass
  const bill = visitBills.billOf(shop, visit)
  if (bill?.status === 'ISSUED') {
    const name = dayLabel(visit.day)
    refuse(409, 'BILLED', `${name} is on bill ${bill.invoiceNumber}. Cancel the bill first.`)
  }
  // The line keeps its session. That it has to be paid for again shows only because write asks
  // paidBy anew whenever it runs.
  visitBills.follow(shop, visit)
  return pass
}

const clientName = (shop: Shop, { contactId }: Sitting): string =>
  contacts(shop).find(contactId)?.displayName ?? ''

function earnedOn(shop: Shop, { invoiceId }: Saved<Sitting>) {
  const bill = invoiceId ? bills(shop.whole).find(invoiceId) : null
  // Null and not 0: a visit without an issued bill has no margin in the report, rather than a loss
  // as large as its cost.
  if (bill?.status !== 'ISSUED') return { invoiceNumber: null, earnedPaise: null }
  const billedPaise = bill.lines.reduce((sum, line) => sum + beforeGst(line), 0)
  // Whoever was not satisfied got something back. For nearly all visits no notes are looked through.
  const backPaise = bill.creditedPaise && takenBackOf(shop.whole, bill)().paise
  // With 50000 before GST and 10000 given back, 40000 is earned; products for 12000 then leave a
  // margin of 28000.
  const earnedPaise = billedPaise - backPaise
  return { invoiceNumber: bill.invoiceNumber ?? null, earnedPaise }
}

export function report(shop: Shop, days: Days): SalonReport {
  const visits = sittings(shop)
    .list()
    .filter(({ day }) => isWithin(day, days))
    .toSorted((a, b) => b.day.localeCompare(a.day))
  const tips = new Map<string | null, number>()
  for (const { name, paise } of visits.flatMap((visit) => visit.tips)) {
    tips.set(name, (tips.get(name) ?? 0) + paise)
  }
  // Adds up all visits of the period, billed or not. The total cost therefore includes visits
  // whose margin is null.
  const sum = (paise: (visit: Sitting) => number) =>
    visits.reduce((total, visit) => total + paise(visit), 0)
  return {
    tipsTotalPaise: sum(({ tipPaise }) => tipPaise),
    tipsByPerson: [...tips].map(([name, paise]) => ({ name, paise })),
    costTotalPaise: sum(({ costPaise }) => costPaise),
    visits: visits.map((visit) => {
      const { id, day, lines, costPaise, tipPaise } = visit
      const { invoiceNumber, earnedPaise } = earnedOn(shop, visit)
      return {
        id,
        day,
        client: clientName(shop, visit),
        services: lines.map(({ name }) => name),
        invoiceNumber,
        earnedPaise,
        costPaise,
        marginPaise: earnedPaise === null ? null : earnedPaise - costPaise,
        tipPaise,
      }
    }),
  }
}
