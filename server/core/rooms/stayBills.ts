/*
 * Turns finished stays into bills and handles the money paid for them beforehand. `stayBills`
 * describes to the shared desk billing how a stay becomes lines: one for each night slept, and
 * then the dishes charged to the room. `billStay` widens a single stay to its group, so rooms that
 * came together land on one draft. Advances are taken on a stay that is still open and can be put
 * on its bill only once that is issued.
 */
import { slabRateBps } from '#/billing/priceSlabs'
import { ROOM_NIGHT_SLABS } from '#/billing/roomNights'
import { dayLabel } from '#/billing/upcomingRate'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { chargesGst } from '../bills/chargesGst'
import { businessOf } from '../business/business'
import type { DeskLine } from '../deskBills/contents'
import { DeskBills } from '../deskBills/DeskBills'
import { takeAdvance } from '../orders/advances'
import { applyToBill, keepForBills } from '../orders/moneyForBills'
import type { Payment } from '../payments/payments'
import { preferencesOf } from '../settings/preferences'
import { dishLines } from './dishLines'
import { checkStep } from './moveStay'
import { rooms, tariffOf } from './rooms'
import { nightsSlept, roomStays, type Stay, todayIn } from './stays'

/** Rooms that came together, and are billed together. */
export interface RoomGroup {
  number: string
  /** Who pays for all of them. */
  contactId: string
}

/**
 * A group only holds a number and a payer; its stays point to it by `groupId`.
 */
export const roomGroups = (shop: Shop) => shop.records<RoomGroup>('roomGroup', 'Group booking')

/** Whether the tariff holds the GST, which only the owner or an admin says. */
const isInclusive = (shop: Shop): boolean =>
  preferencesOf(shop).tradePrefs?.['room.inclusive'] === true

/**
 * The price kept on the stay, or on a night of it, comes first. Only where that is null does the
 * present price of the room count, and the result is null if there is none either.
 */
const tariffTold = (
  shop: Shop,
  { tariffPaise, roomId }: Pick<Stay, 'tariffPaise' | 'roomId'>,
): number | null => tariffPaise ?? tariffOf(shop, rooms(shop).get(roomId))

function linesOf(shop: Shop, stay: Saved<Stay>): DeskLine[] {
  // Each line carries the id of its stay, which tells the lines apart when several rooms share a
  // bill.
  const { id: of } = stay
  return [
    // Each by itself: its rate goes by what one night is worth.
    ...nightsSlept(stay, todayIn(shop)).map(({ night, ...slept }) => {
      // This is the room of that very night, so a guest who moved gets the old room's number and
      // price for the nights spent there.
      const { number, serviceItemId } = rooms(shop).get(slept.roomId)
      const unitPricePaise = tariffTold(shop, slept)
      // Only a missing price is refused. A tariff of 0 is a price, and gives a line of 0.
      if (unitPricePaise === null) {
        refuse(422, 'NO_TARIFF', `Room ${number} has no tariff. Give its service a price first.`)
      }
      return {
        of,
        serviceItemId,
        description: `Room ${number}, ${dayLabel(night)}`,
        quantity: '1',
        unitPricePaise,
        priceIncludesTax: isInclusive(shop),
        gstRateSlabs: ROOM_NIGHT_SLABS,
      }
    }),
    ...stay.restaurantOrders.flatMap((order) =>
      dishLines(shop, order).map((line) => ({ ...line, of })),
    ),
  ]
}

/** What came of a group: who cancelled or never came has nothing to pay. */
const staysOfGroup = (shop: Shop, groupId: string): Saved<Stay>[] =>
  roomStays(shop)
    .list({ where: { groupId } })
    .filter(({ status }) => status !== 'CANCELLED' && status !== 'NO_SHOW')

export const stayBills = new DeskBills<Stay>({
  origin: 'ROOM_STAY',
  records: roomStays,
  nameOf: ({ number }) => number,
  customerOf: ({ contactId }) => contactId,
  // A room is let where it stands, wherever the guest lives.
  placeOf: (shop) => businessOf(shop).stateCode,
  write(shop, stays) {
    // One guest of a group who is still in, or yet to come, holds up the bill for all of them.
    if (stays.some(({ status }) => status !== 'CHECKED_OUT')) {
      refuse(
        409,
        'GUEST_IN',
        'Check the guest out first - the bill counts the nights up to the real check-out.',
      )
    }
    // The first stay decides who is billed. Service charges of the meals are not lines: they go
    // beside them, and an order without one adds nothing.
    return {
      contactId: stays[0].contactId,
      lines: stays.flatMap((stay) => linesOf(shop, stay)),
      additionalCharges: stays.flatMap(({ id: of, restaurantOrders }) =>
        restaurantOrders.flatMap(({ serviceCharge }) =>
          serviceCharge ? { ...serviceCharge, of } : [],
        ),
      ),
    }
  },
})

/** Whether a guest is to come or is there, and what he pays is still to be billed. */
export const hasUnbilledStay = ({ whole: shop }: Shop, contactId: string): boolean =>
  roomStays(shop)
    .list({ where: { contactId } })
    .some(
      (stay) =>
        ['BOOKED', 'CHECKED_IN', 'CHECKED_OUT'].includes(stay.status) &&
        stayBills.billOf(shop, stay)?.status !== 'ISSUED',
    )

/**
 * Stays and groups both have an id and a number, so this serves either of them.
 */
const sourceOf = ({ id, number }: { id: string; number: string }) => ({
  sourceId: id,
  sourceNumber: number,
})

// This runs once when the module is loaded. It tells the shared money code which stays and groups
// stand behind a bill, so that advances kept under either kind can be found for it.
keepForBills(
  {
    kind: 'room-stay',
    sourcesOf: (shop, bill) => stayBills.recordsOn(shop, bill).map(sourceOf),
  },
  {
    kind: 'room-group',
    // Three rooms of one group name that group once, and stays without a group name none.
    sourcesOf: (shop, bill) =>
      [...new Set(stayBills.recordsOn(shop, bill).map(({ groupId }) => groupId))].flatMap((id) =>
        id ? sourceOf(roomGroups(shop).get(id)) : [],
      ),
  },
)

/** The draft of a stay, with all rooms of its group. */
export function billStay(shop: Shop, id: string): Saved<Bill> {
  const { groupId } = roomStays(shop).get(id)
  // The stays of a group leave out who cancelled or never came. If the stay asked for is one of
  // those, it is not in the list, and is then handed over alone instead of billing the others in
  // its name.
  const ids = groupId ? staysOfGroup(shop, groupId).map((stay) => stay.id) : [id]
  return stayBills.make(shop, ids.includes(id) ? ids : [id])
}

interface Money {
  amountPaise: number
  source: Payment['source']
}

/** What a night bears: the voucher of an advance has that inside. */
function nightRateBps(shop: Shop, stay: Stay): number {
  // A shop that charges no GST has none inside its advances either.
  if (!chargesGst(shop)) return 0
  const tariffPaise = tariffTold(shop, stay) ?? 0
  // The slab goes by the price before tax, which for an inclusive tariff depends on the rate being
  // tried. At 1200 basis points, 1,12,000 paise become 1,12,000 × 10,000 / 11,200 = 1,00,000. A
  // tariff without GST inside is compared as it is.
  const rate = slabRateBps(ROOM_NIGHT_SLABS, 1000, (rateBps) =>
    isInclusive(shop) ? Math.round((tariffPaise * 10_000) / (10_000 + rateBps)) : tariffPaise,
  )
  return rate ?? 0
}

export function takeStayAdvance(shop: Shop, id: string, money: Money): Saved<Payment> {
  const stay = roomStays(shop).get(id)
  // Afterwards there is a bill to pay.
  checkStep(stay, stay.status === 'BOOKED' ? 'CHECKED_IN' : 'CHECKED_OUT')
  const { contactId, number: reference } = stay
  // The money is filed under the stay's id with the kind `room-stay`, the same kind that is
  // registered above for bills. The rate handed over is that of one night at the stay's present
  // price.
  return takeAdvance(
    shop,
    { ...money, kind: 'room-stay', sourceId: id, reference, contactId },
    {
      kind: 'SERVICES',
      gstRateBps: nightRateBps(shop, stay),
      intraState: true,
      reviewText: null,
    },
  )
}

const NO_BILL = 'There is no issued bill yet. Make the checkout bill and issue it first.'

export function applyStayAdvance(shop: Shop, id: string): void {
  const stay = roomStays(shop).get(id)
  const bill = stayBills.billOf(shop, stay)
  // A draft can still change, so it is refused just like no bill at all.
  if (!bill || bill.status === 'DRAFT') return refuse(409, 'NOT_BILLED', NO_BILL)
  applyToBill(shop, bill.id, sourceOf(stay))
}

export function applyGroupAdvance(shop: Shop, id: string): void {
  const group = roomGroups(shop).get(id)
  // Stays that have no bill drop out here, and those billed together give the same bill several
  // times.
  const bills = staysOfGroup(shop, id).flatMap((stay) => stayBills.billOf(shop, stay) ?? [])
  // The advance of the group goes to the first issued bill in the order of its stays.
  const bill = bills.find(({ status }) => status === 'ISSUED')
  if (!bill) return refuse(409, 'NOT_BILLED', NO_BILL)
  applyToBill(shop, bill.id, sourceOf(group))
}
