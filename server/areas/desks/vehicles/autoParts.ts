/*
 * Answers requests about two registers of a vehicle parts shop: warranty claims sent to suppliers,
 * and scrap that comes in or goes out. A request passes a check of rights, its body is parsed by
 * one of the schemas, and the core functions for claims and scrap do the work. Claims that are
 * listed, added or changed go out through sentClaim, so a client gets one shape from all three.
 * The seed writes a sample of both registers for a shop in the automobile trade, and the deeds tie
 * a phrase to the routes that perform it.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { CLAIM_STATUSES } from '#/desks/vehicles/rules/claims'
import { SCRAP_KINDS } from '#/desks/vehicles/rules/scrap'
import { claims, draftDebitNote, sentClaim, supplierOf } from '#server/core/autoParts/claims'
import {
  addScrap,
  applyToBill,
  removeScrap,
  scrap,
  scrapBook,
  scrapSource,
} from '#server/core/autoParts/scrap'
import { MECHANICS } from '#server/core/autoParts/commission'
import { bills } from '#server/core/bills/bills'
import { keepInBooks } from '#server/core/books/books'
import { businessOf } from '#server/core/business/business'
import { setRate } from '#server/core/commission/rates'
import { products } from '#server/core/items/items'
import { contacts } from '#server/core/parties/parties'
import { area } from '#server/frame/area'
import { day, paise, text } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { may } from '#server/frame/rights'
import { words } from '#server/frame/typedInput'

// Runs once, when the module is loaded, so the books have the scrap source before a request can
// reach the answers below.
keepInBooks(scrapSource)

const newClaim = z.object({
  serialNo: text(64),
  productId: z.string(),
  customerName: words(191).optional(),
  supplierContactId: z.string().optional(),
  notes: words(500).optional(),
})

/**
 * Each field may be left out, so a client sends just what changed. A null is accepted for
 * creditPaise alone, which lets a credit be cleared. The serial number and product are not listed,
 * and zod drops keys it does not know, so a claim stays with the part it was written for.
 */
const claimChanges = z.object({
  status: z.enum(CLAIM_STATUSES).optional(),
  replacementSerialNo: words(64).optional(),
  creditPaise: paise.nullish(),
  supplierNoteRef: words(64).optional(),
  notes: words(500).optional(),
})

/**
 * Which way the scrap moves is told by direction and not by a sign: the quantity is a whole number
 * from 1 up, and a weight, if sent, is 0 or more.
 */
const newScrap = z.object({
  direction: z.enum(['IN', 'OUT']),
  kind: z.enum(SCRAP_KINDS),
  quantity: z.int().min(1).max(999_999),
  valuePaise: paise,
  entryDate: day,
  weightGrams: z.int().min(0).max(999_999_999).optional(),
  invoiceId: z.string().optional(),
  partyName: words(191).optional(),
})

export const answers = area({
  answers: {
    'GET /auto/claims': may('inventory.read', ({ shop, query }) => ({
      items: claims(shop)
        .list({ where: { status: query.status || undefined }, newestFirst: true })
        .map((claim) => sentClaim(shop, claim)),
    })),

    'POST /auto/claims': may('inventory.write', ({ shop, body }) => {
      const sent = body(newClaim)
      // The results of these two lookups are dropped. They come before the add so that an id which
      // get refuses ends the request with nothing written.
      products(shop).get(sent.productId)
      if (sent.supplierContactId) contacts(shop).get(sent.supplierContactId)
      const { serialNo, productId } = sent
      // Only a claim still in status SENT blocks a new one, and only for the same serial number
      // and product together. Once it has moved to another status, the part can be claimed again.
      if (claims(shop).first({ serialNo, productId, status: 'SENT' })) {
        refuse(409, 'CLAIM_SENT', 'A claim for this serial number is with the company already.')
      }
      // Order matters here: the nulls above the spread are defaults that the body may replace,
      // while the fields below it win over the body. A claim without notes is stored with notes
      // null, and one without a supplier gets the one supplierOf finds.
      const claim = claims(shop).add({
        customerName: null,
        notes: null,
        ...sent,
        status: 'SENT',
        supplierContactId: sent.supplierContactId ?? supplierOf(shop, sent),
        sentAt: new Date(shop.madeAt()).toISOString(),
        replacementSerialNo: null,
        creditPaise: null,
        supplierNoteRef: null,
        debitNoteId: null,
      })
      return sentClaim(shop, claim)
    }),

    'PATCH /auto/claims/{id}': may('inventory.write', ({ shop, params, body }) =>
      sentClaim(shop, claims(shop).change(params.id, body(claimChanges))),
    ),

    'DELETE /auto/claims/{id}': may('inventory.write', ({ shop, params }) =>
      claims(shop).remove(params.id),
    ),

    'POST /auto/claims/{id}/debit-note': may('purchases.write', ({ shop, params }) => ({
      debitNoteId: draftDebitNote(shop, params.id),
    })),

    'GET /auto/scrap': may('inventory.read', ({ shop }) => scrapBook(shop)),

    'POST /auto/scrap': may('inventory.write', ({ shop, body }) => {
      const sent = body(newScrap)
      if (sent.invoiceId) bills(shop).get(sent.invoiceId)
      // The nulls fill what the body left out. The schema has no paymentId, so a client cannot set
      // one and a new entry starts without a payment.
      return addScrap(shop, {
        weightGrams: null,
        invoiceId: null,
        partyName: null,
        paymentId: null,
        ...sent,
      })
    }),

    'POST /auto/scrap/{id}/apply-to-bill': may('payments.write', ({ shop, params }) =>
      applyToBill(shop, params.id),
    ),

    'DELETE /auto/scrap/{id}': may('inventory.write', ({ shop, params }) =>
      removeScrap(shop, params.id),
    ),
  },

  seed: (shop) => {
    if (businessOf(shop).industryType !== 'automobile') return
    const today = indiaDay(shop.db.now())
    // The samples hang on a product with HSN code 8507 and a contact tagged as mechanic, so both
    // must exist before this runs. If either is missing, nothing is written.
    const battery = products(shop)
      .list()
      .find(({ hsnCode }) => hsnCode === '8507')
    const mechanic = contacts(shop)
      .list()
      .find(({ tags }) => tags?.includes('mechanic'))
    if (!battery || !mechanic) return
    // Rates are in basis points: 200 is 2%, or ₹20 on sales of ₹1,000.
    setRate(shop, MECHANICS, { personId: mechanic.id, rateBps: 200 })
    scrap(shop).add({
      direction: 'IN',
      kind: 'BATTERY',
      quantity: 1,
      weightGrams: 11_800,
      entryDate: today,
      valuePaise: 850_00,
      partyName: 'Sunita Shah',
      invoiceId: null,
      paymentId: null,
    })
    // Goes straight to the records, past the POST route, so the fields that route would fill in
    // are spelled out here.
    claims(shop).add({
      serialNo: 'EX35-204417',
      productId: battery.id,
      customerName: 'Ramesh Patel',
      supplierContactId: null,
      status: 'SENT',
      sentAt: new Date(shop.db.now()).toISOString(),
      replacementSerialNo: null,
      creditPaise: null,
      supplierNoteRef: null,
      debitNoteId: null,
      notes: 'Does not hold a charge',
    })
  },

  deeds: {
    'wrote down a warranty claim': ['POST /auto/claims'],
    'worked on a warranty claim': ['PATCH /auto/claims/{id}', 'POST /auto/claims/{id}/debit-note'],
    'deleted a warranty claim': ['DELETE /auto/claims/{id}'],
    'took in scrap': ['POST /auto/scrap'],
    'took the price of scrap off a bill': ['POST /auto/scrap/{id}/apply-to-bill'],
    'deleted scrap': ['DELETE /auto/scrap/{id}'],
  },
})
