/*
 * Shows one credit note with its lines, totals and next steps, and turns into the edit form when
 * asked. The note comes from the caller if it was just written, or else it is read together with
 * the bill it credits. `CreditDetail` holds that pair and the edit mode, and `CreditView` draws it
 * and issues or cancels the draft. Each changed note goes back up through `take`, which updates
 * the page and tells the caller. A draft also has its bill looked up again, so that the question
 * before issuing tells how much money goes back as things stand now.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { said } from '#/net/said'
import { indiaDay } from '#/billing/indiaDay'
import { textOf } from '#/billing/textOf'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { HistoryButton } from '#/sell/issued/history/HistoryButton'
import { DocActions } from '#/sell/issued/share/DocActions'
import { canDo } from '#/settings/team/rules/canDo'
import { syncNow } from '#/store/sync/syncNow'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useTradeView } from '#/trade/useTradeView'
import { returnReasonWords } from '#/trade/rules/reasons'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { confirm } from '#/ui/doc/confirm'
import { errText } from '#/ui/doc/errText'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { ServerLines } from '#/documents/parts/ServerLines'
import { Tag } from '#/ui/doc/Tag'
import { DocTotals } from '#/documents/parts/DocTotals'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { useWay } from '#/ui/page/ways'
import { fonts, useTheme } from '#/ui/theme/theme'
import {
  cancelCreditNote,
  type CreditNote,
  getCreditNote,
  issueCreditNote,
} from '#/documents/sales/client'
import { billOnPhone } from '#/documents/sales/notes/billOnPhone'
import { type BillToReturn, getInvoiceForNote } from '#/documents/sales/notes/client'
import { buyerName } from '#/documents/sales/rules/partyName'
import type { Keyed } from '#/net/requestHeaders'
import { dotted } from '#/ui/dotted'
import { useBooking } from '#/ui/page/useBooking'
import { noGoodsBackFor } from '../rules/codes'
import { isMandiBill } from '../rules/mandi'
import { ASK_FOR_REFUND } from '../rules/mayRefund'
import { goesBackPaise } from '../rules/payBack'
import { loosePieces } from '../rules/pieces'
import { takeOut } from '../rules/takeOut'
import { CreditForm } from './CreditForm'
import { CreditFrame } from './CreditFrame'
import { DeadlineNote } from './DeadlineNote'
import { MandiCreditCard } from './MandiCreditCard'
import { docOfNote, tagOfNote } from './noteDoc'
import { PayBackCard } from './PayBackCard'
import { isKeptWhole, useBillToReturn } from './useBillToReturn'

interface CreditDetailProps {
  id: string
  /**
   * Also decides where the form's back button leads: out of the page if it opened in edit mode, or
   * else back to the note.
   */
  startEditing: boolean
  /** It was written just now: nothing has to be read again. */
  written: WrittenNote | undefined
  onBack: () => void
  onChanged: (written: WrittenNote) => void
}

export interface WrittenNote {
  note: CreditNote
  /** Without it the note is told without the bill's number and batches. */
  bill: BillToReturn | null
}

/**
 * The note is read first because it holds the bill's id. For trades whose bills are kept whole on
 * the phone, that copy is tried before the server. If the server cannot give the bill, the pair
 * still resolves with a null bill, so the note can be shown; if the note cannot be read, the whole
 * load fails.
 */
async function load(id: string, trade: string | null): Promise<WrittenNote> {
  const note = await getCreditNote(id)
  const here = isKeptWhole(trade) ? await billOnPhone(note.originalInvoiceId) : null
  return { note, bill: here ?? (await getInvoiceForNote(note.originalInvoiceId).catch(() => null)) }
}

/** One credit note, and what follows from it. */
export function CreditDetail(props: CreditDetailProps) {
  const { id, startEditing, written, onBack, onChanged } = props
  const { ready, trade } = useTradeView()
  // Waits for `ready`, since `load` picks the bill's source by the trade and would otherwise
  // choose with a trade that is not known yet.
  const mustRead = !written && ready
  const asked = useLoadOnline(mustRead ? () => load(id, trade) : null, [id])
  const { error, reload, setData, online } = asked
  // What was loaded or set here goes before `written`. The other way round, a note changed by
  // `take` would stay hidden behind the one the page was opened with.
  const data = asked.data ?? written
  const [isEditing, setEditing] = useState(startEditing)
  // The server answers a write with the note alone, so the bill already held is kept beside it.
  const take = (note: CreditNote) => {
    const changed = { bill: data?.bill ?? null, note }
    setData(changed)
    onChanged(changed)
  }
  if (data && isEditing) {
    return (
      <CreditForm
        existing={data.note}
        onBack={startEditing ? onBack : () => setEditing(false)}
        onSaved={(note) => {
          take(note)
          setEditing(false)
          // An issued note has already changed stock and the customer's dues, so a change to it is
          // synced to the phone at once. A saved draft has moved nothing and needs no sync.
          if (note.status === 'ISSUED') void syncNow()
        }}
      />
    )
  }
  return (
    <CreditFrame onBack={onBack} online={online}>
      {!data && Boolean(error) && (
        <ErrorState error={error} body={errText(error)} onRetry={() => void reload()} />
      )}
      {!data && !error && online && <LoadingRows rows={3} />}
      {data && (
        <CreditView {...data} online={online} onEdit={() => setEditing(true)} onNote={take} />
      )}
    </CreditFrame>
  )
}

interface CreditViewProps extends WrittenNote {
  online: boolean
  onEdit: () => void
  onNote: (note: CreditNote) => void
}

/**
 * Draws the note and carries out its two steps, issuing and cancelling. It keeps no copy of the
 * note: after a step the new one arrives through `onNote` and the props, and the status on it
 * decides which buttons and cards appear.
 */
function CreditView({ note, bill, online, onEdit, onNote }: CreditViewProps) {
  const t = useTheme()
  const { trade } = useTradeView()
  const { busy, problem, book } = useBooking<CreditNote>({
    form: `credit note ${note.id}`,
    stands: note.status,
    why: errText,
  })
  const { id, status, creditNoteNumber, totalPaise, editLock } = note
  const name = buyerName(note)
  const isMandi = isMandiBill(bill?.origin)
  // The quantity is text, so "0" and "0.000" both count as none. One line with a real quantity is
  // enough to make this false, because then some goods did come back.
  const isMoneyOff = note.lines.every(({ quantity }) => Number(quantity) === 0)
  // Holds for produce of a mandi bill, for a note of money alone, and for trades or bills where
  // nothing returns to the shelf. It changes the words of the question and of the closing note,
  // and it keeps the offer to take goods out of stock from appearing.
  const hasNoGoods = isMandi || isMoneyOff || noGoodsBackFor(trade, bill?.lines ?? [])
  const isDraft = status === 'DRAFT'
  // Whether money goes back is told as it is now.
  const { bill: now } = useBillToReturn(isDraft ? note.originalInvoiceId : undefined)
  // Does not stop the user from issuing. It adds a sentence to the question when money is to go
  // back and this user may not pay it out.
  const mayRefund = canDo(useMyBoxes(), 'billing.refund')
  // Told only until this page is left: a week later the goods would leave the stock a second time.
  const [out, setOut] = useState<ReturnType<typeof takeOut>>(null)
  // Carries the goods to take out as its start, and is built again whenever `out` changes.
  const toStock = useWay({ name: 'stockPro', tab: 'inout', ...(out && { start: out }) })

  // The one way both steps reach the server. `book` gives nothing back when the step did not
  // succeed; then the note on the page stays as it was, the caller gets a falsy answer, and
  // `problem` shows what went wrong.
  async function change(
    step: string,
    send: (keyed: Keyed) => Promise<CreditNote>,
    failed: string,
  ): Promise<CreditNote | null> {
    const after = await book(send, { step, failed })
    if (after) onNote(after)
    return after
  }
  // Sends the `updatedAt` of the note on screen, so the server can tell which version the user
  // agreed to issue. What follows, from the stock offer to the message, runs only after the server
  // has answered with the issued note.
  async function issue(): Promise<void> {
    const issued = await change(
      'issue',
      (keyed) => issueCreditNote(id, note.updatedAt, keyed),
      tr('Could not issue it'),
    )
    if (!issued) return
    // Built from the issued note and the bill's lines, with the fresh bill preferred over the one
    // loaded with the page. With neither at hand the lines are empty.
    setOut(hasNoGoods ? null : takeOut(issued, (now ?? bill)?.lines ?? []))
    // Not awaited, so the message below is not held up by the sync.
    void syncNow()
    alert(
      tr('Credit note issued'),
      `${issued.creditNoteNumber ?? tr('Numbered')} · ${formatPaise(issued.totalPaise)}`,
    )
  }
  // Words the question from how the total splits. With a total of 100000 paise and 40000 going
  // back, `less` is ₹600.00 and `back` is ₹400.00, and the question tells both parts, joined by a
  // comma.
  const askToIssue = () => {
    const backPaise = goesBackPaise(totalPaise, now)
    const less = formatPaise(totalPaise - backPaise)
    const back = formatPaise(backPaise)
    // Only the shop knows how much of the bill is the finance company's.
    const financer = textOf((now ?? bill)?.tradeFields?.['emiFinancer']).trim()
    const insurer = now?.insurer
    // The insurer is named when the note is larger than `afterPaise`: with 30000 there, a note of
    // 50000 names the insurer, and one of exactly 30000 falls to the financer. An empty financer
    // leaves the customer's name alone.
    const other = insurer && totalPaise > insurer.afterPaise ? insurer.name : financer
    const who = other ? trf('{0} or {1}', name, other) : name
    const on = bill?.invoiceNumber ? trf(' on {0}', bill.invoiceNumber) : ''
    const owes = hasNoGoods
      ? trf('{0} owes {1} less', who, less)
      : trf('The goods go back on your shelf and {0} owes {1} less', who, less)
    // The goods are mentioned once. When part of the total lowers the dues, `owes` has already
    // said that they go back on the shelf, so this sentence speaks of the money alone.
    const gets =
      hasNoGoods || backPaise < totalPaise
        ? trf('{0} goes back to {1}', back, who)
        : trf('The goods go back on your shelf, and {0} goes back to {1}', back, who)
    // A part worth nothing is `false` here and is filtered out, so a note paid back in full does
    // not also say that somebody owes ₹0 less.
    const moves = [backPaise < totalPaise && owes + on, backPaise > 0 && gets]
    const words = trf(
      '{0}. It gets its number now and cannot be cancelled after.',
      moves.filter(Boolean).join(', '),
    )
    confirm(
      tr('Issue this credit note?'),
      backPaise > 0 && !mayRefund ? `${words} ${tr(ASK_FOR_REFUND)}` : words,
      tr('Issue'),
      () => void issue(),
    )
  }
  // Reached from both the menu and the button under the note, so the two ask the same question. No
  // reason is sent with it.
  const askToCancel = () =>
    confirm(
      tr('Cancel this draft?'),
      tr('Nothing has moved yet. It stays on record as cancelled.'),
      tr('Cancel draft'),
      () =>
        void change(
          'cancel',
          (keyed) => cancelCreditNote(id, undefined, keyed),
          tr('Could not cancel it'),
        ),
      true,
    )
  // A draft can be edited whenever the phone is online. An issued note also needs a clear yes from
  // the server, and a missing `editLock` counts as no.
  const mayEdit = online && (isDraft || (status === 'ISSUED' && editLock?.editable === true))
  const against = bill?.invoiceNumber ? trf(' · against {0}', bill.invoiceNumber) : ''
  return (
    <>
      <Card gap={4}>
        <View style={styles.head}>
          <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
          <Tag {...tagOfNote(status)} />
        </View>
        <Words>
          {`${creditNoteNumber ?? tr('Not numbered yet')} · ${fmtDay(note.creditNoteDate)}${against}`}
        </Words>
        <Words>{returnReasonWords(note.reason, getLang())}</Words>
      </Card>
      <Section>{tr('RETURNED')}</Section>
      <ServerLines
        lines={note.lines}
        doc="creditNote"
        extra={({ originalInvoiceLineId, quantity }) => {
          // Undefined when the bill could not be read or has no such line; then no batch is shown.
          // The pieces are tested against null and not for truth, so a count of 0 would still be
          // told.
          const sold = bill?.lines.find((line) => line.id === originalInvoiceLineId)
          const pieces = loosePieces(String(quantity), sold?.unitFactor)
          return dotted([
            pieces !== null && trf('{0} pieces', pieces),
            sold?.batchNo && trf('Batch {0}', sold.batchNo),
          ])
        }}
      />
      <DocTotals
        taxable={note.taxableAmountPaise}
        tax={note.totalTaxPaise}
        cess={note.cessPaise}
        roundOff={note.roundOffPaise}
        total={totalPaise}
      />
      <DeadlineNote
        invoiceDate={bill?.invoiceDate}
        day={indiaDay(isDraft ? Date.now() : note.creditNoteDate)}
      />
      {status === 'ISSUED' && editLock?.editable === false && editLock.reason ? (
        <Note whole>{said(editLock.reason)}</Note>
      ) : null}
      <View style={styles.actions}>
        <DocActions
          doc={docOfNote(note)}
          onEdit={mayEdit ? onEdit : undefined}
          menu={
            isDraft && online
              ? [{ label: tr('Cancel draft'), onPress: askToCancel, danger: true }]
              : []
          }
        />
      </View>
      <View style={styles.actions}>
        <HistoryButton type="credit_note" id={id} />
      </View>
      {problem !== '' && <Note whole>{problem}</Note>}
      {isDraft && (
        <BtnRow>
          <Btn
            flex={1}
            kind="danger"
            label={tr('Cancel draft')}
            disabled={busy || !online}
            onPress={askToCancel}
          />
          <Btn
            flex={2}
            label={busy ? tr('Working…') : tr('Issue credit note')}
            disabled={busy || !online}
            onPress={askToIssue}
          />
        </BtnRow>
      )}
      {status === 'ISSUED' && (
        <>
          {/* What was changed on the note changes what it owes. */}
          <PayBackCard key={totalPaise} noteId={id} customer={name} />
          {out && toStock && (
            <Btn
              kind="ghost"
              label={tr("Can't be sold again? Take it out of stock")}
              onPress={() => {
                // Cleared on the first press, so that on coming back the button is gone and the
                // same goods are not taken out twice.
                setOut(null)
                toStock()
              }}
            />
          )}
          {isMandi && <MandiCreditCard creditNoteId={id} />}
          <Note>
            {hasNoGoods
              ? tr(
                  "Issued. The customer's bill is reduced. A credit note cannot be cancelled once issued — while the law allows, it can be edited.",
                )
              : tr(
                  "Issued. The goods are back in stock and the customer's bill is reduced. A credit note cannot be cancelled once issued — while the law allows, it can be edited.",
                )}
          </Note>
        </>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flex: 1, fontFamily: fonts.semibold, fontSize: 15 },
  actions: { marginBottom: 10 },
})
