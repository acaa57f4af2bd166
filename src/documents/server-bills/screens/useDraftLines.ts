/*
 * Lets a user rewrite the items, options and charges of a server draft and sends the result as one
 * update. `begin` copies the bill into a `Writing`, `change` and `changeHead` replace parts of it,
 * and `save` checks it, asks `mayChangeDraft` and books the update. The same `Writing` lives in
 * state for drawing and in the ref `latest` for reading, so changes have to go through `write`,
 * which sets both. A successful save hands the new bill to `onBill`, ends the writing and reloads.
 */
import { useRef, useState } from 'react'
import { tr } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { alert } from '#/platform/alert'
import { EMPTY_DRAFT } from '#/sell/bill/draft/BillDraft'
import { type BillChange, changeBill } from '#/sell/bill/draft/changeBill'
import { leftDraft } from '#/sell/issued/change/leftDraft'
import { asEdited, rowOfLine } from '#/sell/issued/change/rules/editedLines'
import { useTradeView } from '#/trade/useTradeView'
import { errText } from '#/ui/doc/errText'
import { settleTyping } from '#/ui/form/typing'
import { useBooking } from '#/ui/page/useBooking'
import { buildDocLines, type DocLineRow } from '#/documents/rules/docLine'
import { type ServerInvoice, updateServerInvoice } from '../client'
import { type DraftHead, headChanges, headOf, headProblem } from '../draftHead'
import { mayChangeDraft } from '../mayChangeDraft'

interface Writing {
  /** As it was when writing began: a later reading would mix with what was typed. */
  bill: ServerInvoice
  rows: readonly DocLineRow[]
  head: DraftHead
  isTyped: boolean
}

/**
 * Names the form both for the booking and for `leftDraft` in `begin`; the two have to agree for
 * unfinished writing to be found again.
 */
const formOf = (bill: ServerInvoice | undefined): string => `lines of draft ${bill?.id}`

/** The lines of a draft while somebody writes on them, and what stands beside them. */
export function useDraftLines(onBill: (bill: ServerInvoice) => void, reload: () => Promise<void>) {
  const [writing, setWriting] = useState<Writing | null>(null)
  /** An amount is drawn a moment after it was typed, and "Save changes" may be pressed before that. */
  const latest = useRef(writing)
  // The ref is set at once, while the state arrives with the next render. Setting only the state
  // would let two quick changes both start from the old value and lose the first.
  const write = (next: Writing | null) => {
    latest.current = next
    setWriting(next)
  }
  const trade = useTradeView()
  const { busy: saving, book } = useBooking({
    form: formOf(writing?.bill),
    why: errText,
  })

  const begin = (bill: ServerInvoice) => {
    // Charge lines are left out of the rows because charges are kept in `head`; listing them here
    // too would send them twice.
    const rows = bill.lines.filter(({ isCharge }) => !isCharge).map(rowOfLine)
    const start = { bill, rows, head: headOf(bill), isTyped: false }
    // Whatever `leftDraft` gives back is spread last and so wins over the fresh copy of the bill.
    write({ ...start, ...leftDraft<Writing>(formOf(bill), bill) })
  }
  const change = (rows: readonly DocLineRow[]) => {
    const last = latest.current
    if (last) write({ ...last, rows, isTyped: true })
  }
  // Ignored while a save is running. `changeBill` expects a whole draft, so the head is laid over
  // an empty one and only the options and charges are taken back out.
  const changeHead = (typed: BillChange) => {
    const last = latest.current
    if (!last || saving) return
    const { options, charges } = changeBill({ ...EMPTY_DRAFT, ...last.head }, typed)
    write({ ...last, head: { options, charges }, isTyped: true })
  }
  const leave = () => write(null)

  async function save(): Promise<void> {
    // Has to come before `latest` is read, so that an amount still being typed is included in the
    // save.
    settleTyping()
    const typed = latest.current
    if (!typed) return
    const { bill, rows, head } = typed
    const problem = headProblem(bill, head, trade)
    if (problem) return alert(tr('Could not save it'), problem)
    // True for a bill without items but with at least one charge filled in: an amount of "50"
    // counts, one of only spaces does not. Such a bill skips `buildDocLines` and is sent with no
    // item lines.
    const isAllCharges = rows.length === 0 && head.charges.some(({ amount }) => amount.trim())
    const built = isAllCharges
      ? ({ ok: true, value: [] } as const)
      : buildDocLines(rows, { rate: true, tradeFields: true })
    if (!built.ok) return alert(tr('Check the items'), built.error)
    const before = new Map(bill.lines.map((line) => [line.id, line]))
    // Pairs lines with rows by position, which relies on `buildDocLines` keeping the order and
    // dropping no row. A row that was added has no `lineId`, so no earlier line is found for it.
    const lines = built.value.map((line, at) => {
      const id = rows[at]?.lineId
      return asEdited({ ...line, id }, before.get(id ?? ''))
    })
    if (!(await mayChangeDraft(bill, lines))) return
    const changes = { ...headChanges(bill, head), lines }
    // Sends the `updatedAt` of the bill as it was when writing began, so the server can tell that
    // it has changed since and refuse.
    const saved = await book(
      (keyed) => updateServerInvoice(bill.id, changes, bill.updatedAt, keyed),
      { typed, replaces: true, failed: refused },
    )
    if (!saved) return
    // The earlier lock is carried over onto the saved bill until the reload below brings the
    // current one.
    onBill({ ...saved, editLock: bill.editLock ?? null })
    leave()
    void reload()
  }

  // Only `CHANGED_MEANWHILE` offers a choice. "Not now" keeps what was typed; the other button
  // throws it away and loads the bill again.
  function refused(why: string, failure: unknown): void {
    const title = tr('Could not save it')
    const isOld = failure instanceof ApiError && codeOf(failure.details) === 'CHANGED_MEANWHILE'
    if (!isOld) return alert(title, why)
    alert(title, why, [
      { text: tr('Not now'), style: 'cancel' },
      {
        text: tr('Show it as it is now'),
        onPress: () => {
          leave()
          void reload()
        },
      },
    ])
  }

  return { writing, saving, begin, change, changeHead, leave, save }
}
