import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { formatPaise } from '#/billing/units'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { purchaseBills } from './bills'
import { rowsOfNote, supplierReturns, type WholeNote, wholeNote, wholeNotes } from './returns'

export const CREDIT_MODES = ['CREDIT_NOTE', 'BANK', 'CASH', 'SET_OFF'] as const

/**
 * What a distributor gave back for a return. The books have the return already, by its debit note: this
 * only says which of them still wait.
 */
export interface CreditReceipt {
  debitNoteId: string
  receivedOn: string
  amountPaise: number
  mode: (typeof CREDIT_MODES)[number]
  reference: string | null
}

const receipts = (shop: Shop): Records<CreditReceipt> =>
  shop.records<CreditReceipt>('supplierCreditReceipt', 'Credit')

/** As the shop's own reasons say it, in its languages. */
const OF_EXPIRY = /expir|एक्सपायर|એક્સપાયર/i

/** Whether it went back for its date: past it, or said to be near it. */
const wasExpired = (shop: Shop, { rows }: WholeNote): boolean =>
  rows.some((row) => {
    if (OF_EXPIRY.test(row.reason)) return true
    const bill = purchaseBills(shop).find(row.originalPurchaseBillId)
    const expiry = bill?.lines.find(({ id }) => id === row.purchaseBillLineId)?.batchExpDate
    return Boolean(expiry) && expiry! < indiaDay(row.debitNoteDate)
  })

function claimOf(shop: Shop, note: Saved<WholeNote>, received: readonly Saved<CreditReceipt>[]) {
  const { id: debitNoteId, debitNoteNumber, contactId, vendorName: supplier, totalPaise } = note
  const receivedPaise = received.reduce((sum, { amountPaise }) => sum + amountPaise, 0)
  const outstandingPaise = Math.max(0, totalPaise - receivedPaise)
  const date = indiaDay(note.debitNoteDate)
  return {
    debitNoteId,
    debitNoteNumber,
    contactId,
    supplier,
    date,
    expiry: wasExpired(shop, note),
    totalPaise,
    receivedPaise,
    outstandingPaise,
    status: outstandingPaise === 0 ? 'SETTLED' : receivedPaise > 0 ? 'PART' : 'WAITING',
    daysWaiting: Math.max(0, daysBetween(date, indiaDay(shop.db.now())) ?? 0),
    receipts: received.map(({ id, receivedOn, amountPaise, mode, reference }) => ({
      id,
      receivedOn,
      amountPaise,
      mode,
      reference,
    })),
  }
}

/** Every return that left the shop, and what came back for it. What waits longest comes first. */
export function creditClaims(shop: Shop, isOpenOnly: boolean) {
  const received = Map.groupBy(receipts(shop).list(), ({ debitNoteId }) => debitNoteId)
  const all = wholeNotes(supplierReturns(shop).list({ where: { status: 'ISSUED' } }))
    .map((note) => claimOf(shop, note, received.get(note.id) ?? []))
    .toSorted((a, b) => a.date.localeCompare(b.date))
  const waiting = all.filter(({ outstandingPaise }) => outstandingPaise > 0)
  const owed = (claims: typeof all): number =>
    claims.reduce((sum, { outstandingPaise }) => sum + outstandingPaise, 0)
  return {
    totals: { outstandingPaise: owed(waiting), claims: waiting.length },
    // One distributor stands on their papers under several names.
    suppliers: [
      ...Map.groupBy(waiting, ({ contactId, supplier }) => contactId ?? supplier).values(),
    ]
      .map((claims) => ({
        supplier: claims.at(-1)?.supplier ?? '',
        claims: claims.length,
        outstandingPaise: owed(claims),
      }))
      .toSorted((a, b) => b.outstandingPaise - a.outstandingPaise),
    items: isOpenOnly ? waiting : all.toReversed(),
  }
}

export function addCreditReceipt(
  shop: Shop,
  debitNoteId: string,
  sent: Pick<CreditReceipt, 'amountPaise' | 'mode' | 'reference'>,
): Saved<CreditReceipt> {
  const note = wholeNote(rowsOfNote(shop, supplierReturns(shop).get(debitNoteId)))
  if (note.status !== 'ISSUED') {
    refuse(409, 'RETURN_NOT_ISSUED', 'This return was not issued, so no credit is due for it.')
  }
  const before = receipts(shop).list({ where: { debitNoteId } })
  const { outstandingPaise } = claimOf(shop, note, before)
  if (sent.amountPaise > outstandingPaise) {
    refuse(
      409,
      'MORE_THAN_CLAIMED',
      `Only ${formatPaise(outstandingPaise)} is still to come for this return.`,
    )
  }
  return receipts(shop).add({ ...sent, debitNoteId, receivedOn: indiaDay(shop.madeAt()) })
}

/** What came for a return that is withdrawn is no credit for it any more. */
export function forgetCredit(shop: Shop, debitNoteId: string): void {
  for (const { id } of receipts(shop).list({ where: { debitNoteId } })) receipts(shop).remove(id)
}

export const removeCreditReceipt = (shop: Shop, id: string): void => {
  receipts(shop).remove(receipts(shop).get(id).id)
}
