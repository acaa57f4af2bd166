/*
 * Checks what comes in over HTTP for the courier desk and passes it on to the courier core, which
 * does the work and keeps the records. A route names the right it needs, turns the body or query
 * into checked values, and calls a core function with the shop. Parcels go out through sentParcel;
 * where they are read from the store they first pass through withCash. Routes under evenLater and
 * evenLaterTold are declared apart from those under may, so a new route has to choose between
 * them.
 */
import { z } from 'zod'
import { languageOf } from '#/i18n/languageOf'
import { isListed, MOST_GRAMS } from '#/desks/transport/courier/rules/parcel'
import { FIRST_DAY, LAST_DAY } from '#server/core/books/voucher'
import {
  bookParcel,
  handedOn,
  handOn,
  moveParcel,
  parcelBills,
  parcels,
  quoteOf,
  report,
  saveSettings,
  sentParcel,
  settingsOf,
  withCash,
} from '#server/core/courier/parcels'
import { courierSlip } from '#server/core/courier/slip'
import { payMode } from '#server/core/fleet/advances'
import { onDraft } from '#server/core/deskBills/onDraft'
import { pickedToBill } from '#server/core/deskBills/pickedToBill'
import { seedCourier } from '#server/demo/seedCourier'
import { area } from '#server/frame/area'
import { bps, day, paise, readInput, text, wholeNumber } from '#server/frame/input'
import { found, pageOf } from '#server/frame/pages'
import { evenLater, evenLaterTold, may } from '#server/frame/rights'

/**
 * Weights are whole grams from 1 to MOST_GRAMS. The quote route uses the same two limits, so a
 * weight that can be quoted can also be booked.
 */
const grams = z.int().min(1).max(MOST_GRAMS)

/**
 * A zone needs at least one slab, but the chart may have no zones at all. The two extra-step
 * fields must be sent, as null where there is no such step. Neither the order of the slabs nor a
 * doubled zone name is checked by this shape.
 */
const settings = z.object({
  chart: z.object({
    zones: z
      .array(
        z.object({
          name: text(40),
          slabs: z
            .array(z.object({ upToGrams: grams, ratePaise: paise }))
            .min(1)
            .max(50),
          extraStepGrams: grams.nullable(),
          extraStepPaise: paise.nullable(),
        }),
      )
      .max(100),
  }),
  commissionBps: bps,
  codFeeBps: bps,
  codFeeMinPaise: paise,
})

/**
 * A pincode is six digits and does not begin with 0: 388001 passes, 038800 and 38800 do not. Sums
 * are in paise, and codPaise or freightPaise may be left out.
 */
const newParcel = z.object({
  consignorName: text(200),
  consignorContactId: text(100).optional(),
  consignorPhone: text(20).optional(),
  consigneeName: text(120),
  consigneePhone: text(20).optional(),
  consigneeAddress: text(300).optional(),
  consigneePincode: z
    .string()
    .regex(/^[1-9]\d{5}$/)
    .optional(),
  zone: text(40),
  weightGrams: grams,
  pieces: z.int().min(1).max(100_000),
  contents: text(120).optional(),
  partnerAwb: text(40).optional(),
  codPaise: paise.optional(),
  freightPaise: paise.optional(),
})

/**
 * CANCELLED and the others pass here whatever the parcel's present status is, since this shape
 * does not know the parcel.
 */
const move = z.object({
  status: z.enum(['IN_TRANSIT', 'DELIVERED', 'RETURNED', 'CANCELLED']),
  receiverName: text(120).optional(),
  reason: text(120).optional(),
  mode: payMode.optional(),
})

/**
 * Without a mode the cash counts as handed on in CASH, while a move without one reaches moveParcel
 * with mode undefined.
 */
const remittance = z.object({
  ids: z.array(z.string()).min(1).max(500),
  toName: text(120),
  reference: text(60).optional(),
  mode: payMode.default('CASH'),
})

export const answers = area({
  answers: {
    'GET /courier/settings': may('billing.read', ({ shop }) => settingsOf(shop)),
    'PUT /courier/settings': evenLaterTold('catalog.write', ({ shop, body, header }) =>
      saveSettings(shop, body(settings), header('X-Base-Version')),
    ),
    'GET /courier/quote': may('billing.read', ({ shop, query }) =>
      quoteOf(shop, {
        zone: query.zone ?? '',
        weightGrams: wholeNumber(query.weightGrams, 1, MOST_GRAMS),
        codPaise: wholeNumber(query.codPaise, 0, 2_000_000_000),
      }),
    ),

    'GET /courier/consignments': may('billing.read', ({ shop, query }) => {
      // For the unbilled list, a parcel that sits on a draft is tested as if it had no invoice.
      // That change is in the copy given to isListed; the parcel that is sent keeps its own
      // invoiceId. For other lists drafts is null and the spread adds nothing.
      const drafts = query.status === 'unbilled' ? onDraft(shop, 'courierParcel') : null
      const page = pageOf(
        query,
        parcels(shop)
          .list({ newestFirst: true })
          .map(withCash(shop))
          .filter(
            (parcel) =>
              isListed(
                {
                  ...parcel,
                  ...(drafts?.has(parcel.id) && { invoiceId: null }),
                  remittance: parcel.remittanceId ? { toName: '', remittedOn: '' } : null,
                },
                query.status,
              ) &&
              found(
                query.search,
                parcel.number,
                parcel.partnerAwb,
                parcel.consignorName,
                parcel.consignorPhone,
                parcel.consigneeName,
                parcel.consigneePhone,
                parcel.consigneePincode,
              ),
          ),
      )
      // sentParcel runs after paging, so it does its work for the parcels of one page and not for
      // the whole list.
      return { ...page, items: page.items.map((parcel) => sentParcel(shop, parcel)) }
    }),
    'GET /courier/consignments/{id}': may('billing.read', ({ shop, params }) =>
      sentParcel(shop, withCash(shop)(parcels(shop).get(params.id))),
    ),
    'POST /courier/consignments': evenLater('billing.write', ({ shop, body }) =>
      sentParcel(shop, bookParcel(shop, body(newParcel))),
    ),
    'POST /courier/consignments/{id}/status': evenLater('billing.write', ({ shop, params, body }) =>
      sentParcel(shop, moveParcel(shop, params.id, body(move))),
    ),
    'GET /courier/consignments/{id}/slip': may(
      'billing.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, params }, language) => courierSlip(shop, params.id, language),
    ),
    'POST /courier/bill': may('billing.write', ({ shop, body }) => {
      // The ids choose the parcels; whatever else was asked goes to the bill as it is.
      const { ids, ...asked } = body(pickedToBill)
      return { invoiceId: parcelBills.make(shop, ids, asked).id }
    }),

    'GET /courier/remittances': may('billing.read', ({ shop }) => ({ items: handedOn(shop) })),
    'POST /courier/remittances': may('payments.write', ({ shop, body }) =>
      handOn(shop, body(remittance)),
    ),
    'GET /courier/report': may('billing.read', ({ shop, query }) =>
      report(shop, {
        from: query.from ? readInput(day, query.from) : FIRST_DAY,
        to: query.to ? readInput(day, query.to) : LAST_DAY,
      }),
    ),
  },

  nameables: { bill: (shop) => parcelBills.waiting(shop) },

  deeds: {
    'changed the courier’s rate chart': ['PUT /courier/settings'],
    'booked a parcel': ['POST /courier/consignments'],
    'moved a parcel': ['POST /courier/consignments/{id}/status'],
    'made a bill for parcels': ['POST /courier/bill'],
    'handed on cash of parcels': ['POST /courier/remittances'],
  },

  seed: seedCourier,
})
