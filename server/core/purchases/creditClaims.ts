import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { purchaseBills } from './bills'
import { sharedBy } from '../books/sharedBy'
import { notAllowed } from './notAllowed'
import { addPayment, supplierPayments, voidPayment } from './payments'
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

type Received = Omit<CreditReceipt, 'debitNoteId'> & { id: string }

function claimOf(
  shop: Shop,
  note: Saved<WholeNote>,
  received: readonly Received[],
  notAllowedPaise: number,
) {
  const { id: debitNoteId, debitNoteNumber, contactId, vendorName: supplier, totalPaise } = note
  const receivedPaise = received.reduce((sum, { amountPaise }) => sum + amountPaise, 0)
  const outstandingPaise = Math.max(0, totalPaise - notAllowedPaise - receivedPaise)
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

const bookedCash = (shop: Shop) =>
  supplierPayments(shop)
    .list({ where: { mode: 'CASH', bankAccountId: null, voidedAt: null } })
    .flatMap(({ id, billId, paidAt, reference, amountPaise }) =>
      billId && amountPaise < 0
        ? { id, billId, reference, receivedOn: indiaDay(paidAt), leftPaise: -amountPaise }
        : [],
    )

/**
 * Every return that left the shop, what waits longest first. Cash that was booked when it came back is credit for the
 * returns of its bill: noted here as well, it would count twice.
 */
function allClaims(shop: Shop) {
  const noted = Map.groupBy(receipts(shop).list(), ({ debitNoteId }) => debitNoteId)
  const cash = bookedCash(shop)
  const { ofNote } = notAllowed(shop)
  return wholeNotes(supplierReturns(shop).list({ where: { status: 'ISSUED' } }))
    .toSorted((a, b) => indiaDay(a.debitNoteDate).localeCompare(indiaDay(b.debitNoteDate)))
    .flatMap((note) => {
      const received: Received[] = [...(noted.get(note.id) ?? [])]
      const notAllowedPaise = ofNote(note.id)
      let openPaise = received.reduce(
        (left, one) => left - one.amountPaise,
        note.totalPaise - notAllowedPaise,
      )
      for (const back of cash) {
        const amountPaise = Math.min(openPaise, back.leftPaise)
        const isForIt = note.rows.some((row) => row.originalPurchaseBillId === back.billId)
        if (!isForIt || amountPaise <= 0) continue
        openPaise -= amountPaise
        back.leftPaise -= amountPaise
        received.push({ ...back, amountPaise, mode: 'CASH' })
      }
      // Money that he took off himself is no claim that he still has to answer.
      return note.amountPaise ? [] : claimOf(shop, note, received, notAllowedPaise)
    })
}

/** What suppliers owe for goods that went back, and what came for it. */
export function creditClaims(shop: Shop, isOpenOnly: boolean) {
  const all = allClaims(shop)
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

function issuedNote(shop: Shop, debitNoteId: string): Saved<WholeNote> {
  const note = wholeNote(rowsOfNote(shop, supplierReturns(shop).get(debitNoteId)))
  if (note.status !== 'ISSUED') {
    refuse(409, 'RETURN_NOT_ISSUED', 'This return was not issued, so no credit is due for it.')
  }
  return note
}

const claimFor = (shop: Shop, { id }: Saved<WholeNote>) =>
  allClaims(shop).find((one) => one.debitNoteId === id)

/** Says that a supplier allows no more than this for a return: the rest is owed to him again, and lost. */
export function allowLess(shop: Shop, debitNoteId: string, amountPaise: number): void {
  const note = issuedNote(shop, debitNoteId)
  if (notAllowed(shop).ofNote(note.id) > 0) {
    refuse(409, 'ALLOWED_ALREADY', 'What they allowed is noted already. Undo it on the bill first.')
  }
  const { receivedPaise = 0 } = claimFor(shop, note) ?? {}
  if (amountPaise < receivedPaise) {
    refuse(422, 'LESS_THAN_RECEIVED', `${formatPaise(receivedPaise)} came for this return already.`)
  }
  const restPaise = note.totalPaise - amountPaise
  if (restPaise <= 0) {
    refuse(422, 'NOT_LESS', `Type less than the ${formatPaise(note.totalPaise)} that went back.`)
  }
  const shares = sharedBy(
    note.rows.map(({ totalPaise }) => totalPaise),
    restPaise,
  )
  const parts = note.rows.map((row, at) => ({ row, paise: shares[at]! }))
  for (const [billId, own] of Map.groupBy(parts, ({ row }) => row.originalPurchaseBillId)) {
    const paise = 0 - sumOf(own, (part) => part.paise)
    if (paise === 0) continue
    addPayment(
      shop,
      { billId, contactId: note.contactId },
      {
        amountPaise: paise,
        // As much as was let go: no money moves.
        discountPaise: paise,
        mode: 'OTHER',
        bankAccountId: null,
        reference: note.debitNoteNumber,
        restOf: note.id,
      },
    )
  }
}

export function addCreditReceipt(
  shop: Shop,
  debitNoteId: string,
  sent: Pick<CreditReceipt, 'amountPaise' | 'mode' | 'reference'>,
): Saved<CreditReceipt> {
  const note = issuedNote(shop, debitNoteId)
  const { outstandingPaise = 0 } = claimFor(shop, note) ?? {}
  if (sent.amountPaise > outstandingPaise) {
    refuse(
      409,
      'MORE_THAN_CLAIMED',
      `Only ${formatPaise(outstandingPaise)} is still to come for this return.`,
    )
  }
  return receipts(shop).add({ ...sent, debitNoteId: note.id, receivedOn: indiaDay(shop.madeAt()) })
}

/** What came for a return that is withdrawn is no credit for it any more, nor is the rest of it owed. */
export function forgetCredit(shop: Shop, debitNoteId: string): void {
  const rests = supplierPayments(shop).list({ where: { restOf: debitNoteId, voidedAt: null } })
  for (const { id } of rests) voidPayment(shop, id, 'Return withdrawn')
  for (const { id } of receipts(shop).list({ where: { debitNoteId } })) receipts(shop).remove(id)
}

export function removeCreditReceipt(shop: Shop, id: string): void {
  if (supplierPayments(shop).find(id)) {
    refuse(409, 'CASH_BOOKED', 'This cash is in your books. Undo it on the purchase bill.')
  }
  receipts(shop).remove(receipts(shop).get(id).id)
}
