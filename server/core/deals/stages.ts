import { bareNumber } from '#/billing/bareNumber'
import { PDI_CHECKS, type DealStage } from '#/desks/vehicles/deals/rules/deal'
import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { serials, soldOn } from '../stock/pieces'
import { salesOf } from '../registers/resales'
import { checkInHand, usedVehicles, withChassis } from '../registers/usedVehicles'
import { type Deal, deals, saleBillOf, tellBuyers } from './deals'
import { reopenEnquiry } from './enquiries'

/** Some write the bill first, and look for the booking then. */
const isBillOf = (shop: Shop, deal: Deal, bill: Saved<Bill> | null): boolean =>
  bill !== null &&
  (bill.contactId === deal.contactId || bill.id === saleBillOf(shop.whole, deal)?.id)

/**
 * Who has bought back a vehicle that a bill had sold has a used one of that number since. One that was bought earlier
 * on the same day is what the bill has sold.
 */
function isBoughtBack({ whole: shop }: Shop, chassisNo: string, bill: Saved<Bill> | null): boolean {
  if (!bill) return false
  const soldDay = indiaDay(bill.invoiceDate)
  return withChassis(usedVehicles(shop).list(), chassisNo).some(
    ({ purchasedOn, createdAt }) =>
      purchasedOn > soldDay || (purchasedOn === soldDay && createdAt >= bill.createdAt),
  )
}

/** A vehicle without a serial number in the stock is known by the bills that name it. */
function checkNotBilled(shop: Shop, deal: Deal, chassisNo: string): void {
  const sale = salesOf(shop, [chassisNo])(chassisNo).at(-1)
  if (!sale) return
  const bill = bills(shop.whole).find(sale.invoiceId)
  if (!isBillOf(shop, deal, bill) && !isBoughtBack(shop, chassisNo, bill)) {
    refuse(409, 'CHASSIS_SOLD', `${chassisNo} is sold already, on bill ${sale.invoiceNumber}.`)
  }
}

/** Gives a customer one vehicle of the stock: nobody else's, and none that is sold. */
export function allot(shop: Shop, id: string, typed: string): Saved<Deal> {
  const deal = deals(shop).get(id)
  const chassisNo = typed.toUpperCase()
  if (deal.stage !== 'BOOKED') {
    refuse(409, 'NOT_BOOKED', 'A vehicle can be allotted to a booking that has none yet.')
  }
  const other = deals(shop)
    .list()
    .find(
      (one) =>
        one.chassisNo !== null &&
        bareNumber(one.chassisNo) === bareNumber(chassisNo) &&
        one.stage !== 'CANCELLED' &&
        !isBoughtBack(shop, chassisNo, saleBillOf(shop.whole, one)),
    )
  if (other) {
    refuse(409, 'ALLOTTED', `${chassisNo} is allotted to ${other.customerName} already.`)
  }
  const piece = serials(shop).first({ serialNo: chassisNo })
  const soldWith = piece && soldOn(shop, piece, '')
  const bill = soldWith ? bills(shop.whole).find(soldWith) : null
  if (soldWith && !isBillOf(shop, deal, bill) && !isBoughtBack(shop, chassisNo, bill)) {
    refuse(409, 'CHASSIS_SOLD', `${chassisNo} is sold already.`)
  }
  checkNotBilled(shop, deal, chassisNo)
  checkInHand(shop, saleBillOf(shop, deal)?.id ?? '', [{ tradeFields: { vChassisNo: chassisNo } }])
  return deals(shop).change(id, { chassisNo, stage: 'ALLOTTED' })
}

/** The vehicle is free again, for somebody else. */
export function release(shop: Shop, id: string): Saved<Deal> {
  const { stage } = deals(shop).get(id)
  if (stage !== 'ALLOTTED' && stage !== 'PDI') {
    refuse(409, 'NOT_ALLOTTED', 'This booking has no vehicle that could be released.')
  }
  return deals(shop).change(id, { chassisNo: null, stage: 'BOOKED', pdi: [] })
}

/** Where a booking can go from each stage; one step back mends a slip. */
const MOVES: Readonly<Record<DealStage, readonly DealStage[]>> = {
  BOOKED: [],
  ALLOTTED: ['PDI'],
  PDI: ['DELIVERED', 'ALLOTTED'],
  DELIVERED: ['PDI'],
  CANCELLED: [],
}

export function move(shop: Shop, id: string, to: DealStage): Saved<Deal> {
  const { stage, pdi } = deals(shop).get(id)
  if (!MOVES[stage].includes(to)) {
    refuse(409, 'NO_SUCH_STEP', 'That step comes later: allot a vehicle, inspect it, then deliver.')
  }
  if (to === 'PDI' && stage === 'ALLOTTED' && pdi.length < PDI_CHECKS.length) {
    refuse(409, 'PDI_OPEN', 'Tick everything on the inspection list first.')
  }
  return deals(shop).change(id, { stage: to })
}

export function cancel(shop: Shop, id: string, cancelReason: string): Saved<Deal> {
  const deal = deals(shop).get(id)
  const { stage, enquiryId } = deal
  if (stage === 'CANCELLED') return deal
  if (stage === 'DELIVERED') {
    refuse(409, 'DELIVERED', 'The vehicle is delivered. Take it back with a credit note.')
  }
  if (enquiryId) reopenEnquiry(shop, enquiryId)
  tellBuyers(shop, deal)
  return deals(shop).change(id, { stage: 'CANCELLED', cancelReason, chassisNo: null })
}
