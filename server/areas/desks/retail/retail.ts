/*
 * Answers the routes for schemes, coupons, loyalty settings and points, and substitutes for a
 * medicine, and fills a demo shop with samples of them. A body is parsed by one of the zod inputs
 * first; for coupons and schemes, couponOf or schemeOf then checks what needs the shop's own
 * records, and the result goes on to the core modules that store it. The routes that write are for
 * owner and admin, while those that read ask for a right, save the loyalty settings, which every
 * member may see. Reading coupons and points goes through shop.whole, but writing them goes
 * through shop itself.
 */
import { z } from 'zod'
import { businessOf } from '#server/core/business/business'
import { products } from '#server/core/items/items'
import { loyaltyOf, pointsOf, saveLoyalty } from '#server/core/prices/loyalty'
import { daysAsked } from '#server/core/figures/periods'
import {
  changeCoupon,
  checkCoupon,
  coupons,
  deleteCoupon,
  deleteScheme,
  schemes,
  schemesNow,
  timesUsed,
} from '#server/core/prices/offers'
import { schemeReport } from '#server/core/prices/schemeReport'
import { contacts } from '#server/core/parties/parties'
import { doctors } from '#server/core/pharmacy/doctors'
import { saltKey, saltOf } from '#server/core/pharmacy/medicines'
import { onHand, signedQuantity } from '#server/core/stock/stock'
import { seedOfferSale } from '#server/demo/seedGarments'
import { seedPharmacy } from '#server/demo/seedPharmacy'
import * as garments from '#server/core/reports/trade/garments'
import { tradeReports } from '#server/core/reports/trade/tradeReports'
import { area } from '#server/frame/area'
import { everyMember, may, only } from '#server/frame/rights'
import { bps, paise, quantity, text } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import type { Shop } from '#server/frame/shop'

/**
 * An ISO date and time that names its zone: 2027-03-08T12:00:00+05:30 passes, and the same text
 * without the offset is refused.
 */
const moment = z.iso.datetime({ offset: true })

/**
 * The refinement looks at the value that belongs to the kind, and at whether it is truthy. So FLAT
 * with just a valueBps is refused, and so is a FLAT of 0 paise. A code in small letters fails the
 * pattern; it is not raised to capitals.
 */
const couponInput = z
  .object({
    code: z.string().regex(/^[A-Z0-9_-]{3,32}$/, 'A code has 3 to 32 letters or digits.'),
    kind: z.enum(['FLAT', 'PERCENT']),
    valuePaise: paise.nullish(),
    valueBps: bps.nullish(),
    maxDiscountPaise: paise.nullish(),
    minBillPaise: paise.default(0),
    usageLimit: z.int().min(1).nullish(),
    validFrom: moment.nullish(),
    validTo: moment.nullish(),
    contactId: z.string().nullish(),
    isActive: z.boolean().default(true),
  })
  .refine(({ kind, valuePaise, valueBps }) => (kind === 'FLAT' ? valuePaise : valueBps), {
    error: 'A coupon takes something off.',
  })

/**
 * Both freeQty and bundlePricePaise may be left out, since a scheme needs one or the other by its
 * kind: in SCHEMES below BUY_X_GET_Y comes with freeQty and BUY_N_AT_PRICE with bundlePricePaise.
 */
const schemeInput = z.object({
  name: text(200),
  kind: z.enum(['BUY_X_GET_Y', 'BUY_N_AT_PRICE']),
  productId: z.string(),
  buyQty: quantity,
  freeQty: quantity.nullish(),
  bundlePricePaise: paise.nullish(),
  isActive: z.boolean().default(true),
  validFrom: moment.nullish(),
  validTo: moment.nullish(),
})

/**
 * No field has a default, so a change sends the whole settings. Even expiryDays has to be there:
 * null is accepted for it, but leaving it out is not.
 */
const loyaltyInput = z.object({
  enabled: z.boolean(),
  earnPoints: z.int().min(1),
  earnPerPaise: z.int().min(1),
  redeemValuePaise: z.int().min(1),
  minRedeemPoints: z.int().min(0),
  expiryDays: z.int().min(1).nullable(),
})

/** Two coupons of one code could not be told apart at the till. */
function couponOf(shop: Shop, coupon: z.output<typeof couponInput>, id?: string) {
  // When no coupon has the code, the lookup falls back to id and compares it with itself, which
  // passes. A new coupon has no id, so whatever is found refuses it; a changed one may find itself
  // and keep its code, but not find another.
  if ((coupons(shop).first({ code: coupon.code })?.id ?? id) !== id) {
    refuse(409, 'COUPON_THERE', `There is a coupon ${coupon.code} already.`)
  }
  const { contactId } = coupon
  // A coupon for everybody goes back as it came, so a missing usageLimit stays missing here and
  // does not become 1.
  if (!contactId) return coupon
  // One that was given to a person works once, unless somebody says otherwise.
  return {
    ...coupon,
    contactId: contacts(shop).get(contactId).id,
    usageLimit: coupon.usageLimit ?? 1,
  }
}

/**
 * The product is looked up for the sake of the lookup alone; its result is dropped and the scheme
 * comes back unchanged. The list of schemes later reads the product's name with no branch for a
 * product that is missing.
 */
function schemeOf(shop: Shop, scheme: z.output<typeof schemeInput>) {
  products(shop).get(scheme.productId)
  return scheme
}

/**
 * The trade reports are spread first, so a route written out here would win over a report with the
 * same key. In the coupon check, a basePaise that is absent or no number counts as 0, because NaN
 * || 0 is 0.
 */
export const answers = area({
  answers: {
    ...tradeReports(garments),

    'GET /offers/schemes': may('catalog.read', ({ shop }) => ({
      items: schemesNow(shop).map((scheme) => ({
        ...scheme,
        productName: products(shop).get(scheme.productId).name,
      })),
    })),
    'POST /offers/schemes': only(['owner', 'admin'], ({ shop, body }) =>
      schemes(shop).add(schemeOf(shop, body(schemeInput))),
    ),
    'PUT /offers/schemes/{id}': only(['owner', 'admin'], ({ shop, params, body }) =>
      schemes(shop).replace(params.id, schemeOf(shop, body(schemeInput))),
    ),
    'DELETE /offers/schemes/{id}': only(['owner', 'admin'], ({ shop, params }) =>
      deleteScheme(shop, params.id),
    ),
    'GET /offers/schemes/report': may('reports.read', ({ shop, query }) => ({
      items: schemeReport(shop, daysAsked(query, shop.db.now())),
    })),

    'GET /offers/coupons': may('billing.read', ({ shop: { whole } }) => ({
      items: coupons(whole)
        .list({ newestFirst: true })
        .map((coupon) => ({
          ...coupon,
          contactName: coupon.contactId ? contacts(whole).get(coupon.contactId).displayName : null,
          used: timesUsed(whole, coupon.code),
        })),
    })),
    'POST /offers/coupons': only(['owner', 'admin'], ({ shop, body }) =>
      coupons(shop).add(couponOf(shop, body(couponInput))),
    ),
    'PUT /offers/coupons/{id}': only(['owner', 'admin'], ({ shop, params, body }) =>
      changeCoupon(shop, params.id, couponOf(shop, body(couponInput), params.id)),
    ),
    'DELETE /offers/coupons/{id}': only(['owner', 'admin'], ({ shop, params }) => {
      // The braces keep whatever deleteCoupon returns out of the answer, whereas the scheme's
      // route passes on what deleteScheme gives.
      deleteCoupon(shop, params.id)
    }),
    'GET /offers/coupons/check': may('billing.read', ({ shop, query }) =>
      checkCoupon(shop.whole, {
        code: query.code ?? '',
        basePaise: Number(query.basePaise) || 0,
        contactId: query.contactId,
      }),
    ),

    'GET /loyalty/settings': everyMember(({ shop }) => loyaltyOf(shop)),
    'PUT /loyalty/settings': only(['owner', 'admin'], ({ shop, body }) =>
      saveLoyalty(shop, body(loyaltyInput)),
    ),
    'GET /loyalty/customers/{id}': may('contacts.read', ({ shop, params }) =>
      pointsOf(shop.whole, contacts(shop).get(params.id).id),
    ),

    'GET /pharmacy/substitutes/{id}': may('catalog.read', ({ shop, params }) => {
      const asked = products(shop).get(params.id)
      const salt = saltOf(asked)
      // Without a salt there is nothing to compare by, and the answer is an empty list, not a
      // refusal.
      if (!salt) return { salt: null, items: [] }
      const stock = onHand(shop)
      // With 50.00 asked and 42.00 for another, the difference is -8.00, so a negative one means
      // cheaper. If either price is unknown the difference is null, not 0.
      const price = asked.sellingPricePaise ?? null
      return {
        salt,
        items: products(shop)
          .list({ where: { isActive: true } })
          .filter((item) => {
            // Both sides go through saltKey, so items are matched by key, while the answer carries
            // the salt as saltOf gave it.
            const isSame = saltKey(saltOf(item) ?? '') === saltKey(salt)
            // An item with no stock entry counts as 0 and drops out, as does one whose stock is
            // below zero.
            return item.id !== asked.id && isSame && (stock.get(item.id) ?? 0) > 0
          })
          .map(({ id, name, sellingPricePaise = null }) => ({
            id,
            name,
            sellingPricePaise,
            quantityOnHand: signedQuantity(stock.get(id) ?? 0),
            priceDifferencePaise:
              price === null || sellingPricePaise === null ? null : sellingPricePaise - price,
          })),
      }
    }),
  },

  deeds: {
    'changed the offers': [
      'POST /offers/schemes',
      'PUT /offers/schemes/{id}',
      'DELETE /offers/schemes/{id}',
      'POST /offers/coupons',
      'PUT /offers/coupons/{id}',
      'DELETE /offers/coupons/{id}',
      'PUT /loyalty/settings',
    ],
  },

  // Salts and schemes are hung on products by name, so the products have to be in the shop before
  // this runs.
  seed: (shop) => {
    // 1000 basis points are 10 percent, so the cap of ₹100 is reached at ₹1,000.
    coupons(shop).add({
      code: 'WELCOME10',
      kind: 'PERCENT',
      valueBps: 1000,
      maxDiscountPaise: 100_00,
      minBillPaise: 200_00,
      isActive: true,
    })
    for (const { id, name } of products(shop).list()) {
      // A medicine is found by how its name begins, so a strength may follow the salt. A scheme
      // below needs the whole name to match.
      const known = MEDICINES.find(([salt]) => name.startsWith(salt))
      if (known) products(shop).change(id, { saltComposition: known[0], drugSchedule: known[1] })
      const scheme = SCHEMES.find(({ of }) => of === name)
      if (scheme) schemes(shop).add({ ...scheme.terms, productId: id, isActive: true })
    }
    // Spreading the present settings first keeps them as they are and changes just the switch.
    saveLoyalty(shop, { ...loyaltyOf(shop), enabled: true })
    seedOfferSale(shop)
    for (const [name, regNo] of DOCTORS) {
      doctors(shop).add({ name, regNo, clinic: null, phone: null, commissionBps: null })
    }
    if (businessOf(shop).industryType === 'pharmacy') seedPharmacy(shop)
  },
})

/** What the demo's medicines hold, and the schedule of the Drugs Rules that each is in. */
const MEDICINES: readonly (readonly [salt: string, schedule: string | null])[] = [
  ['Paracetamol', null],
  ['Cetirizine', null],
  ['Amoxicillin', 'H'],
  ['Metformin', 'H'],
  ['Pantoprazole', 'H'],
  ['Alprazolam', 'H1'],
  ['Tramadol', 'NDPS'],
]

/** The demo's offers, by the item that they are for. */
const SCHEMES = [
  {
    of: 'Rolled oats 400 g',
    terms: { name: 'Buy 2, get 1 free', kind: 'BUY_X_GET_Y', buyQty: '2', freeQty: '1' },
  },
  {
    of: 'LED bulb 9 W',
    terms: { name: 'Buy 3, get 1 free', kind: 'BUY_X_GET_Y', buyQty: '3', freeQty: '1' },
  },
  {
    of: 'Round-neck T-shirt L',
    terms: { name: '3 for ₹1,099', kind: 'BUY_N_AT_PRICE', buyQty: '3', bundlePricePaise: 1099_00 },
  },
  {
    of: 'Umbrella 1 pc',
    terms: { name: '2 for ₹700', kind: 'BUY_N_AT_PRICE', buyQty: '2', bundlePricePaise: 700_00 },
  },
] as const

const DOCTORS = [
  ['Dr. Meera Kulkarni', 'G-41825'],
  ['Dr. Arvind Trivedi', 'G-20317'],
] as const
