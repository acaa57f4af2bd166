/*
 * Gives a transport shop its vehicles and drivers, then builds a running trip for the first lorry
 * with its cash advance and diesel. Upkeep, a pickup and a claim complete the picture. Lorry
 * receipts are looked up and not created, so they must be seeded first if the trip is to carry a
 * load and the claim is to exist.
 */
import { indiaDay } from '#/billing/indiaDay'
import { businessOf } from '../core/business/business'
import { expenses } from '../core/expenses/entries'
import { emptyExpense, withTax } from '../core/expenses/input'
import { addClaim } from '../core/fleet/claims'
import { addPickup } from '../core/fleet/pickups'
import { giveAdvance } from '../core/fleet/settle'
import { loadLrs, startTrip, trips } from '../core/fleet/trips'
import { addUpkeep } from '../core/fleet/upkeep'
import { addDriver, addVehicle } from '../core/fleet/vehicles'
import { lorryReceipts } from '../core/transport/lorryReceipts'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

/** The lorries that carry the demo's consignments, one of them on the road. */
export function seedFleet(shop: Shop): void {
  if (businessOf(shop).industryType !== 'transport') return
  // Counts backwards, so 1 is yesterday and 0 is today.
  const ago = (days: number): string => indiaDay(shop.db.now() - days * DAY_MS)
  const own = { kind: 'OWN', ownerKind: 'INDIVIDUAL' } as const
  const truck = addVehicle(shop, {
    ...own,
    vehicleNo: 'GJ 23 AT 4410',
    vehicleType: 'Eicher 19 ft',
    capacityKg: 9000,
  })
  addVehicle(shop, {
    ...own,
    vehicleNo: 'GJ 23 Y 1187',
    vehicleType: 'Tata Ace',
    capacityKg: 850,
  })
  addVehicle(shop, {
    kind: 'MARKET',
    ownerKind: 'INDIVIDUAL',
    vehicleNo: 'MH 12 KP 7788',
    capacityKg: 16_000,
    ownerName: 'Suresh Pawar',
    ownerPan: 'ABCPE1234F',
    upiId: 'pawar@upi',
  })
  const driver = addDriver(shop, { name: 'Ramesh Vaghela', phone: '9825012340' })
  addDriver(shop, { name: 'Yusuf Vohra', phone: '9825011381' })

  const { id: tripId, tripNo } = startTrip(shop, {
    vehicleId: truck.id,
    driverId: driver.id,
    fromPlace: 'Anand',
    toPlace: 'Pune',
  })
  // startTrip is given no date, so the start is moved to yesterday afterwards.
  trips(shop).change(tripId, { startDate: ago(1) })
  // Receipts are matched by the text of the vehicle number, which must therefore be written alike
  // in both places. With no match the trip gets an empty list.
  const loads = lorryReceipts(shop).list({ where: { vehicleNo: truck.vehicleNo } })
  loadLrs(
    shop,
    tripId,
    loads.map(({ id }) => id),
  )
  giveAdvance(shop, tripId, { amountPaise: 12_000_00, mode: 'CASH', note: 'Diesel and toll' })
  expenses(shop).add({
    ...emptyExpense(shop, ago(0)),
    ...withTax(shop, 7_350_00, 0),
    category: 'Diesel',
    partyName: 'Highway petrol pump',
    mode: 'CASH',
    vehicleNo: tripNo,
  })

  const vehicleId = truck.id
  // The odometer readings must rise with the dates: 79_000 eighty days ago, 84_200 forty days ago,
  // 93_900 five days ago.
  const tyre = { refNo: 'M7781', tyrePosition: 'FL', odometerKm: 79_000, amountPaise: 21_500_00 }
  addUpkeep(shop, { vehicleId, kind: 'TYRE', onDate: ago(80), title: 'MRF 10.00R20', ...tyre })
  // The next service is 10_000 km on, at 94_200. The later reading of 93_900 leaves 300 km, so it
  // is nearly due.
  addUpkeep(shop, {
    vehicleId,
    kind: 'SERVICE',
    onDate: ago(40),
    title: 'Engine oil and filter',
    amountPaise: 8_500_00,
    odometerKm: 84_200,
    nextDueKm: 94_200,
  })
  addUpkeep(shop, {
    vehicleId,
    kind: 'CHALLAN',
    onDate: ago(5),
    title: 'Over-speed, Vadodara',
    amountPaise: 2_000_00,
    odometerKm: 93_900,
    challanStatus: 'OPEN',
  })

  addPickup(shop, {
    source: 'PHONE',
    contactName: 'Kiran Patel',
    contactPhone: '9825010011',
    fromPlace: 'Vasad',
    toPlace: 'Nashik',
    goodsDescription: 'Fertiliser, 120 bags',
    packages: 120,
    weightKg: '6000',
  })
  const delivered = lorryReceipts(shop).first({ status: 'DELIVERED' })
  // Without a delivered receipt there is nothing to claim against, and the step is skipped.
  if (delivered) {
    addClaim(shop, {
      lrId: delivered.id,
      kind: 'SHORTAGE',
      claimant: 'CONSIGNEE',
      claimDate: ago(0),
      description: '2 bags short',
      claimedPaise: 2_400_00,
    })
  }
}
