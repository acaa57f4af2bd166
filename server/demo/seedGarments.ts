/*
 * Dresses a garment shop with item facts, payment terms, commission rates and a few past bills.
 * seedGarments does the main work, while seedOfferSale is separate because it needs an offer
 * already in force. Items are found by the beginning of their names and customers by their full
 * names. Most records that are not found only cause their own step to be skipped.
 */
import { createDraft, issueBill } from '../core/bills/bills'
import { businessOf } from '../core/business/business'
import { categories } from '../core/items/categories'
import { setRate } from '../core/commission/rates'
import { savePlan } from '../core/garments/termPlans'
import { SALESMEN } from '../core/garments/salesmen'
import { products } from '../core/items/items'
import { schemesNow } from '../core/prices/offers'
import { contacts } from '../core/parties/parties'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

/** Brand, season, whom it is for and article number, by the beginning of the item's name. */
const FACTS: Readonly<Record<string, readonly [string, string, string, string]>> = {
  'Cotton shirt': ['Sahyadri', 'Summer', 'Men', 'SH-210'],
  'Formal trousers': ['Sahyadri', 'All year', 'Men', 'TR-118'],
  'Round-neck T-shirt': ['Lehar', 'Summer', 'Men', 'TS-034'],
  'Silk saree': ['Anaya', 'Wedding', 'Women', 'SR-502'],
  'Cotton kurti': ['Anaya', 'Summer', 'Women', 'KU-104'],
}

/** Days ago, customer, item and how many of it. */
const SALES = [
  [8, 'Hetal Amin', 'Silk saree', '2'],
  [5, 'Pooja Bhatt', 'Cotton kurti', '3'],
  [1, 'Sunita Shah', 'Cotton shirt', '2'],
] as const

export function seedGarments(shop: Shop): void {
  if (businessOf(shop).industryType !== 'garments') return
  for (const { id, name } of products(shop).list()) {
    // The first key that begins the name wins, so a key that is the start of another would have to
    // stand after it.
    const known = Object.entries(FACTS).find(([item]) => name.startsWith(item))
    if (!known) continue
    const [brand, season, gender, articleNo] = known[1]
    products(shop).change(id, { brand, season, gender, articleNo })
  }
  const cloth = suiting(shop)
  // Done before seedPlans, which bills '40' of this cloth and means metres.
  if (cloth) products(shop).change(cloth.id, { unit: 'MTR', brand: 'Sahyadri' })
  seedPlans(shop)
  seedSalesmen(shop)
}

/** The cloth that is sold by the metre. */
const suiting = (shop: Shop) =>
  products(shop)
    .list()
    .find(({ name }) => name.startsWith('Cotton suiting'))

/** Three shirts at the price of their offer, so that its report has something to tell. */
export function seedOfferSale(shop: Shop): void {
  const customer = contacts(shop).first({ displayName: 'Kavita Nair' })
  // Takes just the first scheme in force; with none, no bill is made.
  const [offer] = schemesNow(shop)
  if (businessOf(shop).industryType !== 'garments' || !customer || !offer) return
  const price = products(shop).get(offer.productId).sellingPricePaise ?? 0
  // The discount brings the plain price down to the bundle price. With a quantity of 3 at 900_00
  // and a bundle at 2_000_00, it is 2_700_00 - 2_000_00 = 700_00.
  const discountPaise = Number(offer.buyQty) * price - (offer.bundlePricePaise ?? 0)
  const bill = createDraft(shop, {
    contactId: customer.id,
    invoiceDate: new Date(shop.db.now() - DAY_MS).toISOString(),
    lines: [
      {
        productId: offer.productId,
        quantity: offer.buyQty,
        schemeId: offer.id,
        priceIncludesTax: true,
        discountPaise,
      },
    ],
  })
  issueBill(shop, bill.id)
}

/**
 * Needs a member with the role 'sales' and the category 'Women'; if either is missing, neither the
 * rates nor the bills are made. The rates are set before the bills that carry the salesman's id.
 */
function seedSalesmen(shop: Shop): void {
  const salesman = shop.row<{ id: string }>(
    "SELECT user_id AS id FROM members WHERE business_id = :business AND role = 'sales'",
  )
  const women = categories(shop).first({ name: 'Women' })
  if (!salesman || !women) return
  // Basis points: 150 is 1.5% for the person, and 200 below is 2% for the category. On 1_000_00
  // that is 15_00 and 20_00.
  setRate(shop, SALESMEN, { personId: salesman.id, rateBps: 150 })
  setRate(shop, SALESMEN, { groupId: women.id, rateBps: 200 })
  const items = products(shop).list()
  for (const [daysAgo, displayName, item, quantity] of SALES) {
    const customer = contacts(shop).first({ displayName })
    const sold = items.find(({ name }) => name.startsWith(item))
    // Skips just this sale; the others are still billed.
    if (!customer || !sold) continue
    const bill = createDraft(shop, {
      contactId: customer.id,
      invoiceDate: new Date(shop.db.now() - daysAgo * DAY_MS).toISOString(),
      salespersonUserId: salesman.id,
      lines: [{ productId: sold.id, quantity, priceIncludesTax: true }],
    })
    issueBill(shop, bill.id)
  }
}

/** The usual terms, and one for a hotel that pays early. */
function seedPlans(shop: Shop): void {
  const hotel = contacts(shop).first({ displayName: 'Hotel Sagar' })
  // Saved before the check for the hotel, so the shop has a default plan even without that
  // customer.
  savePlan(shop, null, {
    name: 'Net 30',
    netDays: 30,
    earlyDays: null,
    earlyBps: 0,
    isDefault: true,
    contactIds: [],
  })
  if (!hotel) return
  // 200 basis points are 2%, so 10_000_00 paid within the 10 days would earn 200_00 off.
  savePlan(shop, null, {
    name: 'Net 45, 2% in 10',
    netDays: 45,
    earlyDays: 10,
    earlyBps: 200,
    isDefault: false,
    contactIds: [hotel.id],
  })
  const item = suiting(shop)
  if (!item) return
  // Billed after the plan is tied to the hotel, and dated three days back, so seven of the ten
  // early days are still left.
  const bill = createDraft(shop, {
    contactId: hotel.id,
    invoiceDate: new Date(shop.db.now() - 3 * DAY_MS).toISOString(),
    lines: [{ productId: item.id, quantity: '40', priceIncludesTax: true }],
  })
  issueBill(shop, bill.id)
}
