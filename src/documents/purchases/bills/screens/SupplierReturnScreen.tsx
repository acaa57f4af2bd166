/*
 * Lets a shop take goods or money off one purchase bill by debit notes. useSupplierReturn holds
 * everything typed, the notes of the bill and the steps on them; the components here only draw
 * that state and hand presses back to it. Notes that exist come first, each with its own steps,
 * and the form for a new one follows. The form has two modes, pieces or rupees, and the answer on
 * whether goods went back switches between them. Creating gives drafts, and stock and debt move
 * only when a draft is issued.
 */
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { RETURN_REASON } from '#/trade/data/reasons'
import { supplierReturnReasonsFor } from '#/trade/rules/reasons'
import type { TradeProfile } from '#/trade/rules/tradeProfile'
import type { TriLabel } from '#/trade/rules/triLabel'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { ReasonField } from '#/documents/sales/credit/parts/ReasonField'
import type { PurchaseDebitNote } from '#/documents/sales/notes/client'
import {
  returnDoc,
  returnWords,
  withdrawReturnWords,
} from '#/documents/sales/notes/rules/stepWords'
import { RATE_DIFFERENCE, returnPieces } from '#/documents/sales/notes/rules/supplierReturn'
import { noteError } from '#/documents/server-bills/parts/noteError'
import { NoteRow } from '#/documents/server-bills/parts/NoteRow'
import type { PurchaseBill } from '#/documents/purchases/client'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { AllowedLess } from '../parts/AllowedLess'
import { ReturnRow } from '../parts/ReturnRow'
import { useSupplierReturn } from './useSupplierReturn'

interface SupplierReturnScreenProps {
  bill: PurchaseBill
  onBack: () => void
  /** Goods went back, so the bill's figures have changed. */
  onChanged: () => void
  /** The reason that a new one begins with. */
  startReason?: string | undefined
}

/** Every shop may get money back for a price that fell, also where goods rarely go back for it. */
function reasonsOf(profile: TradeProfile): readonly TriLabel[] {
  const reasons = supplierReturnReasonsFor(profile)
  // The first entry of a label is its English text, and that is what tells the reasons apart. The
  // check keeps the rate reason from being listed twice where the trade has it already.
  const hasRate = reasons.some(([english]) => english === RATE_DIFFERENCE)
  return hasRate ? reasons : [...reasons, RETURN_REASON.rate]
}

/** What comes off one purchase bill: goods that go back to the supplier, or money that he credits. */
export function SupplierReturnScreen({
  bill,
  onBack,
  onChanged,
  startReason,
}: SupplierReturnScreenProps) {
  const back = useSupplierReturn(bill, onChanged, startReason)
  const { notes, load } = back
  // Back goes through this instead of onBack, with word on whether something is typed, so that a
  // half-filled return is not dropped by one press.
  const leave = useAskedBack(back.isTyped, onBack)
  // Notes that have been loaded stay on the page, also when a later load fails: the error and the
  // waiting rows are for the time when there are none yet. Without a connection and without notes
  // only the explanation is shown, since rows that seem to load would never arrive.
  return (
    <DocFrame
      title={tr('Return to supplier')}
      sub={trf('Debit note · {0}', bill.vendorName || tr('Purchase bill'))}
      onBack={leave}
      online={load.online}
    >
      <CannotSave form="POST /debit-notes" />
      {!load.online && (
        <Note>
          {tr(
            'A debit note gets its number from the server, and issuing it moves your stock and what you owe in one step — so it can only be made online. Reconnect to return goods.',
          )}
        </Note>
      )}
      {!notes && Boolean(load.error) && (
        <ErrorState
          error={load.error}
          body={noteError(load.error)}
          onRetry={() => void load.reload()}
        />
      )}
      {!notes && !load.error && load.online && <LoadingRows rows={3} />}
      {notes && (
        <>
          {notes.length > 0 && <Section>{tr('RETURNS ON THIS BILL')}</Section>}
          {notes.map((note) => (
            <OneReturn key={note.id} note={note} back={back} />
          ))}
          <Section>{tr('NEW RETURN')}</Section>
          <NewReturn bill={bill} back={back} />
        </>
      )}
    </DocFrame>
  )
}

/**
 * Taken from the hook itself, so a change in what it returns is checked in every component below.
 */
type Back = ReturnType<typeof useSupplierReturn>

function OneReturn({ note, back }: { note: PurchaseDebitNote; back: Back }) {
  // A note without a number gets null here, so NoteRow is never handed undefined.
  const { id, status, debitNoteNumber: number = null, totalPaise } = note
  const { steps } = back
  // Only the note being worked on is shown as busy, but the buttons of all notes are held back
  // meanwhile, and while offline. A note with amountPaise is for money only: its text does not
  // speak of stock, and it has no "allowed less", which is offered for goods.
  return (
    <NoteRow
      number={number}
      status={status}
      reason={returnWords(note)}
      taxable={note.taxableAmountPaise}
      tax={note.totalTaxPaise}
      roundOff={note.roundOffPaise}
      total={totalPaise}
      flagged={note.requiresReview}
      busy={steps.working === id}
      disabled={back.isBusy || !back.load.online}
      onIssue={() => steps.askToIssue(note)}
      onCancel={() => steps.cancel(id)}
      onWithdraw={() => steps.askToWithdraw(note, withdrawReturnWords(note))}
      issuedNote={
        note.amountPaise
          ? tr('Issued. What you owe this supplier has gone down.')
          : tr('Issued. Stock and what you owe this supplier have both gone down.')
      }
      doc={returnDoc(note)}
      more={
        !note.amountPaise && (
          <AllowedLess
            note={note}
            disabled={back.isBusy || !back.load.online}
            onDone={back.takeChanged}
          />
        )
      }
    />
  )
}

function NewReturn({ bill, back }: { bill: PurchaseBill; back: Back }) {
  const { typed, serials, picks, bad, missing, tracked, isMoney, isBusy, problem } = back
  // One press can make several notes, one for each line, and the button says how many: soap and
  // rope give "Create 2 draft notes". When one of them is left after a failure, it reads "Create
  // draft". While they are being made, neither the fields nor the button can be used.
  return (
    <Card gap={8}>
      <Words>
        {isMoney
          ? tr('Type how many rupees the supplier takes off each item, GST included.')
          : tr('Type the quantity against each item that went back.')}
      </Words>
      {bill.lines.map((line, at) => {
        // The lines keep the order of the bill, and everything typed is kept under the line's id,
        // not its place.
        const { id, productId } = line
        // There is a pick only for a line that takes part in the return.
        const picked = picks.find((pick) => pick.id === id)
        // Serial numbers are asked for only when the line takes part and its item is tracked. A
        // line typed as words has no productId and so is never asked.
        const hasPieces = picked && Boolean(productId && tracked.has(productId))
        return (
          <ReturnRow
            key={id}
            line={line}
            first={at === 0}
            quantity={typed[id] ?? ''}
            isBad={bad.includes(id)}
            disabled={isBusy}
            onType={(quantity) => back.type(id, quantity)}
            inRupees={isMoney}
            inPieces={back.inPieces.has(id)}
            onCount={(isByPiece) => back.count(id, isByPiece)}
            pieces={
              hasPieces
                ? {
                    need: returnPieces(picked.quantity, line.unitFactor),
                    chosen: serials[id] ?? [],
                    isMissing: missing.includes(id),
                    // Replaces the chosen numbers of this line and leaves those of the other lines
                    // alone.
                    onChoose: (chosen) => back.choose(id, chosen),
                  }
                : undefined
            }
          />
        )
      })}
      <ReasonField
        value={back.reason}
        onChange={back.setReason}
        disabled={isBusy}
        reasonsOf={reasonsOf}
        asks={tr('Reason (e.g. damaged in transit)')}
      />
      <MoneyQuestions back={back} />
      {problem !== '' && (
        <Words tone="danger" alert>
          {problem}
        </Words>
      )}
      <Btn
        label={
          back.isCreating
            ? tr('Creating…')
            : back.drafts > 1
              ? trf('Create {0} draft notes', back.drafts)
              : tr('Create draft')
        }
        disabled={isBusy || !back.load.online}
        onPress={() => void back.create()}
      />
      {!isMoney && (
        <Words tone="quiet">
          {tr(
            'The return has the GST of the bill that the goods came on. It is shown on the draft before you issue it.',
          )}
        </Words>
      )}
    </Card>
  )
}

/** What has to be known where a price fell. */
function MoneyQuestions({ back }: { back: Back }) {
  const { wentBack, asksGst, hasGst, isBusy } = back
  // null means that the question does not arise, for example because the reason has nothing to do
  // with a price. It differs from false, which is the answer "only money".
  if (wentBack === null) return null
  return (
    <>
      <Section>{tr('Did goods go back?')}</Section>
      <Chips
        options={[
          ['no', tr('No, only money')],
          ['yes', tr('Yes, goods went back')],
        ]}
        value={wentBack ? 'yes' : 'no'}
        onChange={(answer) => {
          // Pressing the answer that is already chosen does nothing. That matters because a switch
          // empties the fields, as rupees must not be read as pieces. While drafts are being made
          // the mode may not change either.
          if (!isBusy && (answer === 'yes') !== wentBack) back.setWentBack(answer === 'yes')
        }}
      />
      {asksGst && (
        <>
          <Section>{tr('GST on the credit note')}</Section>
          <Chips
            options={[
              ['yes', tr('Yes')],
              ['no', tr('No')],
            ]}
            value={hasGst}
            onChange={(answer) => {
              // Unlike the first question, this answer is kept as the chip's own "yes" or "no", so
              // that it can also be not given yet; create then asks for it.
              if (!isBusy) back.setHasGst(answer)
            }}
          />
        </>
      )}
    </>
  )
}
