/*
 * Reports on vehicle deals: bookings, loans that financers still owe, and registrations and
 * insurances that are due. Each filters its records, maps them to rows and hands these to table,
 * which adds up the money where there is some. Only bookings are bounded by both ends of the asked
 * days; the others look at days.to alone, so what is left over from earlier months keeps showing.
 */
import { TRADE_WORDS } from '#/books/reports/rules/tradeColumns'
import { STAGE_WORDS } from '#/desks/vehicles/deals/rules/words'
import { vehicleName } from '#/desks/vehicles/deals/rules/deal'
import { isWithin } from '../../books/voucher'
import { bookedPaise, deals, financerOwes } from '../../deals/deals'
import { standingVehicles } from '../../registers/usedVehicles'
import { type Report, type Row, table } from './table'

export const vehicleBookings: Report = (shop, { days }) =>
  table({
    columns: ['customer', 'phone', 'model', 'day', 'status', 'amountPaise'],
    rows: deals(shop)
      .list()
      .filter(({ bookedOn }) => isWithin(bookedOn, days))
      .map((deal) => ({
        customer: deal.customerName,
        phone: deal.customerPhone,
        model: vehicleName(deal),
        day: deal.bookedOn,
        status: STAGE_WORDS[deal.stage],
        amountPaise: bookedPaise(shop, deal),
      })),
    sums: ['amountPaise'],
  })

/** Loans that have not come in full, of whatever month they are. */
export const financePending: Report = (shop, { days }) =>
  table({
    columns: ['customer', 'financer', 'chassisNo', 'day', 'collectedPaise', 'owedPaise'],
    rows: deals(shop)
      .list()
      .filter((deal) => financerOwes(shop, deal) > 0 && deal.bookedOn <= days.to)
      .map((deal) => ({
        customer: deal.customerName,
        financer: deal.financer,
        chassisNo: deal.chassisNo,
        day: deal.bookedOn,
        collectedPaise: deal.loanPaise - financerOwes(shop, deal),
        owedPaise: financerOwes(shop, deal),
      })),
    sums: ['collectedPaise', 'owedPaise'],
  })

/** Registrations that customers still wait for, and vehicles in stock whose insurance ends. */
export const insuranceRtoDue: Report = (shop, { days }) => {
  // A deal without a chassis number has no vehicle to register yet and is left out. The days are
  // tested against bookedOn, while the row shows expectedOn, so a due day may lie after days.to.
  const registrations: Row[] = deals(shop)
    .list()
    .filter(
      ({ stage, chassisNo, rtoStep, bookedOn }) =>
        stage !== 'CANCELLED' && chassisNo && rtoStep !== 'HANDED_OVER' && bookedOn <= days.to,
    )
    .map((deal) => ({
      kind: TRADE_WORDS.registration,
      customer: deal.customerName,
      dueOn: deal.expectedOn,
      model: vehicleName(deal),
      chassisNo: deal.chassisNo,
      phone: deal.customerPhone,
    }))
  // A policy that ends on days.to itself is in, and so is one that ran out long ago, as there is
  // no lower bound.
  const insurances: Row[] = standingVehicles(shop)
    .filter(({ sale, insuranceTill }) => !sale && insuranceTill && insuranceTill <= days.to)
    .map(({ make, model, chassisNo, insuranceTill }) => ({
      kind: TRADE_WORDS.insurance,
      model: [make, model].filter(Boolean).join(' '),
      chassisNo,
      dueOn: insuranceTill,
    }))
  // Insurance rows carry no customer or phone, and those cells stay empty. Registrations come
  // first; the two kinds are not sorted together by dueOn.
  return table({
    columns: ['kind', 'customer', 'phone', 'model', 'chassisNo', 'dueOn'],
    rows: [...registrations, ...insurances],
  })
}
