/*
 * Lets an issued bill be edited: it loads the bill, keeps a draft of what is typed and sends the
 * changes. Each change goes into the draft, and save checks it step by step before it books the
 * request under the bill's own form name. When the server refuses, the code of the error decides
 * what follows: the address is asked for, a return is suggested, or the bill can be read afresh.
 * The draft keeps the bill it began with, and changes are measured against that one, not against a
 * later reading.
 */
import { useState } from 'react'
import { sameValues } from '#/billing/sameValues'
import { tradeFieldsBillProblem } from '#/billing/tradeFieldsBillProblem'
import { tr } from '#/i18n/tr'
import { useTrackedItems } from '#/masters/stock/useTrackedItems'
import { api } from '#/net/client'
import { ApiError, codeOf } from '#/net/errors'
import { alert } from '#/platform/alert'
import { piecesUnnamed } from '#/sell/bill/rules/piecesUnnamed'
import { canDo } from '#/settings/team/rules/canDo'
import { passInTime } from '#/store/sync/passInTime'
import { syncNow } from '#/store/sync/syncNow'
import type { FieldValues } from '#/trade/rules/withField'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useTrade } from '#/trade/useTrade'
import { errText } from '#/ui/doc/errText'
import { buildItemLines, type DocLineRow } from '#/documents/rules/docLine'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { returnInstead } from '../detail/rules/returnInstead'
import { changeIssuedBill, getIssuedBill } from './client'
import { leftDraft } from './leftDraft'
import { editedLines, rowsOfBill, unnumberedRow } from './rules/editedLines'
import type { ServerInvoice } from './rules/issuedBill'

interface Draft {
  /** As it was when writing began: a later reading would mix with what was typed. */
  bill: ServerInvoice
  rows: readonly DocLineRow[]
  note: string
  vehicleNumber: string
  tradeFields: FieldValues
  isTyped: boolean
}

const draftOf = (bill: ServerInvoice): Draft => ({
  bill,
  rows: rowsOfBill(bill.lines),
  note: bill.notes ?? '',
  vehicleNumber: bill.vehicleNumber ?? '',
  // As a phone has written them.
  tradeFields: bill.tradeFields as FieldValues,
  isTyped: false,
})

export function useIssuedEdit(
  serverInvoiceId: string,
  onDone: () => void,
  isReturnElsewhere: boolean | undefined,
) {
  const trade = useTrade()
  const boxes = useMyBoxes()
  const { online, data, error, reload } = useLoadOnline(
    () => getIssuedBill(serverInvoiceId, api.getSoon),
    [serverInvoiceId],
  )
  const { serial } = useTrackedItems()
  const [draft, setDraft] = useState<Draft | null>(null)
  // The booking and leftDraft share this name. It holds the bill's id, so that what was typed for
  // one bill is not laid over another.
  const form = `edit bill ${serverInvoiceId}`
  const { busy: saving, book } = useBooking({ form, why: errText })
  // Setting state while rendering is allowed only because the condition turns false once the draft
  // has this bill's id. A reload of the same bill therefore leaves the typed text alone. What was
  // left from before goes over the fresh values.
  if (data && draft?.bill.id !== data.id) {
    setDraft({ ...draftOf(data), ...leftDraft<Draft>(form, data) })
  }

  /** The bill has grown so large that it must name its customer's address. */
  const [lacksAddress, setLacksAddress] = useState(false)
  const addressSaved = async () => {
    // The server has to know it when the bill is saved.
    await passInTime()
    setLacksAddress(false)
  }

  // Builds on the last draft, so that two changes in quick succession both stay. Before a draft
  // exists it does nothing.
  const change = (values: Partial<Omit<Draft, 'bill' | 'isTyped'>>) =>
    setDraft((last) => last && { ...last, ...values, isTyped: true })

  async function save(): Promise<void> {
    if (!draft) return
    const { bill, rows, note, tradeFields } = draft
    const built = buildItemLines(rows, { rate: true, tradeFields: true })
    if (!built.ok) {
      alert(tr('Check the items'), built.error)
      return
    }
    const unnumbered = unnumberedRow(rows, serial)
    if (unnumbered) {
      alert(tr('Check the items'), piecesUnnamed(unnumbered.name))
      return
    }
    const isHeadNew = !sameValues(tradeFields, bill.tradeFields)
    const { vehicleRegNo } = tradeFields ?? {}
    // Trade fields are checked only when they were changed, and then only the vehicle's
    // registration, so that an old bill with untouched fields can still have its lines corrected.
    const problem = isHeadNew && tradeFieldsBillProblem(trade, { tradeFields: { vehicleRegNo } })
    if (problem) return alert(tr('Could not save it'), tr(problem))
    // The ids are matched by position: this counts on one built line for each row, in the same
    // order.
    const lines = built.value.map((line, at) => ({ ...line, id: rows[at]?.lineId }))
    const vehicleNumber = draft.vehicleNumber.trim()
    // The notes go along every time, as null when blank. The vehicle number and the trade fields
    // go only when they differ from the bill, and an emptied vehicle number goes as null.
    const change = {
      lines: editedLines(bill.lines, lines),
      notes: note.trim() || null,
      ...(vehicleNumber !== (bill.vehicleNumber ?? '') && { vehicleNumber: vehicleNumber || null }),
      ...(isHeadNew && { tradeFields: tradeFields ?? null }),
    }
    const saved = await book((keyed) => changeIssuedBill(bill, change, keyed), {
      typed: draft,
      replaces: true,
      failed: (why, error) => refused(why, error, bill),
    })
    // Without a saved answer the form stays open with its draft.
    if (!saved) return
    // Not waited for, so that the form closes at once.
    void syncNow()
    onDone()
  }

  function refused(why: string, failure: unknown, bill: ServerInvoice): void {
    const title = tr('Could not save it')
    // No alert here: the flag tells the screen to ask for the address, and the draft stays for
    // another save.
    if (failure instanceof ApiError && codeOf(failure.details) === 'ADDRESS_NEEDED') {
      return setLacksAddress(true)
    }
    // The server's reason is followed by a next step, which depends on whether this person may
    // adjust bills.
    if (failure instanceof ApiError && codeOf(failure.details) === 'LESS_THAN_PAID') {
      const mayRefund = canDo(boxes, 'billing.refund')
      const next = canDo(boxes, 'billing.adjust')
        ? returnInstead({ trade, mayRefund, isElsewhere: isReturnElsewhere })
        : tr('Ask the owner or a manager: they can take the goods back.')
      return alert(title, `${why} ${next}`)
    }
    // Only a bill that was changed in the meantime offers a fresh reading, since that throws away
    // what was typed.
    const isOld = failure instanceof ApiError && codeOf(failure.details) === 'BILL_CHANGED'
    if (!isOld) return alert(title, why)
    alert(title, why, [
      { text: tr('Not now'), style: 'cancel' },
      { text: tr('Show it as it is now'), onPress: () => void startAgain(bill) },
    ])
  }

  async function startAgain({ id }: ServerInvoice): Promise<void> {
    try {
      // The draft is replaced only after the reading succeeds; a failure leaves the typed text in
      // place. The id stays the same, so the check during rendering does not undo this.
      setDraft(draftOf(await getIssuedBill(id, api.getSoon)))
    } catch (failure) {
      alert(tr('That did not go through'), errText(failure))
    }
  }

  return {
    online,
    bill: data,
    draft: data ? draft : null,
    error,
    reload,
    change,
    saving,
    save,
    lacksAddress,
    addressSaved,
  }
}
