/*
 * Turns a returned booking into the lines of a bill, and takes the money that is paid before that
 * bill exists. The quantity billed and the text that explains it both rest on `periodsOf`, so they
 * cannot count the days differently. A deposit is held under a key made from the booking's id
 * until `applyDeposit` pays the bill with it, while an advance is filed under the booking itself
 * and found again through `keepForBills`.
 */
import { dayLabel } from '#/billing/upcomingRate'
import type { ChargeLine } from '#/desks/rentals/rules/booking'
import {
  billedQuantity,
  rentalIndiaDay,
  rentalPeriods,
  unbilledSince,
} from '#/desks/rentals/rules/rental'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { chargesGst } from '../bills/chargesGst'
import type { DeskLine } from '../deskBills/contents'
import { DeskBills } from '../deskBills/DeskBills'
import { holdMoney, payWithHeld } from '../held/heldMoney'
import { services } from '../items/items'
import { takeAdvance } from '../orders/advances'
import { keepForBills } from '../orders/moneyForBills'
import { isInState } from '../orders/takenFor'
import type { Payment } from '../payments/payments'
import { checkOpen } from './bookRental'
import { type GoodsOut, momentOf, type Rental, rentals, type SavedRental } from './rentals'
import { rateOn } from './stock'

/** For how many days or hours the goods were really out. */
const periodsOf = ({ rateBasis, outAt, returnedAt, dueBackAt, graceHours }: Rental): number =>
  rentalPeriods(rateBasis, outAt, returnedAt ?? dueBackAt, graceHours) ?? 1

export const billedOf = (rental: Rental, { quantity }: GoodsOut): string | null =>
  billedQuantity(quantity, periodsOf(rental))

const UNITS = { DAY: ['day', 'days'], HOUR: ['hour', 'hours'] } as const

/** "6 × 2 days, 27 Nov 2026 to 29 Nov 2026": how the quantity on the bill came about. */
function rentText(rental: Rental, { quantity, description }: GoodsOut): string {
  const { rateBasis, outAt, returnedAt, dueBackAt } = rental
  // Before the return the due date stands in for the end, just as in `periodsOf`.
  const [from, to] = [outAt, returnedAt ?? dueBackAt].map((at) => dayLabel(rentalIndiaDay(at)))
  const periods = periodsOf(rental)
  // A flat rate has no unit, so `count` becomes null and is filtered out below: without a
  // description, only the days are left as text.
  const unit = rateBasis === 'FLAT' ? null : UNITS[rateBasis][periods === 1 ? 0 : 1]
  const count = unit && `${quantity} × ${periods} ${unit}`
  const days = from === to ? from : `${from} to ${to}`
  return [description, count, days].filter(Boolean).join(', ')
}

function rentLine(shop: Shop, rental: SavedRental, line: GoodsOut): DeskLine {
  const { serviceItemId } = line
  // The rate noted on the line wins. Without one, the day the goods went out decides, not the day
  // of billing. A rate of 0 is a price and passes; only null is refused.
  const unitPricePaise = line.ratePaise ?? rateOn(shop, serviceItemId, rental.outAt).ratePaise
  if (unitPricePaise === null) {
    const name = services(shop).find(serviceItemId)?.name ?? 'Item'
    refuse(422, 'NO_RATE', `${name} has no rate. Give its service a price first.`)
  }
  // Where `billedOf` gives null, the line bills its plain quantity, as for a single period.
  return {
    serviceItemId,
    description: rentText(rental, line),
    quantity: billedOf(rental, line) ?? line.quantity,
    unitPricePaise,
  }
}

/**
 * An unset price or description is left out as a key rather than passed on as null. `!= null` lets
 * a price of 0 through, which a plain truth test would drop.
 */
const chargeLine = ({ unitPricePaise, description, ...line }: ChargeLine): DeskLine => ({
  ...line,
  ...(unitPricePaise != null && { unitPricePaise }),
  ...(description && { description }),
})

export const rentalBills = new DeskBills<Rental>({
  origin: 'RENTAL',
  records: rentals,
  nameOf: ({ number }) => number,
  write(shop, [rental]) {
    const { status, contactId, lines, chargeLines, returnCharges } = rental
    if (status !== 'RETURNED') {
      refuse(
        409,
        'NOT_BACK',
        'Record the return first: the bill counts the rent until the goods are back.',
      )
    }
    return {
      contactId,
      lines: [
        ...lines.map((line) => rentLine(shop, rental, line)),
        ...[...chargeLines, ...returnCharges].map(chargeLine),
      ],
    }
  },
})

/** Its bill comes only once all is back. */
export const hasUnbilledRental = ({ whole: shop }: Shop, contactId: string): boolean =>
  rentals(shop)
    .list({ where: { contactId } })
    .some(
      (rental) =>
        rental.status !== 'CANCELLED' &&
        // After that nobody bills it any more.
        Date.parse(rental.returnedAt ?? momentOf(shop)) >= unbilledSince(shop.db.now()) &&
        rentalBills.billOf(shop, rental)?.status !== 'ISSUED',
    )

keepForBills({
  kind: 'rental',
  // The booking's id has to be the `sourceId` here, under the same `kind`, because
  // `takeRentAdvance` files its advances that way.
  sourcesOf: (shop, bill) =>
    rentalBills
      .recordsOn(shop, bill)
      .map(({ id, number }) => ({ sourceId: id, sourceNumber: number })),
  // Rent that was paid ahead is paid: nobody has to press anything for it.
  atIssue: true,
})

/**
 * `returnRental` writes this same key out by hand when it keeps money for damage, so a change of
 * `kind` has to be made in both places.
 */
export const depositOf = (sourceId: string) => ({ kind: 'rental-deposit', sourceId }) as const

interface Money {
  amountPaise: number
  source: Payment['source']
}

/** Whose money a phone took before it heard that the booking was cancelled, or the goods are back. */
function paidFor(shop: Shop, id: string): SavedRental {
  const rental = rentals(shop).get(id)
  // Only money that did not wait on the phone needs an open booking. The booking itself is fetched
  // in either case.
  if (!shop.hasWaited) checkOpen(rental)
  return rental
}

export function takeDeposit(shop: Shop, id: string, money: Money): Saved<Payment> {
  const rental = paidFor(shop, id)
  const { contactId, number: reference } = rental
  return holdMoney(shop, depositOf(id), { ...money, contactId, reference })
}

/** What the rent bears: the voucher of an advance has that inside. */
function rentRateBps(shop: Shop, { lines }: Rental): number {
  if (!chargesGst(shop)) return 0
  const rates = lines.map((line) => services(shop).find(line.serviceItemId)?.defaultGstRateBps ?? 0)
  // The highest rate among the lines counts for the whole advance: lines at 500 and 1800 give
  // 1800. The leading 0 covers a booking without lines, where `Math.max` would give -Infinity.
  return Math.max(0, ...rates)
}

export function takeRentAdvance(shop: Shop, id: string, money: Money): Saved<Payment> {
  const rental = paidFor(shop, id)
  const { contactId, number: reference } = rental
  return takeAdvance(
    shop,
    { ...money, kind: 'rental', sourceId: id, reference, contactId },
    {
      kind: 'SERVICES',
      gstRateBps: rentRateBps(shop, rental),
      intraState: isInState(shop, contactId),
      reviewText: null,
    },
  )
}

export function applyDeposit(shop: Shop, id: string): void {
  const bill = rentalBills.billOf(shop, rentals(shop).get(id))
  // A draft is refused like a missing bill, so the deposit stays held until the bill has been
  // issued.
  if (!bill || bill.status === 'DRAFT') {
    return refuse(
      409,
      'NOT_BILLED',
      'There is no issued bill yet. Make the bill and issue it first.',
    )
  }
  payWithHeld(shop, depositOf(id), bill.id)
}
