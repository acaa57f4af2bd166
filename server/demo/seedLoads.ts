/*
 * Creates two demo loads for a shop that has both the tiles and the chemicals trade section. It
 * finds a customer and a broker among the contacts, adds one item for each load, and creates the
 * loads with the ids of those items. Only the tile load is dispatched. Quantities are in
 * thousandths of the item's unit and rates are in paise.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { businessOf } from '../core/business/business'
import { createLoad, dispatchLoad } from '../core/loads/loads'
import { contacts } from '../core/parties/parties'
import { products } from '../core/items/items'
import type { Shop } from '../frame/shop'
import { addItem } from './stockShelves'

/**
 * Spread first into a load, so the fields that a load does name, such as brokerContactId for the
 * tiles, replace these nulls.
 */
const NOTHING = {
  ewayBillNumber: null,
  brokerContactId: null,
  driverName: null,
  certificateNo: null,
  safetySheetRef: null,
  hazardNote: null,
  notes: null,
}

const PLAIN = {
  shade: null,
  calibre: null,
  grade: null,
  batchNo: null,
  packSize: null,
}

/** A truck of tiles that left through a broker, and drums that still stand at the gate. */
export function seedLoads(shop: Shop): void {
  const { tradeSections } = businessOf(shop)
  if (!tradeSections.includes('tiles') || !tradeSections.includes('chemicals')) return
  const today = indiaDay(shop.db.now())
  const all = contacts(shop).list()
  const customer = all.find(({ type, stateCode }) => type === 'CUSTOMER' && stateCode)
  const broker = all.find(({ type }) => type === 'VENDOR')
  // Checked before the items are added, so a shop without a vendor, or without a customer that has
  // a state code, gets no items either.
  if (!customer || !broker) return
  // Call it only after addItem, since a name that is not found throws at .id.
  const idOf = (name: string) => products(shop).first({ name })!.id
  const tile = 'Floor tile 600 × 600'
  addItem(shop, {
    name: tile,
    hsnCode: '6907',
    unit: 'SQM',
    defaultGstRateBps: 1800,
    purchasePricePaise: 260_00,
    sellingPricePaise: 410_00,
  })
  const acid = 'Acetic acid'
  addItem(shop, {
    name: acid,
    hsnCode: '2915',
    unit: 'KGS',
    defaultGstRateBps: 1800,
    purchasePricePaise: 48_00,
    sellingPricePaise: 66_00,
  })
  // 43_200 is 43.2 square metres, or 1.44 in each of the 30 cartons.
  const tiles = createLoad(shop, {
    ...NOTHING,
    kind: 'TILES',
    contactId: customer.id,
    loadedOn: addDays(today, -1) ?? today,
    brokerContactId: broker.id,
    brokerBps: 150,
    truckNo: 'GJ36T4410',
    driverName: 'Salim',
    lines: [
      {
        ...PLAIN,
        productId: idOf(tile),
        quantity: 43_200,
        ratePaise: 395_00,
        shade: 'V12',
        calibre: '8',
        packKind: 'CARTON',
        packCount: 30,
        palletCount: 1,
      },
    ],
  })
  dispatchLoad(shop, tiles.id)
  // 60_000 is 60 kg, which matches two drums of 30 kg.
  createLoad(shop, {
    ...NOTHING,
    kind: 'CHEMICALS',
    contactId: customer.id,
    loadedOn: today,
    truckNo: 'GJ06AX9021',
    certificateNo: 'TC-2281',
    hazardNote: 'Class 8, UN 2789, keep upright, gloves and goggles',
    lines: [
      {
        ...PLAIN,
        productId: idOf(acid),
        quantity: 60_000,
        ratePaise: 64_00,
        packKind: 'DRUM',
        packCount: 2,
        packSize: '30 kg drum',
      },
    ],
  })
}
