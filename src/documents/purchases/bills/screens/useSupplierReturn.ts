/*
 * Keeps the state of a return against one purchase bill and turns it into debit notes. What is
 * typed per bill line is read either as quantities by returnPicks or as rupees by moneyPicks,
 * depending on the reason and on whether goods went back. create() checks everything through
 * bodies(), then books one draft per picked line, in turn, and puts each into the loaded list. A
 * single draft goes straight on to the question of issuing it; several wait in the list.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useTrackedItems } from '#/masters/stock/useTrackedItems'
import { alert } from '#/platform/alert'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import {
  cancelDebitNote,
  createDebitNote,
  issueDebitNote,
  listDebitNotesForBill,
  type PurchaseDebitNote,
  type SupplierReturnBody,
} from '#/documents/sales/notes/client'
import {
  buildSupplierReturn,
  inBoughtUnit,
  missingSerials,
  moneyPicks,
  RATE_DIFFERENCE,
  returnPicks,
  withFree,
} from '#/documents/sales/notes/rules/supplierReturn'
import { issueReturnWords } from '#/documents/sales/notes/rules/stepWords'
import { useNoteSteps } from '#/documents/sales/notes/useNoteSteps'
import type { PurchaseBill } from '#/documents/purchases/client'

/**
 * Keyed by the id of the bill line. The text is a quantity or a sum in rupees, depending on
 * isMoney.
 */
type Typed = Readonly<Record<string, string>>
type Chosen = Readonly<Record<string, readonly string[]>>

/**
 * Gives a new object and leaves the old one alone, as React state needs. An id that isn't there
 * changes nothing.
 */
const without = <Value>(all: Readonly<Record<string, Value>>, id: string) =>
  Object.fromEntries(Object.entries(all).filter(([key]) => key !== id))

/** Why something comes off the bill, and whether goods went back for it. */
interface Why {
  reason: string
  /** Asked where a price fell: then most suppliers credit money alone. */
  wentBack: boolean
}

/**
 * A rate difference for which goods did go back is handled as a return of goods, with quantities
 * and serial numbers.
 */
const isMoneyOnly = ({ reason, wentBack }: Why): boolean => reason === RATE_DIFFERENCE && !wentBack

/**
 * The returns on one purchase bill, and the one that is being written.
 * @param startReason the reason that it begins with
 */
export function useSupplierReturn(bill: PurchaseBill, onChanged: () => void, startReason = '') {
  const load = useLoadOnline(
    async () => (await listDebitNotesForBill(bill.id)).debitNotes,
    [bill.id],
  )
  const { data, setData } = load
  const [typed, setTyped] = useState<Typed>({})
  /** Lines bought in boxes of which single pieces are counted. */
  const [inPieces, setInPieces] = useState<ReadonlySet<string>>(new Set())
  const [serials, setSerials] = useState<Chosen>({})
  const [why, setWhy] = useState<Why>({ reason: startReason, wentBack: false })
  /** Whether his credit note bears GST; empty until somebody has said it. */
  const [hasGst, setHasGst] = useState<'' | 'yes' | 'no'>('')
  /** How far the last press came, where it made more than one draft. */
  const [made, setMade] = useState<{ count: number; of: number } | null>(null)
  const tracked = useTrackedItems().serial
  const { lines } = bill
  const { reason } = why
  const isMoney = isMoneyOnly(why)
  // Where this is false, nobody is asked and moneyBodies() sends withoutGst as true.
  const asksGst = isMoney && !bill.reverseCharge && bill.inputGstPaise > 0
  // Both readers run on each render, but the one not in use gets no text, so a sum is never read
  // as a quantity.
  const money = moneyPicks(lines, isMoney ? typed : {})
  const goods = returnPicks(
    lines,
    Object.fromEntries(
      lines.map(({ id, unitFactor }) => {
        const text = isMoney ? '' : (typed[id] ?? '')
        // Only the value handed on is converted. The state keeps the text as typed, so switching
        // between pieces and the bought unit reads the same text anew.
        return [id, inPieces.has(id) ? inBoughtUnit(text, unitFactor) : text]
      }),
    ),
  )
  const { picks } = goods
  const bad = isMoney ? money.bad : goods.bad
  const missing = missingSerials(picks, lines, tracked, serials)

  /** A number of pieces is no sum: ₹5 would become 5 phones that go back. */
  const explain = (next: Why): void => {
    // Going from one goods reason to another keeps what was typed; only a change between goods and
    // money clears it.
    if (isMoneyOnly(next) !== isMoney) {
      setTyped({})
      setSerials({})
      setHasGst('')
    }
    setWhy(next)
  }

  const take = (note: PurchaseDebitNote): void =>
    setData((notes = []) =>
      notes.some(({ id }) => id === note.id)
        ? notes.map((one) => (one.id === note.id ? note : one))
        : [note, ...notes],
    )
  const booking = useBooking<PurchaseDebitNote>({
    form: `return of purchase ${bill.id}`,
    doing: tr('return goods'),
    tell: ({ reason: why, totalPaise }) => `${formatPaise(totalPaise)} · ${why}`,
    onFound: take,
  })
  // For issuing and cancelling. create() calls take alone, so making a draft does not call
  // onChanged.
  const takeChanged = (note: PurchaseDebitNote): void => {
    take(note)
    onChanged()
  }
  const steps = useNoteSteps<PurchaseDebitNote>({
    issue: issueDebitNote,
    cancel: cancelDebitNote,
    issueWords: issueReturnWords,
    onDone: takeChanged,
  })

  /** The same where money alone comes off. */
  function moneyBodies(): SupplierReturnBody[] | string {
    // Unreadable input is reported before missing input; otherwise a lone bad amount would be
    // answered as if nothing had been typed.
    if (bad.length > 0) return tr('Type an amount above ₹0, or leave the box empty.')
    if (money.picks.length === 0) return tr('Type how many rupees come off, at one item at least.')
    if (asksGst && hasGst === '') return tr('Say whether there is GST on the credit note.')
    // No goods move, so the quantity is '0'. If GST was asked about, 'yes' gives withoutGst false
    // and 'no' gives true.
    return money.picks.map(({ id, amountPaise }) => ({
      originalPurchaseBillId: bill.id,
      purchaseBillLineId: id,
      quantity: '0',
      amountPaise,
      withoutGst: !asksGst || hasGst === 'no',
      reason,
    }))
  }

  /** What is sent for each line, or the sentence for what is wrong with them. */
  function bodies(): SupplierReturnBody[] | string {
    if (isMoney) return moneyBodies()
    if (bad.length > 0) return tr('Enter how many went back — more than 0.')
    if (picks.length === 0) return tr('Type the quantity against each item that went back.')
    if (missing.length > 0) {
      return tr('Choose the serial numbers that go back — one for each piece.')
    }
    const all: SupplierReturnBody[] = []
    for (const { id, quantity } of picks) {
      const line = lines.find((one) => one.id === id)
      // The quantity that came, free goods included, goes along to the check. Without a matching
      // line, the bill's own quantity stands in.
      const came = line ? withFree(line) : (bill.quantity ?? '')
      const built = buildSupplierReturn(quantity, reason, came)
      // One line that fails stops them all, and as nothing has been sent by then, no draft is
      // made.
      if (!built.ok) return built.error
      const chosen = serials[id] ?? []
      all.push({
        originalPurchaseBillId: bill.id,
        purchaseBillLineId: id,
        ...built.value,
        ...(chosen.length > 0 && { serialNumbers: chosen }),
      })
    }
    return all
  }

  async function create(): Promise<void> {
    const all = bodies()
    if (typeof all === 'string') return alert(tr('Check the return'), all)
    let last: PurchaseDebitNote | null = null
    // One at a time, so that count is also the number already made: if the third of 3 fails, made
    // holds 2 of 3.
    for (const [count, body] of all.entries()) {
      setMade(count > 0 ? { count, of: all.length } : null)
      last = await booking.book((keyed) => createDebitNote(body, keyed))
      // Leaves the remaining lines typed and made as it is, so the problem can say how far it came
      // and the next press sends only the rest.
      if (!last) return
      take(last)
      // Cleared as soon as its draft exists; kept until the end, a second press after a failure
      // would book this line again.
      setTyped((now) => without(now, body.purchaseBillLineId))
      setSerials((now) => without(now, body.purchaseBillLineId))
    }
    setMade(null)
    // Needed beside explain(), which clears the answer only when the form changes between goods
    // and money.
    setHasGst('')
    explain({ reason: startReason, wentBack: false })
    if (all.length === 1 && last) return steps.askToIssue(last)
    alert(tr('Draft debit notes made.'), tr('Check them above, then issue each one.'))
  }

  const { problem } = booking
  return {
    load,
    notes: data,
    typed,
    serials,
    reason,
    setReason: (next: string) =>
      explain({ reason: next, wentBack: next === reason && why.wentBack }),
    /** Null where nobody is asked. */
    wentBack: reason === RATE_DIFFERENCE ? why.wentBack : null,
    setWentBack: (wentBack: boolean) => explain({ reason, wentBack }),
    isMoney,
    asksGst,
    hasGst,
    setHasGst,
    tracked,
    picks,
    drafts: isMoney ? money.picks.length : picks.length,
    bad,
    missing,
    problem:
      problem && made ? trf('{0} of {1} drafts made. {2}', made.count, made.of, problem) : problem,
    isCreating: booking.busy,
    isBusy: booking.busy || steps.working !== null,
    isTyped: reason !== startReason || picks.length + money.picks.length + bad.length > 0,
    inPieces,
    count: (id: string, isByPiece: boolean) =>
      setInPieces(
        (now) => new Set(isByPiece ? [...now, id] : [...now].filter((one) => one !== id)),
      ),
    type: (id: string, quantity: string) => setTyped((now) => ({ ...now, [id]: quantity })),
    choose: (id: string, chosen: readonly string[]) =>
      setSerials((now) => ({ ...now, [id]: chosen })),
    create,
    steps,
    takeChanged,
  }
}
