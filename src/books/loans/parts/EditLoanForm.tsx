import { useState } from 'react'
import { isLast4 } from '../../../billing/typedFields'
import { tr } from '../../../i18n/tr'
import { Button } from '../../../ui/form/Button'
import { ErrorNote } from '../../../ui/form/ErrorNote'
import { errorText, isForbidden } from '../../../ui/form/failures'
import { Field } from '../../../ui/form/Field'
import { SheetScroll } from '../../../ui/surfaces/SheetScroll'
import { type Loan, updateLoan } from '../client'
import { SHORTEST_LENDER } from '../rules/loanDraft'

interface EditLoanFormProps {
  loan: Loan
  onDone: (changed: Partial<Loan>) => void
  onCancel: () => void
}

/** What may change of a loan: not what its repayments were split by. */
export function EditLoanForm({ loan, onDone, onCancel }: EditLoanFormProps) {
  const [lender, setLender] = useState(loan.lenderName)
  const [digits, setDigits] = useState(loan.accountNumberLast4 ?? '')
  const [notes, setNotes] = useState(loan.notes ?? '')
  const [busy, setBusy] = useState(false)
  const [problem, setProblem] = useState('')

  const lenderName = lender.trim()
  const typedDigits = digits.trim()
  const changes = {
    ...(lenderName !== loan.lenderName && { lenderName }),
    ...(typedDigits !== '' &&
      typedDigits !== loan.accountNumberLast4 && { accountNumberLast4: typedDigits }),
    ...(notes.trim() !== (loan.notes ?? '') && { notes: notes.trim() }),
  }
  const areDigitsGood = typedDigits === '' || isLast4(typedDigits)
  const isReady =
    Object.keys(changes).length > 0 && lenderName.length >= SHORTEST_LENDER && areDigitsGood

  async function save(): Promise<void> {
    setBusy(true)
    setProblem('')
    try {
      onDone(await updateLoan(loan.id, changes))
    } catch (error) {
      setProblem(
        isForbidden(error)
          ? tr('Your account cannot change loans. Ask the owner.')
          : errorText(error),
      )
      setBusy(false)
    }
  }

  return (
    <SheetScroll>
      <Field
        label={tr('LENDER')}
        autoCapitalize="words"
        maxLength={140}
        value={lender}
        onChangeText={setLender}
      />
      <Field
        label={tr('LAST 4 DIGITS OF LOAN A/C')}
        keyboardType="number-pad"
        maxLength={4}
        value={digits}
        onChangeText={setDigits}
        error={areDigitsGood ? undefined : tr('Exactly four digits.')}
      />
      <Field multiline label={tr('NOTES')} maxLength={500} value={notes} onChangeText={setNotes} />
      <ErrorNote message={problem} />
      <Button label={tr('Save')} busy={busy} disabled={!isReady} onPress={() => void save()} />
      <Button label={tr('Cancel')} kind="ghost" onPress={onCancel} />
    </SheetScroll>
  )
}
