/*
 * Edits the lender, the last four account digits and the notes of a loan in a sheet. EditLoanForm
 * fills a draft from the loan, and Fields compares that draft with the loan on each render to find
 * what changed. Save sends only those changes through useBooking, and the server's answer goes to
 * onDone.
 */
import { isLast4 } from '#/billing/typedFields'
import { tr } from '#/i18n/tr'
import { Button } from '#/ui/form/Button'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { errorText, isForbidden } from '#/ui/form/failures'
import { Field } from '#/ui/form/Field'
import { DraftSheet, type SheetForm } from '#/ui/page/DraftSheet'
import { useBooking } from '#/ui/page/useBooking'
import { type Loan, updateLoan } from '../client'
import { SHORTEST_LENDER } from '../rules/loanDraft'

interface EditLoanFormProps {
  loan: Loan
  onDone: (changed: Partial<Loan>) => void
  onClose: () => void
}

interface Details {
  lender: string
  digits: string
  notes: string
}

/** What may change of a loan: not what its repayments were split by. */
export function EditLoanForm({ loan, onDone, onClose }: EditLoanFormProps) {
  // Digits and notes may be null or absent, and become empty text because the fields need a
  // string.
  const start = (): Details => ({
    lender: loan.lenderName,
    digits: loan.accountNumberLast4 ?? '',
    notes: loan.notes ?? '',
  })
  return (
    <DraftSheet title={tr('Loan details')} start={start} onClose={onClose}>
      {(form) => <Fields loan={loan} form={form} onDone={onDone} />}
    </DraftSheet>
  )
}

interface FieldsProps {
  loan: Loan
  form: SheetForm<Details>
  onDone: (changed: Partial<Loan>) => void
}

function Fields({ loan, form: { draft, set, close }, onDone }: FieldsProps) {
  const { lender, digits, notes } = draft
  const { busy, problem, book } = useBooking({
    form: `loan ${loan.id}`,
    // A refusal for lack of rights gets a sentence that says whom to ask; other failures keep
    // their usual text.
    why: (error) =>
      isForbidden(error)
        ? tr('Your account cannot change loans. Ask the owner.')
        : errorText(error),
  })

  const lenderName = lender.trim()
  const typedDigits = digits.trim()
  // A field joins only when its trimmed text differs, so a space added after the lender's name is
  // no change. Digits that are emptied are left out of the patch, while emptied notes are sent as
  // empty text.
  const changes = {
    ...(lenderName !== loan.lenderName && { lenderName }),
    ...(typedDigits !== '' &&
      typedDigits !== loan.accountNumberLast4 && { accountNumberLast4: typedDigits }),
    ...(notes.trim() !== (loan.notes ?? '') && { notes: notes.trim() }),
  }
  // Empty digits are accepted because a loan may have none; "123" is not, and blocks saving until
  // it is completed or cleared.
  const areDigitsGood = typedDigits === '' || isLast4(typedDigits)
  const isReady =
    Object.keys(changes).length > 0 && lenderName.length >= SHORTEST_LENDER && areDigitsGood

  async function save(): Promise<void> {
    // When book yields nothing, onDone is not called, and the draft stays on the screen beside the
    // problem.
    const saved = await book(() => updateLoan(loan.id, changes))
    if (saved) onDone(saved)
  }

  return (
    <>
      <Field
        label={tr('LENDER')}
        autoCapitalize="words"
        maxLength={140}
        value={lender}
        onChangeText={(text) => set({ lender: text })}
      />
      <Field
        label={tr('LAST 4 DIGITS OF LOAN A/C')}
        keyboardType="number-pad"
        maxLength={4}
        value={digits}
        onChangeText={(text) => set({ digits: text })}
        error={areDigitsGood ? undefined : tr('Exactly four digits.')}
      />
      <Field
        multiline
        label={tr('NOTES')}
        maxLength={500}
        value={notes}
        onChangeText={(text) => set({ notes: text })}
      />
      <ErrorNote message={problem} />
      <Button label={tr('Save')} busy={busy} disabled={!isReady} onPress={() => void save()} />
      <Button label={tr('Cancel')} kind="ghost" onPress={close} />
    </>
  )
}
