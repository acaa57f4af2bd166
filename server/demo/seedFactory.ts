/*
 * Sets up a manufacturing shop with a recipe, two work orders and goods sent out for job work. The
 * steps build on each other: the lock is added before the recipe that uses it, and the order
 * before the production, cost and dispatch that carry its id. The steel items, the chair and both
 * customers must already be in the shop.
 */
import { indiaDay } from '#/billing/indiaDay'
import { businessOf } from '../core/business/business'
import { postProduction } from '../core/factory/production'
import { saveRecipe } from '../core/factory/recipes'
import { addCost, createOrder, dispatchOrder } from '../core/factory/workOrders'
import { products } from '../core/items/items'
import { addEntry, sendGoods } from '../core/jobwork/challans'
import { contacts } from '../core/parties/parties'
import type { Shop } from '../frame/shop'
import { addItem } from './stockShelves'

const DAY_MS = 86_400_000

/**
 * Spread first, so that a field given after it wins, as customerRef does in the first order.
 */
const NOTHING = { customerRef: null, vehicleNo: null, ewayBillNumber: null, notes: null }

/** A factory with an order that is late, and goods that have been out for eleven months. */
export function seedFactory(shop: Shop): void {
  if (businessOf(shop).industryType !== 'manufacturing') return
  const daysAgo = (days: number) => indiaDay(shop.db.now() - days * DAY_MS)
  // Takes the first product whose name begins so. A missing one throws here, since the id is read
  // without a check.
  const itemNamed = (start: string) =>
    products(shop)
      .list()
      .find(({ name }) => name.startsWith(start))!.id

  addItem(shop, {
    name: 'Cupboard lock',
    hsnCode: '8301',
    unit: 'PCS',
    defaultGstRateBps: 1800,
    purchasePricePaise: 85_00,
    sellingPricePaise: 120_00,
    notForSale: true,
  })
  const cupboard = itemNamed('Steel cupboard')
  saveRecipe(shop, {
    productId: cupboard,
    outputQty: 10_000,
    lines: [
      { productId: itemNamed('Steel sheet'), quantity: 25_000, wastageBps: 400 },
      { productId: itemNamed('Cupboard lock'), quantity: 10_000, wastageBps: 0 },
    ],
  })
  const customer = (displayName: string) => contacts(shop).first({ displayName })!.id
  // Due three days ago and still open in part: of 12_000 ordered, 8_000 are produced and 5_000
  // dispatched below. That leaves 4_000 to make and 3_000 made but not sent.
  const order = createOrder(shop, {
    ...NOTHING,
    contactId: customer('Hotel Sagar'),
    productId: cupboard,
    quantity: 12_000,
    dueOn: daysAgo(3),
    customerRef: 'PO-118',
  })
  postProduction(shop, {
    batchNo: null,
    notes: null,
    productId: cupboard,
    quantity: 8_000,
    producedOn: daysAgo(4),
    workOrderId: order.id,
  })
  addCost(shop, order.id, { kind: 'LABOUR', description: 'Welding', amountPaise: 4_800_00 })
  dispatchOrder(shop, order.id, { ...NOTHING, quantity: 5_000 })
  // Due in twelve days, with nothing produced against it yet.
  createOrder(shop, {
    ...NOTHING,
    contactId: customer('Anil Thakkar'),
    productId: itemNamed('Office chair'),
    quantity: 40_000,
    dueOn: indiaDay(shop.db.now() + 12 * DAY_MS),
  })

  const plating = contacts(shop).add({
    type: 'VENDOR',
    displayName: 'Shree Chrome Plating',
    gstin: '24AAGCS7654K1ZO',
    phone: '9825011223',
    isActive: true,
  })
  const powder = contacts(shop).add({
    type: 'VENDOR',
    displayName: 'Ramesh Powder Coating',
    isActive: true,
  })
  sendGoods(shop, {
    ...NOTHING,
    direction: 'OUT',
    contactId: plating.id,
    goodsKind: 'INPUTS',
    process: 'Chrome plating',
    sentOn: daysAgo(338),
    lines: [
      {
        description: 'Chair frames',
        hsn: '9401',
        unit: 'PCS',
        quantity: 120_000,
        valuePaise: 42_000_00,
      },
    ],
  })
  const coated = sendGoods(shop, {
    ...NOTHING,
    direction: 'OUT',
    contactId: powder.id,
    goodsKind: 'INPUTS',
    process: 'Powder coating',
    sentOn: daysAgo(20),
    lines: [
      {
        description: 'Cupboard doors',
        hsn: '9403',
        unit: 'PCS',
        quantity: 60_000,
        valuePaise: 31_500_00,
      },
    ],
  })
  // Uses the line id that sendGoods returned. Of 60_000 sent, 36_000 come back, so 24_000 stay
  // with the coater.
  addEntry(shop, coated.id, {
    lineId: coated.lines[0]!.id,
    kind: 'RETURNED',
    quantity: 36_000,
    returnedOn: daysAgo(6),
  })
}
