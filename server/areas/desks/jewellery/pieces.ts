/*
 * Serves the desk's approval memos, hallmark batches and HUID register, and ties them to what
 * happens on bills. A memo or batch is first stored empty, so that its id and number can be
 * written on the pieces it takes, and then gets its lines. When a bill or credit note moves a
 * piece, the followers registered at the top settle its memo and keep the HUID record in step.
 * They are registered as the module loads, before any request is answered.
 */
import { z } from 'zod'
import { followBills, followNotes } from '#server/core/bills/followers'
import {
  cancelBatch,
  hallmarkBatches,
  payCentre,
  receivePieces,
  sentBatch,
  waitingPiece,
} from '#server/core/jewellery/hallmarks'
import { BILLED_HUIDS, huidRows, keepBilledHuids } from '#server/core/jewellery/huids'
import {
  billMemoPiece,
  cancelMemo,
  memos,
  outLine,
  returnMemoPiece,
  sentMemo,
  settleLine,
} from '#server/core/jewellery/memos'
import { piecesInput, pickPieces } from '#server/core/jewellery/pickedPieces'
import { followPieces, readEarlierBills } from '#server/core/jewellery/places'
import { registerNumber } from '#server/core/jewellery/registerNumber'
import { settleChallan } from '#server/core/jewellery/soldApart'
import { codeOf, HUID } from '#server/core/jewellery/tags'
import { contacts } from '#server/core/parties/parties'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { found } from '#server/frame/pages'
import { may } from '#server/frame/rights'
import { rupees, typedDay, words } from '#server/frame/typedInput'
import { indiaDay } from '#/billing/indiaDay'

followPieces({
  sold: (shop, { place, documentId }, tagId, bill) => {
    // A piece that was elsewhere, at a hallmarking centre for instance, has no memo to settle.
    if (place !== 'ON_APPROVAL') return
    billMemoPiece(shop, documentId, tagId, bill)
    settleChallan(shop, tagId, bill)
  },
  back: returnMemoPiece,
})

followBills((shop, bill, deed) => {
  // Cancelling a bill records no HUIDs; every other deed on it does.
  if (deed !== 'cancelling') keepBilledHuids(shop, bill)
})
followNotes(keepBilledHuids)

const newMemo = z.object({
  contactId: z.string(),
  dueOn: typedDay.optional(),
  notes: words(300).optional(),
  pieces: piecesInput,
})

const newBatch = z.object({
  centre: text(120),
  chargePerPieceRs: rupees.optional(),
  notes: words(300).optional(),
  pieces: piecesInput,
})

/**
 * The outcome decides what else must be sent: a piece that passed needs its HUID, a rejected one
 * needs a reason.
 */
const result = z.discriminatedUnion('outcome', [
  z.object({ pieceId: z.string(), outcome: z.literal('PASSED'), huid: text(20) }),
  z.object({ pieceId: z.string(), outcome: z.literal('REJECTED'), rejectReason: text(120) }),
])

const reason = z.object({ reason: text(240) })

export const answers = area({
  tables: BILLED_HUIDS,
  // Goes over earlier bills with the same function that records new ones, so both end up in the
  // table in the same form.
  everyMinute: (shop) =>
    readEarlierBills(shop, { register: 'huids', field: 'huid', follow: keepBilledHuids }),

  answers: {
    'GET /jewellery/memos': may('billing.read', ({ shop, query }) => ({
      items: memos(shop)
        .list({ newestFirst: true })
        .map((memo) => sentMemo(shop, memo))
        .filter(({ status }) => !query.status || status === query.status),
    })),

    'POST /jewellery/memos': may('billing.write', ({ shop, body, log }) => {
      const { pieces, ...sent } = body(newMemo)
      const { displayName } = contacts(shop).get(sent.contactId)
      const sentOn = indiaDay(shop.madeAt())
      const number = registerNumber(shop, 'AM', sentOn)
      // The nulls stand before the typed fields, so a due day or note that was sent replaces them.
      // The other way round, they would wipe it out.
      const { id } = memos(shop).add({
        dueOn: null,
        notes: null,
        ...sent,
        number,
        sentOn,
        lines: [],
        cancelReason: null,
      })
      // The pieces are marked with the memo's id, which is why the memo had to be added first.
      // What comes back becomes its lines.
      const out = pickPieces(shop, pieces, { place: 'ON_APPROVAL', documentId: id, number })
      log({ summary: 'sent pieces on approval', subject: `${number} · ${displayName}` })
      return sentMemo(shop, memos(shop).change(id, { lines: out.map(outLine) }))
    }),

    'POST /jewellery/memos/{id}/lines/{line}/settle': may(
      'billing.write',
      ({ shop, params, body }) => {
        // A bill number may be left out even for BILLED, and is then passed on as null; settleLine
        // has to find the bill.
        const { outcome, invoiceNumber = null } = body(
          z.object({
            outcome: z.enum(['RETURNED', 'BILLED']),
            invoiceNumber: words(30).optional(),
          }),
        )
        const memo = memos(shop).get(params.id)
        return sentMemo(shop, settleLine(shop, memo, params.line, { outcome, invoiceNumber }))
      },
    ),

    'POST /jewellery/memos/{id}/cancel': may('billing.write', ({ shop, params, body }) =>
      sentMemo(shop, cancelMemo(shop, memos(shop).get(params.id), body(reason).reason)),
    ),

    'GET /jewellery/hallmark-batches': may('catalog.read', ({ shop, query }) => ({
      items: hallmarkBatches(shop)
        .list({ newestFirst: true })
        .map(sentBatch)
        .filter(({ status }) => !query.status || status === query.status),
    })),

    'POST /jewellery/hallmark-batches': may('catalog.read', ({ shop, body, log }) => {
      const { pieces, centre, chargePerPieceRs = 0, notes = null } = body(newBatch)
      const sentOn = indiaDay(shop.madeAt())
      const number = registerNumber(shop, 'HM', sentOn)
      // The batch is stored without pieces for the same reason as a memo: pickPieces needs its id.
      // The charge is fixed here for every piece sent, whatever its result will be: two at ₹45 are
      // 9,000 paise, and no charge typed makes 0.
      const { id } = hallmarkBatches(shop).add({
        number,
        centre,
        sentOn,
        notes,
        chargePaise: chargePerPieceRs * pieces.length,
        pieces: [],
        cancelReason: null,
      })
      const out = pickPieces(shop, pieces, { place: 'AT_CENTRE', documentId: id, number })
      log({ summary: 'sent pieces for hallmarking', subject: `${number} · ${centre}` })
      return sentBatch(hallmarkBatches(shop).change(id, { pieces: out.map(waitingPiece) }))
    }),

    'POST /jewellery/hallmark-batches/{id}/receive': may(
      'catalog.read',
      ({ shop, params, body }) => {
        const { results, chargeMode = 'CASH' } = body(
          z.object({
            results: z.array(result).min(1),
            chargeMode: z.enum(['CASH', 'UPI', 'BANK']).optional(),
          }),
        )
        // The results go in first, and payCentre gets the batch as they left it, since payment
        // waits for the last piece. If a result is refused, nothing is paid.
        const back = receivePieces(shop, hallmarkBatches(shop).get(params.id), results)
        return sentBatch(payCentre(shop, back, chargeMode))
      },
    ),

    'POST /jewellery/hallmark-batches/{id}/cancel': may('catalog.read', ({ shop, params, body }) =>
      sentBatch(cancelBatch(shop, hallmarkBatches(shop).get(params.id), body(reason).reason)),
    ),

    'GET /jewellery/huid-register': may('catalog.read', ({ shop, query }) => {
      // The counts are taken over the whole register, before the search narrows the items.
      // Whatever is not SOLD counts as in stock, so the two always add up to the total.
      const all = huidRows(shop)
      const sold = all.filter(({ status }) => status === 'SOLD').length
      return {
        total: all.length,
        inStock: all.length - sold,
        sold,
        items: all
          .filter((row) => found(query.search, row.huid, row.tagNo, row.description))
          .map((row) => ({ id: row.huid, ...row })),
      }
    }),

    'GET /jewellery/huid/{huid}/check': may('catalog.read', ({ shop, params }) => {
      const huid = codeOf(params.huid)
      const formatOk = HUID.test(huid)
      // A code of the wrong form is not looked up at all: row is then false, and inRegister
      // becomes null just as for an unknown HUID. Typed as k4d8q2, it is compared as K4D8Q2.
      const row = formatOk && huidRows(shop, huid).find((one) => one.huid === huid)
      return {
        huid,
        formatOk,
        message: formatOk ? '' : 'A HUID is 6 letters or digits.',
        inRegister: row
          ? { description: row.description, tagNo: row.tagNo, status: row.status }
          : null,
      }
    }),
  },

  deeds: {
    'gave ornaments on approval': ['POST /jewellery/memos'],
    'sent ornaments for hallmarking': ['POST /jewellery/hallmark-batches'],
    'settled a piece on approval': ['POST /jewellery/memos/{id}/lines/{line}/settle'],
    'cancelled an approval memo': ['POST /jewellery/memos/{id}/cancel'],
    'saved hallmark results': ['POST /jewellery/hallmark-batches/{id}/receive'],
    'cancelled a hallmark batch': ['POST /jewellery/hallmark-batches/{id}/cancel'],
  },
})
