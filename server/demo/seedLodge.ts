import { indiaDay } from '#/billing/indiaDay'
import type { StayStatus } from '#/desks/rooms/rules/stay'
import { businessOf } from '../core/business/business'
import { products, services } from '../core/items/items'
import { takeAdvance } from '../core/orders/advances'
import { contacts } from '../core/parties/parties'
import { bookStay } from '../core/rooms/bookStay'
import { chargeStay } from '../core/rooms/chargeStay'
import { rooms } from '../core/rooms/rooms'
import { roomGroups, takeStayAdvance } from '../core/rooms/stayBills'
import { roomStays } from '../core/rooms/stays'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

const TARIFFS = { Standard: 980, 'Deluxe AC': 1850, Suite: 8200 } as const
type Tariff = keyof typeof TARIFFS

const ROOMS: readonly (readonly [number: string, floor: string, tariff: Tariff, guests: number])[] =
  [
    ['101', '1', 'Standard', 2],
    ['102', '1', 'Standard', 2],
    ['103', '1', 'Standard', 3],
    ['201', '2', 'Deluxe AC', 2],
    ['202', '2', 'Deluxe AC', 2],
    ['203', '2', 'Deluxe AC', 3],
    ['301', '3', 'Suite', 4],
    ['302', '3', 'Suite', 4],
  ]

type Guest = readonly [room: string, name: string, from: number, until: number, status: StayStatus]

/** Days from today. One guest should have left yesterday, another has not come; one waits for the bill. */
const GUESTS: readonly Guest[] = [
  ['101', 'Kavita Nair', -2, 0, 'CHECKED_IN'],
  ['102', 'Suresh Iyer', -4, -1, 'CHECKED_IN'],
  ['103', 'Sanjay Pandya', -1, 1, 'BOOKED'],
  ['201', 'Pooja Bhatt', 0, 2, 'BOOKED'],
  ['201', 'Dinesh Rana', -3, -1, 'CHECKED_OUT'],
  ['301', 'Anil Thakkar', 3, 5, 'BOOKED'],
]

/** A lodge above the restaurant. */
export function seedLodge(shop: Shop): void {
  const { industryType, tradeSections } = businessOf(shop)
  if (industryType !== 'restaurant' || !tradeSections?.includes('rooms')) return
  const dayIn = (days: number) => indiaDay(shop.db.now() + days * DAY_MS)
  const momentIn = (days: number) => new Date(shop.db.now() + days * DAY_MS).toISOString()
  const guest = (displayName: string) => contacts(shop).first({ displayName })?.id ?? ''

  const serviceIds = new Map(
    Object.entries(TARIFFS).map(([name, rupees]) => {
      const service = services(shop).add({
        name: `${name} room, a night`,
        sku: null,
        sacCode: '996311',
        unit: null,
        sellingPricePaise: rupees * 100,
        defaultGstRateBps: 500,
        isGstExempt: false,
        isActive: true,
      })
      return [name, service.id]
    }),
  )
  const roomIds = new Map(
    ROOMS.map(([number, floor, roomType, maxGuests]) => {
      const serviceItemId = serviceIds.get(roomType) ?? ''
      const room = { number, floor, roomType, maxGuests, serviceItemId, isActive: number !== '302' }
      return [number, rooms(shop).add(room).id]
    }),
  )
  const book = (number: string, name: string, from: number, until: number, groupId?: string) =>
    bookStay(
      shop,
      {
        roomId: roomIds.get(number) ?? '',
        contactId: guest(name),
        guests: 2,
        checkInOn: dayIn(from),
        checkOutOn: dayIn(until),
        idProofType: from < 0 ? 'AADHAAR' : null,
        idProofLast4: from < 0 ? '9012' : null,
      },
      groupId,
    )

  const ids = GUESTS.map(([number, name, from, until, status]) => {
    const { id } = book(number, name, from, until)
    if (status === 'BOOKED') return id
    const isGone = status === 'CHECKED_OUT'
    return roomStays(shop).change(id, {
      status,
      cameOn: dayIn(from),
      checkedInAt: momentIn(from),
      leftOn: isGone ? dayIn(until) : null,
      checkedOutAt: isGone ? momentIn(until) : null,
    }).id
  })
  takeStayAdvance(shop, ids[3]!, { amountPaise: 1_000_00, source: 'UPI' })
  const thali = products(shop).first({ name: 'Gujarati thali' })
  if (thali) {
    chargeStay(shop, ids[0]!, {
      id: 'demo-supper',
      openedAt: momentIn(-1),
      menuValuePaise: 440_00,
      items: [{ productId: thali.id, name: thali.name, quantity: '2', unitPricePaise: 220_00 }],
    })
  }

  // A wedding party, which pays for its rooms together.
  const payer = guest('Hotel Sagar')
  const group = roomGroups(shop).add({ number: 'Shah wedding', contactId: payer })
  for (const number of ['202', '203']) book(number, 'Hotel Sagar', 6, 8, group.id)
  takeAdvance(
    shop,
    {
      kind: 'room-group',
      sourceId: group.id,
      contactId: payer,
      reference: group.number,
      amountPaise: 3_000_00,
      source: 'BANK',
    },
    { kind: 'SERVICES', gstRateBps: 500, intraState: true, reviewText: null },
  )
}
