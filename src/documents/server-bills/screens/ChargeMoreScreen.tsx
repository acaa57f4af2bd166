/*
 * Shows what a bill comes to and the debit notes on it, and takes the extra per unit for a further
 * note. One call of useChargeMore holds the loaded bill, the typed rows and the running request;
 * its result goes down to the notes and the editor, so a request begun in one disables the other.
 * Creating, issuing and editing need the server, and their buttons are off while the phone is
 * offline. A bill that is not issued shows its sums and notes, but no editor.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useAskedBack } from '#/ui/page/useAskedBack'
import type { BillForNote, SalesDebitNote } from '#/documents/sales/notes/client'
import { extraBeforeTaxPaise } from '#/documents/sales/notes/rules/salesDebit'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { ExtraRow } from '../parts/ExtraRow'
import { noteError } from '../parts/noteError'
import { NoteRow } from '../parts/NoteRow'
import { stateWord } from '#/documents/sales/credit/rules/noteTag'
import { useChargeMore } from './useChargeMore'

interface ChargeMoreScreenProps {
  serverInvoiceId: string
  onBack: () => void
}

/** For a bill on which the customer was asked for too little. */
export function ChargeMoreScreen({ serverInvoiceId, onBack }: ChargeMoreScreenProps) {
  // Called once, here, and handed on. A second call in a child would hold its own rows and its own
  // busy flag, and the buttons would no longer block one another.
  const charge = useChargeMore(serverInvoiceId)
  const { data, error, online, reload } = charge.load
  // Going back asks first once something has been typed, as the rows live only in this screen's
  // state until they are saved.
  const back = useAskedBack(charge.isTyped, onBack)
  // Undefined until the bill has loaded, so the subtitle starts without a number.
  const number = data?.bill.invoiceNumber
  // The error and the loading rows show only while there is no data. Once a bill is there it stays
  // in view when the connection drops, with the offline note above it.
  return (
    <DocFrame
      title={tr('Charge more')}
      sub={number ? trf('Debit note · {0}', number) : tr('Debit note')}
      onBack={back}
      online={online}
    >
      {!online && (
        <Note>
          {tr(
            'A debit note gets its number from the server when it is issued, so it can only be made online. Reconnect to charge this customer more.',
          )}
        </Note>
      )}
      {!data && Boolean(error) && (
        <ErrorState error={error} body={noteError(error)} onRetry={() => void reload()} />
      )}
      {!data && !error && online && <LoadingRows rows={4} />}
      {data && (
        <>
          <BillSums bill={data.bill} />
          {data.notes.length > 0 && <Section>{tr('DEBIT NOTES ON THIS BILL')}</Section>}
          {data.notes.map((note) => (
            <OneNote key={note.id} note={note} charge={charge} />
          ))}
          {data.bill.status === 'ISSUED' ? (
            <Editor bill={data.bill} charge={charge} />
          ) : (
            <Note>
              {trf(
                'Only an issued bill can be charged more. This one is {0}.',
                stateWord(data.bill.status),
              )}
            </Note>
          )}
        </>
      )}
    </DocFrame>
  )
}

/**
 * Taken from the hook itself, so a change to what it returns is checked in the parts below, too.
 */
type Charge = ReturnType<typeof useChargeMore>

function BillSums({ bill }: { bill: BillForNote }) {
  // A bill that carries no notAskedPaise counts as 0. The amount is taken off the balance: with
  // 100000 paise due and 20000 of them not asked, the card shows 80000.
  const { totalPaise, debitedPaise, balanceDuePaise, notAskedPaise = 0 } = bill
  return (
    <Card gap={5}>
      <KV label={tr('Bill total')} value={formatPaise(totalPaise)} />
      {debitedPaise !== 0 && (
        <KV label={tr('Added by debit notes')} value={formatPaise(debitedPaise)} />
      )}
      <KV
        strong
        label={tr('Due on this bill now')}
        value={formatPaise(balanceDuePaise - notAskedPaise)}
      />
    </Card>
  )
}

/**
 * `busy` marks just the note whose request is running, while `disabled` holds back the buttons of
 * the other notes as well, and of this one when offline. A draft may have no number yet; `doc`
 * then gets null, not undefined.
 */
function OneNote({ note, charge }: { note: SalesDebitNote; charge: Charge }) {
  const { id, status, debitNoteNumber: number, totalPaise, contactId } = note
  return (
    <NoteRow
      number={number}
      status={status}
      reason={note.reason}
      taxable={note.taxableAmountPaise}
      tax={note.totalTaxPaise}
      cess={note.cessPaise}
      total={totalPaise}
      busy={charge.working === id}
      disabled={charge.isBusy || !charge.load.online}
      onIssue={() => charge.askToIssue(note)}
      onCancel={() => charge.cancel(id)}
      onEdit={() => void charge.edit(id)}
      issuedNote={tr('Issued. Added to what the customer owes; it cannot be cancelled now.')}
      doc={{ kind: 'SALES_DEBIT_NOTE', id, number: number ?? null, totalPaise, contactId }}
    />
  )
}

function Editor({ bill, charge }: { bill: BillForNote; charge: Charge }) {
  // With `editing` set the same form changes an existing draft; without it, it makes a new one.
  // Only the heading and the label of the button differ here, and `save` is called alike for both.
  const { rows, reason, setReason, editing, isBusy, isSaving, problem, change, save } = charge
  // No result counts as 0, which hides the preview sentence. That sentence gives the extra before
  // tax only, since the items may have different GST rates.
  const extraPaise = extraBeforeTaxPaise(rows) ?? 0
  // Rows are matched to the bill's lines by position, so `rows` must keep the order of
  // `bill.lines`; otherwise a row would show another item's line. Changes go by the line's id and
  // do not depend on the order.
  return (
    <>
      <CannotSave form="POST /sales-debit-notes" />
      <Section>
        {editing
          ? trf('Edit debit note {0}', editing.debitNoteNumber ?? tr('Draft'))
          : tr('NEW DEBIT NOTE')}
      </Section>
      <Card gap={8}>
        <Words>
          {tr('Enter the EXTRA per unit, not the new price. Leave an item blank to leave it out.')}
        </Words>
        {rows.map((row, at) => (
          <ExtraRow
            key={row.originalInvoiceLineId}
            row={row}
            line={bill.lines[at]}
            first={at === 0}
            disabled={isBusy}
            onChange={(changes) => change(row.originalInvoiceLineId, changes)}
          />
        ))}
        <Input
          placeholder={tr('Reason (e.g. price revised)')}
          value={reason}
          maxLength={500}
          editable={!isBusy}
          onChangeText={setReason}
        />
        {extraPaise > 0 && (
          <Words>
            {trf(
              "{0} extra + GST at each item's own rate. The exact figures come back on the draft.",
              formatPaise(extraPaise),
            )}
          </Words>
        )}
        {problem !== '' && (
          <Words tone="danger" alert>
            {problem}
          </Words>
        )}
        <Btn
          label={isSaving ? tr('Creating…') : editing ? tr('Save changes') : tr('Create draft')}
          disabled={isBusy || !charge.load.online}
          onPress={() => void save()}
        />
      </Card>
    </>
  )
}
