/*
 * Answers requests on a shop's catalogue: products and services, with their lists, additions,
 * changes, deletions, restores and the pictures of products. A handler that adds or changes an
 * item parses the body with zod, splits off askCa so that the question is not stored with the
 * item, writes, and then puts the question under the id of the stored item. Products leave through
 * sentProduct, services as stored, except in the list, which adds their dated rates. Writes to
 * services run inside keepingScheme, and a forbidden exemption is refused before that.
 */
import { z } from 'zod'
import { taxedByLaw } from '#/billing/legalRate'
import { SAC_RE } from '#/billing/taxCodes'
import { moveToBin, takeFromBin } from '../../core/bin/move'
import { keepingScheme } from '../../core/business/creditScheme'
import { keepTerms } from '../../core/changes/formerTerms'
import { editProduct } from '../../core/items/editProduct'
import { productInput, products, services, stockedItems } from '../../core/items/items'
import { merged } from '../../core/merging/merged'
import { pictures } from '../../core/items/pictures'
import { sentProduct } from '../../core/items/sentProduct'
import { onHand } from '../../core/stock/stock'
import { canRunOut } from '../../core/stock/stockList'
import { rateOf } from '../../core/rates/rateBook'
import { datedRates, rateNotices } from '../../core/rates/rateChanges'
import { askAboutRate } from '../../core/rates/ratesAsked'
import { area } from '../../frame/area'
import { evenLater, evenLaterTold, may } from '../../frame/rights'
import { bps, paise, text } from '../../frame/input'
import { found, pageOf } from '../../frame/pages'
import { refuse } from '../../frame/refusal'

/**
 * Counted in characters of the whole data URL, not in bytes of the picture: base64 writes 3 bytes
 * as 4 characters, so that about 3,750,000 bytes fit.
 */
const LONGEST_PICTURE = 5_000_000

/** What the accountant is asked about the rate, at which the item stays meanwhile. */
const question = z.object({ reason: text(500), rateBps: bps.nullish() }).nullish()

export const answers = area({
  answers: {
    'GET /products': may('catalog.read', ({ shop, query }) => {
      const stock = query.stockView ? onHand(shop) : null
      const runsOut = canRunOut(shop)
      const notices = rateNotices(shop).list()
      return pageOf(
        query,
        // An article's stock is that of its sizes.
        (stock ? stockedItems(shop) : products(shop).list())
          .filter((item) => {
            // An item without an entry counts as 0 and so can be 'out'. When no stockView was
            // asked for, neither test on this number is reached.
            const left = stock?.get(item.id) ?? 0
            // A filter that was not asked for lets the item through. 'out' is exactly 0 and
            // 'negative' is below it, so an oversold item is in the second view and not in the
            // first.
            return (
              (!query.isActive || String(item.isActive) === query.isActive) &&
              (query.stockView !== 'out' || (left === 0 && runsOut(item))) &&
              (query.stockView !== 'negative' || (left < 0 && runsOut(item))) &&
              found(query.search, item.name, item.sku, item.barcode, item.hsnCode)
            )
          })
          .map((item) => sentProduct(shop, item, notices)),
      )
    }),

    'GET /products/{id}': may('catalog.read', ({ shop, params }) =>
      sentProduct(shop, products(shop).get(params.id)),
    ),

    'POST /products': evenLater('catalog.write', ({ shop, body }) => {
      const { askCa, ...sent } = body(productInput.extend({ askCa: question }))
      // Comes before the add: if the parent cannot be had, no item has been stored yet.
      if (sent.parentProductId) products(shop).get(sent.parentProductId)
      // A unit in the body replaces 'PCS'; isActive stands last, so that a new item is active
      // whatever was sent.
      const item = products(shop).add({ unit: 'PCS', ...sent, isActive: true })
      if (askCa) askAboutRate(shop, { productId: item.id, ...askCa })
      return sentProduct(shop, item)
    }),

    'PATCH /products/{id}': evenLaterTold('catalog.write', ({ shop, params, body, header }) => {
      const { askCa, ...changes } = body(productInput.partial().extend({ askCa: question }))
      const item = editProduct(shop, { id: params.id, changes, base: header('X-Base-Version') })
      if (askCa) askAboutRate(shop, { productId: item.id, ...askCa })
      return sentProduct(shop, item)
    }),

    // Deleted items stay for the bills that name them, so that both of these can be repeated.
    'DELETE /products/{id}': evenLaterTold('catalog.write', ({ shop, params }) => {
      moveToBin(shop, 'products', params.id)
      return sentProduct(shop, products(shop).get(params.id))
    }),
    'POST /products/{id}/restore': evenLater('catalog.write', ({ shop, params }) => {
      takeFromBin(shop, 'products', params.id)
      return sentProduct(shop, products(shop).get(params.id))
    }),

    'PUT /products/{id}/image': evenLater('catalog.write', ({ shop, params, body }) => {
      products(shop).get(params.id)
      const { imageDataUrl } = body(z.object({ imageDataUrl: z.string().nullable() }))
      if (imageDataUrl === null) return pictures(shop).remove(params.id)
      // Goes by the declared type and the base64 alphabet. No branch leads round the put below, so
      // the code counts on refuse not returning.
      if (!/^data:image\/(png|jpeg|webp);base64,[A-Za-z0-9+/=]+$/.test(imageDataUrl)) {
        refuse(422, 'NOT_A_PICTURE', 'That file is not a picture the shop can use.')
      }
      if (imageDataUrl.length > LONGEST_PICTURE) {
        refuse(413, 'TOO_LARGE', 'That picture is too large. Choose a smaller one.')
      }
      // A phone may not have heard that the item was merged: the kept one keeps a picture of its own.
      const keptId = merged(shop).find(params.id)?.keptId
      // Nothing is stored then, and the sender gets no error. A kept item without a picture takes
      // this one under its own id.
      if (keptId && pictures(shop).find(keptId)) return
      pictures(shop).put(keptId ?? params.id, { imageDataUrl }, { imageDataUrl })
    }),

    'GET /service-items': may('catalog.read', ({ shop, query }) => {
      const notices = rateNotices(shop).list()
      const asked = services(shop)
        .list()
        .filter(
          ({ isActive, name, sku, sacCode }) =>
            (!query.isActive || String(isActive) === query.isActive) &&
            found(query.search, name, sku, sacCode),
        )
      const sent = asked.map((service) => ({
        ...service,
        gstRateChanges: datedRates(shop, service, notices),
      }))
      return pageOf(query, sent)
    }),

    'POST /service-items': may('catalog.write', ({ shop, body }) => {
      const { askCa, ...sent } = body(serviceInput)
      checkExempt(sent)
      // checkExempt has run by now, so a refusal leaves nothing written. NEW_SERVICE is spread
      // first, so that what was sent replaces its defaults.
      const service = keepingScheme(shop, () =>
        services(shop).add({ ...NEW_SERVICE, ...withLegalRate(sent), isActive: true }),
      )
      if (askCa) askAboutRate(shop, { serviceItemId: service.id, ...askCa })
      return service
    }),

    'PATCH /service-items/{id}': may('catalog.write', ({ shop, params, body }) => {
      const { askCa, ...changes } = body(serviceInput.partial())
      const before = services(shop).get(params.id)
      // Either field alone can make a pair that is refused: a new code for a service already
      // exempt comes without isGstExempt, so the stored fields fill in what was not sent. A change
      // of price alone is not held up by this.
      const isNews = changes.isGstExempt !== undefined || changes.sacCode !== undefined
      if (isNews) checkExempt({ ...before, ...changes })
      const service = keepingScheme(shop, () => services(shop).change(params.id, changes))
      keepTerms(shop, before, service, ['sellingPricePaise'])
      if (askCa) askAboutRate(shop, { serviceItemId: service.id, ...askCa })
      return service
    }),

    // Bills that were made keep a service that is offered no longer.
    'DELETE /service-items/{id}': may('catalog.write', ({ shop, params }) => {
      keepingScheme(shop, () => moveToBin(shop, 'service_items', params.id))
      return services(shop).get(params.id)
    }),
    'POST /service-items/{id}/restore': may('catalog.write', ({ shop, params }) => {
      keepingScheme(shop, () => takeFromBin(shop, 'service_items', params.id))
      return services(shop).get(params.id)
    }),
  },

  deeds: {
    'brought an item back': ['POST /products/{id}/restore', 'POST /service-items/{id}/restore'],
    'changed the picture of an item': ['PUT /products/{id}/image'],
    'added a service': ['POST /service-items'],
    'changed a service': ['PATCH /service-items/{id}'],
    'deleted a service': ['DELETE /service-items/{id}'],
  },
})

/**
 * A PATCH takes the same fields through partial(), which makes the name optional too. sacCode and
 * isGstExempt may be left out but not sent as null; the nullish ones may be either.
 */
const serviceInput = z.object({
  name: text(200),
  sacCode: z.string().regex(SAC_RE, 'A SAC has 4 or 6 digits.').optional(),
  sellingPricePaise: paise.nullish(),
  defaultGstRateBps: bps.nullish(),
  isGstExempt: z.boolean().optional(),
  gstVariant: z.string().nullish(),
  sku: z.string().nullish(),
  unit: z.string().nullish(),
  description: text().nullish(),
  askCa: question,
})

type SentService = Omit<z.output<typeof serviceInput>, 'askCa'>

const NEW_SERVICE = { sku: null, unit: null, sellingPricePaise: null, isGstExempt: false }

/** A phone that could not ask for the rate of a code does not know that nothing under it is exempt. */
function checkExempt({ sacCode = '', isGstExempt }: Partial<SentService>): void {
  // A service that is not exempt skips the lookup and passes. Basis points over 100 give per cent:
  // 1800 reads as 18% in the refusal.
  const lawBps = isGstExempt ? taxedByLaw(rateOf(sacCode, 'SAC')) : null
  if (lawBps === null) return
  const law = `SAC ${sacCode} is ${lawBps / 100}% by law, so it cannot be exempt.`
  refuse(422, 'TAXED_BY_LAW', law)
}

/** A service that names no rate of its own has that of its code. */
function withLegalRate(sent: SentService) {
  const { sacCode = '', defaultGstRateBps } = sent
  const legal = rateOf(sacCode, 'SAC')?.rateBps ?? null
  // A rate of 0 that was sent stands, as ?? replaces null and undefined alone. With 1800 under the
  // code, 0 stays 0 and null becomes 1800; a code without a rate leaves null.
  return { ...sent, sacCode, defaultGstRateBps: defaultGstRateBps ?? legal }
}
