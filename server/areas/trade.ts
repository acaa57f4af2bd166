/*
 * Answers the requests about eye tests and school kits, each handler wrapped in the right it
 * needs. An eye test is stored under a customer without a bill, and a later request ties it to one
 * of that customer's bills. Reading goes through sentVisit and sentKit, which look up bills,
 * products and stock afresh, while writing hands back what the store returns. Kits pass through
 * kitOf before they are added or replaced.
 */
import { z } from 'zod'
import { bills } from '../core/bills/bills'
import { eyeVisits, type EyeVisit } from '../core/parties/eyeVisits'
import { products } from '../core/items/items'
import { contacts } from '../core/parties/parties'
import { type SchoolKit, schoolKits } from '../core/items/schoolKits'
import { isStillThere } from '../core/stock/leftOnShelf'
import { area } from '../frame/area'
import { may } from '../frame/rights'
import { day, paise, quantity, text } from '../frame/input'
import { refuse } from '../frame/refusal'
import type { Saved } from '../frame/records'
import type { Shop } from '../frame/shop'
import { seedTrade } from '../demo/seedTrade'

/**
 * The keys of rx must be "rx" and at least one more word character, so "rx" alone is refused. An
 * empty rx is refused as well.
 */
const newVisit = z.object({
  visitedOn: day,
  testedBy: text(60).nullish(),
  rx: z
    .record(z.string().regex(/^rx\w+$/), z.union([z.string(), z.number()]))
    .refine((rx) => Object.keys(rx).length > 0, 'Write the prescription first.'),
})

const kitInput = z.object({
  name: text(120),
  classLabel: text(40).nullish(),
  kitPricePaise: paise.nullish(),
  lines: z.array(z.object({ productId: z.string(), quantity })).min(1, 'A kit needs an item.'),
})

export const answers = area({
  answers: {
    'GET /optical/visits/customer/{id}': may('contacts.read', ({ shop, params }) => ({
      items: eyeVisits(shop)
        .list({ where: { customerId: params.id }, newestFirst: true })
        .map((visit) => sentVisit(shop, visit)),
    })),

    'GET /optical/visits/invoice/{id}': may('billing.read', ({ shop, params }) => {
      // The search uses the stored link, so the number of a cancelled bill still finds its visit,
      // though sentVisit then shows no bill on it. With no visit found, sentVisit is not called.
      const visit = eyeVisits(shop).first({ invoiceId: params.id })
      return { visit: visit && sentVisit(shop, visit) }
    }),

    'POST /optical/visits/customer/{id}': may('billing.write', ({ shop, params, body, log }) => {
      log({ type: 'EYE_TEST_CREATED', summary: 'wrote down an eye test' })
      const { id: customerId } = contacts(shop).get(params.id)
      // The default covers a testedBy that was left out, so that it is stored as null and not as
      // undefined.
      const { testedBy = null, ...visit } = body(newVisit)
      return eyeVisits(shop).add({ ...visit, testedBy, customerId, invoiceId: null })
    }),

    'PUT /optical/visits/{id}/invoice': may('billing.write', ({ shop, params, body, log }) => {
      log({ type: 'EYE_TEST_BILLED', summary: 'put an eye test on a bill' })
      // The field must be sent: null takes the visit off its bill, while a body without invoiceId
      // is refused.
      const { invoiceId } = body(z.object({ invoiceId: z.string().nullable() }))
      const visit = eyeVisits(shop).get(params.id)
      // With null there is no bill to compare, so the check is passed over. Otherwise the bill has
      // to belong to the customer of the visit before the link is changed.
      if (invoiceId && bills(shop).get(invoiceId).contactId !== visit.customerId) {
        refuse(422, 'OTHER_CUSTOMER', 'That bill is another customer’s.')
      }
      return eyeVisits(shop).change(visit.id, { invoiceId })
    }),

    'DELETE /optical/visits/{id}': may('billing.write', ({ shop, params }) =>
      eyeVisits(shop).remove(params.id),
    ),

    'GET /stationery/kits': may('catalog.read', ({ shop }) => ({
      items: schoolKits(shop)
        .list()
        .map((kit) => sentKit(shop, kit)),
    })),

    'POST /stationery/kits': may('catalog.write', ({ shop, body }) =>
      schoolKits(shop).add(kitOf(shop, body(kitInput))),
    ),
    'PUT /stationery/kits/{id}': may('catalog.write', ({ shop, params, body }) =>
      schoolKits(shop).replace(params.id, kitOf(shop, body(kitInput))),
    ),
    'DELETE /stationery/kits/{id}': may('catalog.write', ({ shop, params }) =>
      schoolKits(shop).remove(params.id),
    ),
  },

  deeds: {
    'wrote down an eye test': [
      'POST /optical/visits/customer/{id}',
      'PUT /optical/visits/{id}/invoice',
      'DELETE /optical/visits/{id}',
    ],
    'changed a school kit': [
      'POST /stationery/kits',
      'PUT /stationery/kits/{id}',
      'DELETE /stationery/kits/{id}',
    ],
  },

  seed: seedTrade,
})

/**
 * Adds the number of the bill to a visit. A bill that is cancelled or not found gives null for
 * both fields in the answer only; the stored link stays as it was.
 */
function sentVisit(shop: Shop, visit: Saved<EyeVisit>) {
  const bill = visit.invoiceId ? bills(shop).find(visit.invoiceId) : null
  // The bill that is made in place of a cancelled one came from the same test.
  const standing = bill?.status === 'CANCELLED' ? null : bill
  // The two fields come after the spread so that they win over the stored invoiceId.
  return {
    ...visit,
    invoiceId: standing?.id ?? null,
    invoiceNumber: standing?.invoiceNumber ?? null,
  }
}

function kitOf(
  shop: Shop,
  { classLabel = null, kitPricePaise, ...kit }: z.output<typeof kitInput>,
) {
  // The products themselves are not used here. The lookup runs before anything is stored, so if it
  // throws, no kit is written.
  for (const { productId } of kit.lines) products(shop).get(productId)
  // A price of 0 ends as null, just like one that was left out; 45000 stays 45000.
  return { ...kit, classLabel, kitPricePaise: kitPricePaise || null }
}

function sentKit(shop: Shop, kit: Saved<SchoolKit>) {
  // Made once for the kit, then asked about each of its lines.
  const isThere = isStillThere(shop)
  const lines = kit.lines.map((line) => {
    // A kit may outlive its products: where none is found, the line stays, with a null name and
    // available false, and isThere is not asked.
    const item = products(shop).find(line.productId)
    return {
      ...line,
      name: item?.name ?? null,
      available: item?.isActive === true && isThere(item),
    }
  })
  return { ...kit, lines }
}
