/*
 * Adds what sets certain trades apart, chosen by the shop's industry: expiry dates, variants,
 * batches, serial numbers, parts, a school kit or an eye test. Most of it changes products that
 * are on the shelves already, so stocking has to come first. Where stock must be tied to batches
 * or pieces, the plain opening stock is removed and entered again. Trades that are not listed are
 * left as they are.
 */
import { indiaDay } from '#/billing/indiaDay'
import { luhnOk } from '#/trade/rules/luhnOk'
import { businessOf } from '../core/business/business'
import { eyeVisits } from '../core/parties/eyeVisits'
import { openingStock } from '../core/figures/costs'
import { products } from '../core/items/items'
import { contacts } from '../core/parties/parties'
import { serials } from '../core/stock/pieces'
import { schoolKits } from '../core/items/schoolKits'
import { moveStock } from '../core/stock/stock'
import type { Shop } from '../frame/shop'
import { addItem, openedOn } from './stockShelves'

const DAY_MS = 86_400_000

/** What shows a trade's own side: sizes and colours, batches, numbered pieces, parts. */
export function seedTrade(shop: Shop): void {
  switch (businessOf(shop).industryType) {
    case 'kirana':
      return addBestBefore(shop)
    case 'garments':
      return addKurta(shop)
    case 'pharmacy':
      return addBatches(shop)
    case 'retail':
      addPhones(shop)
      addSchoolKit(shop)
      return addEyeTest(shop)
    case 'automobile':
      addParts(shop)
      return addMechanics(shop)
    default:
  }
}

/** Days that are left to what spoils; one pack should be off the shelf already. */
const SPOILS = [
  ['Curd 200 g', 4],
  ['Curd 400 g', -1],
  ['Paneer 200 g', 9],
] as const

/**
 * The products are found by exact name, and one that is missing is passed over. A negative number
 * of days gives a date in the past.
 */
function addBestBefore(shop: Shop): void {
  for (const [name, days] of SPOILS) {
    const item = products(shop).first({ name })
    const expiryOn = indiaDay(shop.db.now() + days * DAY_MS)
    if (item) products(shop).change(item.id, { tradeFields: { expiryOn } })
  }
}

const SIZES = ['S', 'M', 'L', 'XL', 'XXL']
const COLOURS = ['White', 'Maroon', 'Navy blue']

/** An article that is chosen by size and colour. */
function addKurta(shop: Shop): void {
  const kurta = {
    name: 'Cotton kurta',
    hsnCode: '6205',
    unit: 'PCS',
    defaultGstRateBps: 500,
    sellingPricePaise: 649_00,
    priceIncludesTax: true,
    articleNo: 'KU-104',
  }
  // The parent holds what the variants share; they point to it by id. Three colours in five sizes,
  // less the one left out, make 14.
  const { id: parentProductId } = products(shop).add({ ...kurta, isActive: true })
  for (const variantColour of COLOURS) {
    for (const variantSize of SIZES) {
      // Nothing is made in every size.
      if (variantColour === 'Navy blue' && variantSize === 'XXL') continue
      const name = `${kurta.name} ${variantSize} ${variantColour}`
      addItem(shop, { ...kurta, name, parentProductId, variantSize, variantColour })
    }
  }
}

/** Two batches of every medicine: one that goes first, and one that is fresh. */
function addBatches(shop: Shop): void {
  const dayIn = (days: number) => indiaDay(shop.db.now() + days * DAY_MS)
  for (const [at, medicine] of products(shop).list().entries()) {
    products(shop).change(medicine.id, { tracksBatches: true })
    // The opening stock has no batch, so it goes before the batches come in; otherwise those
    // pieces would be counted besides the 48 new ones.
    emptyShelf(shop, medicine.id)
    // The position keeps numbers and dates apart: the first medicine has B410 for 60 days, the
    // second B411 for 69.
    const batches = [
      { batchNo: `B${410 + at}`, expDate: dayIn(60 + at * 9) },
      { batchNo: `C${120 + at}`, expDate: dayIn(500 + at * 9) },
    ]
    for (const batch of batches) stockUp(shop, medicine.id, 24, batch)
  }
}

/**
 * Removes the product's whole stock history, not just its opening entry, so it belongs before any
 * other movement is added.
 */
const emptyShelf = (shop: Shop, id: string) =>
  shop.run('DELETE FROM stock_moves WHERE business_id = :business AND product_id = :id', { id })

/**
 * Stock is kept in thousandths: 24 pieces are 24000. The move is dated to the day the shop opened.
 */
const stockUp = (
  shop: Shop,
  productId: string,
  pieces: number,
  batch?: { batchNo: string; expDate: string },
) =>
  moveStock(
    shop,
    openingStock(shop, { productId, millis: pieces * 1000, movedOn: openedOn(shop), ...batch }),
  )

/**
 * Tries the ten possible last digits; by the Luhn rule exactly one of them fits 14 given digits.
 */
const imeiOf = (first14: string): string =>
  Array.from('0123456789', (digit) => first14 + digit).find(luhnOk) ?? ''

/**
 * Serves as both the stock count and the number of serials, so the two agree. It must not go above
 * 10, as the piece number fills a single digit of the IMEI.
 */
const PHONES_OF_A_KIND = 6

/** Phones are sold by their IMEI and have a warranty. */
function addPhones(shop: Shop): void {
  const phones = products(shop)
    .list()
    .filter(({ name }) => name.startsWith('Smartphone'))
  for (const [at, { id: productId }] of phones.entries()) {
    products(shop).change(productId, { tracksSerials: true, tradeFields: { warrantyMonths: 12 } })
    emptyShelf(shop, productId)
    stockUp(shop, productId, PHONES_OF_A_KIND)
    for (let piece = 0; piece < PHONES_OF_A_KIND; piece++) {
      // 7 + 1 + 5 + 1 digits make the 14 that are needed, which holds while there are at most ten
      // phone models. The second IMEI differs in the block before the piece number, so the two
      // never meet.
      const serialNo = imeiOf(`3569380${at}10420${piece}`)
      serials(shop).add({ productId, serialNo, imei2: imeiOf(`3569380${at}10421${piece}`) })
    }
  }
}

/** The vehicles that a part fits, by its HSN code. */
const FITS: Readonly<Record<string, readonly string[]>> = {
  '8708': ['maruti/swift@2018-', 'maruti/dzire@2017-', 'maruti/baleno'],
  '8714': ['hero/splendor-plus', 'hero/hf-deluxe', 'honda-2w/shine'],
  '4011': ['maruti/wagon-r', 'maruti/swift@-2017', 'tata/tiago'],
  '8507': ['*'],
}

function addParts(shop: Shop): void {
  for (const [at, { id, hsnCode }] of products(shop).list().entries()) {
    const warrantyMonths = hsnCode === '8507' ? 36 : null
    // A part whose HSN code is not in the table gets null, which is different from the entry with
    // a star.
    const fits = FITS[hsnCode ?? ''] ?? null
    products(shop).change(id, { autoPart: { partNo: `MP-${2210 + at * 7}`, warrantyMonths, fits } })
  }
}

/** They bring customers, and earn a commission on what those buy. */
function addMechanics(shop: Shop): void {
  for (const displayName of ['Yusuf Vohra', 'Dinesh Rana']) {
    const mechanic = contacts(shop).first({ displayName })
    if (mechanic) contacts(shop).change(mechanic.id, { tags: ['mechanic'] })
  }
}

/** The books of a school year, which a parent buys in one go. */
function addSchoolKit(shop: Shop): void {
  // Both HSN codes go into the kit, but the publisher is set on 4901 alone. In the kit, a 4820
  // item counts six times and the others once.
  const books = products(shop)
    .list()
    .filter(({ hsnCode }) => hsnCode === '4901' || hsnCode === '4820')
  for (const { id, hsnCode } of books) {
    if (hsnCode === '4901')
      products(shop).change(id, { tradeFields: { publisher: 'Charotar Prakashan' } })
  }
  schoolKits(shop).add({
    name: 'Class 5 books',
    classLabel: '5',
    kitPricePaise: 620_00,
    lines: books.map(({ id, hsnCode }) => ({
      productId: id,
      quantity: hsnCode === '4820' ? '6' : '1',
    })),
  })
}

/**
 * The visit lies 200 days back and has no invoice. Without this customer there is none.
 */
function addEyeTest(shop: Shop): void {
  const customer = contacts(shop).first({ displayName: 'Sunita Shah' })
  if (!customer) return
  eyeVisits(shop).add({
    customerId: customer.id,
    visitedOn: indiaDay(shop.db.now() - 200 * DAY_MS),
    testedBy: 'Dr. Rohan Vyas',
    rx: { rxRightSph: '-1.25', rxLeftSph: '-1.50' },
    invoiceId: null,
  })
}
