/*
 * Answers the laundry desk's HTTP routes: rate list, quotes, bags, bills and slips. Bodies are
 * checked against the zod schemas, and the work goes on to the core laundry modules, with the
 * right that a route needs named beside it. Bags leave through sentBag whether they were read,
 * taken in or moved. The listing filters the bags, cuts a page and works out what is to be paid
 * for the bags on it.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { languageOf } from '#/i18n/languageOf'
import { isListed, MOST_PIECES } from '#/desks/laundry/rules/bag'
import { onDraft } from '../../core/deskBills/onDraft'
import { pickedToBill } from '../../core/deskBills/pickedToBill'
import {
  bagBills,
  bags,
  moveBag,
  quoteOf,
  saveSettings,
  sentBag,
  settingsOf,
  takeIn,
  toPayOfBags,
} from '../../core/laundry/bags'
import { laundrySlip } from '../../core/laundry/slip'
import { phonesFor } from '../../core/parties/phones'
import { seedLaundry } from '../../demo/seedLaundry'
import { area } from '../../frame/area'
import { bps, paise, text } from '../../frame/input'
import { found, pageOf } from '../../frame/pages'
import { evenLater, evenLaterTold, may } from '../../frame/rights'

/**
 * Rate list, surcharge and handling fee are sent together, none of them optional. The surcharge is
 * in hundredths of a percent, so 3500 is 35 %.
 */
const settings = z.object({
  rates: z.array(z.object({ name: text(60), ratePaise: paise })).max(500),
  expressBps: bps,
  handlingFeePaise: paise,
})

/**
 * Shared by quotes and new bags, so both accept the same lines. The rate may be left out for an
 * item on the rate list; with no price in either place a bag is refused as NO_PRICE.
 */
const lines = z
  .array(
    z.object({
      item: text(60),
      quantity: z.int().min(1).max(MOST_PIECES),
      ratePaise: paise.optional(),
    }),
  )
  .min(1)
  .max(200)

const quote = z.object({ express: z.boolean(), handling: z.boolean(), lines })

/**
 * A walk-in has a name but needs no contact. Unlike a quote, which has a single handling flag, a
 * bag says separately whether it is fetched and brought.
 */
const newBag = z.object({
  tagNo: text(20),
  contactId: text(100).optional(),
  customerName: text(200),
  customerPhone: text(20).optional(),
  express: z.boolean(),
  pickup: z.boolean(),
  delivery: z.boolean(),
  address: text(300).optional(),
  notes: text(200).optional(),
  lines,
})

/**
 * These are the statuses that can be asked for, so no request can put a bag back to newly taken
 * in.
 */
const status = z.object({ status: z.enum(['READY', 'DELIVERED', 'CANCELLED']) })

export const answers = area({
  answers: {
    'GET /laundry/settings': may('billing.read', ({ shop }) => settingsOf(shop)),
    'PUT /laundry/settings': evenLaterTold('catalog.write', ({ shop, body, header }) =>
      saveSettings(shop, body(settings), header('X-Base-Version')),
    ),
    'POST /laundry/quote': may('billing.read', ({ shop, body }) => quoteOf(shop, body(quote))),

    'GET /laundry/tickets': may('billing.read', ({ shop, query }) => {
      const phone = phonesFor(shop.whole, query.search)
      // The day in India, which isListed needs because an unbilled bag drops out of the list some
      // weeks after it went out.
      const today = indiaDay(shop.madeAt())
      // Looked up just for the unbilled list, where a bag on a draft is marked so that it still
      // counts as unbilled.
      const drafts = query.status === 'unbilled' ? onDraft(shop, 'laundryBag') : null
      const page = pageOf(
        query,
        bags(shop)
          .list({ newestFirst: true })
          .filter(
            (bag) =>
              isListed(
                { ...bag, ...(drafts?.has(bag.id) && { isDraft: true }) },
                query.status,
                today,
              ) &&
              found(
                query.search,
                bag.number,
                bag.tagNo,
                bag.customerName,
                bag.customerPhone ?? phone(bag.contactId),
              ),
          ),
      )
      // Worked out once and shared by the bags of the page, as what one bag leaves to pay depends
      // on the customer's others. The routes for a single bag call sentBag without it.
      const toPay = toPayOfBags(shop)
      return { ...page, items: page.items.map((bag) => sentBag(shop, bag, toPay)) }
    }),
    'GET /laundry/tickets/{id}': may('billing.read', ({ shop, params }) =>
      sentBag(shop, bags(shop).get(params.id)),
    ),
    'POST /laundry/tickets': evenLater('billing.write', ({ shop, body }) =>
      sentBag(shop, takeIn(shop, body(newBag))),
    ),
    'POST /laundry/tickets/{id}/status': evenLater('billing.write', ({ shop, params, body }) =>
      sentBag(shop, moveBag(shop, params.id, body(status).status)),
    ),
    'POST /laundry/bill': may('billing.write', ({ shop, body }) => {
      // Whatever was sent besides the ids, such as the contact to bill, goes on to the bill as it
      // was asked.
      const { ids, ...asked } = body(pickedToBill)
      return { invoiceId: bagBills.make(shop, ids, asked).id }
    }),
    'GET /laundry/tickets/{id}/slip': may(
      'billing.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, params }, language) => laundrySlip(shop, params.id, language),
    ),
  },

  nameables: { bill: (shop) => bagBills.waiting(shop) },

  deeds: {
    'changed the laundry’s rate list': ['PUT /laundry/settings'],
    'took a laundry bag in': ['POST /laundry/tickets'],
    'moved a laundry bag': ['POST /laundry/tickets/{id}/status'],
    'made a bill for laundry bags': ['POST /laundry/bill'],
  },

  seed: seedLaundry,
})
