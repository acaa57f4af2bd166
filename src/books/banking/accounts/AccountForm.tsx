/*
 * Adds an account or edits one, depending on whether `existing` is given. The draft lives in the
 * sheet that holds this form; on each render `accountProblem` judges it and `accountBody` turns it
 * into what would be sent. Saving takes two steps: the button opens a question, and confirming it
 * books the change. The account that comes back goes to `onDone`, and the caller closes the sheet.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { Button } from '#/ui/form/Button'
import { Choice } from '#/ui/form/Choice'
import { Confirm } from '#/ui/form/Confirm'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Field } from '#/ui/form/Field'
import type { SheetForm } from '#/ui/page/DraftSheet'
import { useBooking } from '#/ui/page/useBooking'
import { type AccountBody, type BankAccount, createAccount, updateAccount } from '../client'
import { accountBody, type AccountDraft, accountProblem } from '../rules/accountDraft'

/**
 * `label` is for the choice, `word` for the middle of a sentence, as in "Add Drawer as a cash
 * account?". The texts are put through `tr` where they are shown, not here, as this list is built
 * once at load.
 */
const KINDS = [
  { value: 'CASH', label: trk('Cash'), word: trk('cash') },
  { value: 'BANK', label: trk('Bank'), word: trk('bank') },
  { value: 'WALLET', label: trk('Wallet / UPI'), word: trk('wallet') },
  { value: 'CREDIT_CARD', label: trk('Credit card'), word: trk('credit card') },
] as const

interface AccountFormProps {
  form: SheetForm<AccountDraft>
  /** Left out, it adds one. */
  existing?: BankAccount
  /**
   * Called with the account as the server returned it, and only after a successful save.
   */
  onDone: (account: BankAccount) => void
}

export function AccountForm({ form, existing, onDone }: AccountFormProps) {
  const { draft, set, close } = form
  const [asking, setAsking] = useState(false)
  // The id, or `new`, is part of the form's name, so each edited account has a name apart from the
  // others and from the adding form.
  const { busy, problem, book } = useBooking<BankAccount>({
    form: `account ${existing?.id ?? 'new'}`,
    doing: tr('add accounts'),
    refused: tr('Your account cannot add or change cash and bank accounts. Ask the owner.'),
    tell: ({ name }) => name,
  })
  const fault = accountProblem(draft)
  // Built with `existing`, so for an edit it can come out empty, which `isReady` takes as nothing
  // to save.
  const body = accountBody(draft, existing)
  // Holds back the fault until one of these four has text. A new, blank form would otherwise open
  // with a complaint about what nobody has typed yet.
  const isTouched = [draft.name, draft.accountNumber, draft.ifsc, draft.opening].some(Boolean)
  // Needs a draft without fault and at least one key to send, so an edit that yields an empty body
  // leaves the button disabled.
  const isReady = fault === null && Object.keys(body).length > 0
  const isBank = draft.type === 'BANK'

  async function save(): Promise<void> {
    // Creating needs type and name whatever the body holds. The body is spread last, so its values
    // win where both have a key. An update sends the body alone.
    const whole: AccountBody = { type: draft.type, name: draft.name.trim(), ...body }
    const saved = await book((keyed) =>
      existing ? updateAccount(existing.id, body, keyed) : createAccount(whole, keyed),
    )
    // The question closes whether or not the save worked. After a failure the button is back, with
    // the problem above it and the draft untouched.
    setAsking(false)
    if (saved) onDone(saved)
  }

  // The fields stay editable while the question is open. If an edit makes the draft unfit,
  // `isReady` turns false and the button replaces the question; `asking` stays true, so the
  // question returns as soon as the draft is fit again. A problem from saving takes precedence
  // over a fault in the draft.
  return (
    <>
      <CannotSave form="POST /bank-accounts" />
      <Field
        label={tr('NAME')}
        placeholder={tr('e.g. HDFC Current, Counter cash')}
        autoCapitalize="words"
        maxLength={120}
        value={draft.name}
        onChangeText={(name) => set({ name })}
      />
      <Choice
        label={tr('KIND')}
        value={draft.type}
        options={KINDS.map(({ value, label }) => ({ value, label: tr(label) }))}
        onChange={(type) => set({ type })}
      />
      {draft.type !== 'CASH' && (
        <Field
          label={tr('BANK OR APP')}
          placeholder={tr('e.g. HDFC Bank, Paytm')}
          autoCapitalize="words"
          maxLength={120}
          value={draft.bankName}
          onChangeText={(bankName) => set({ bankName })}
        />
      )}
      {isBank && <BankFields form={form} isNew={!existing} />}
      <Field
        label={
          existing
            ? tr('OPENING BALANCE, ₹ (LEAVE BLANK TO KEEP)')
            : tr('OPENING BALANCE, ₹ (OPTIONAL)')
        }
        placeholder={tr('What was in it on the day you start')}
        // The other one has no minus.
        keyboardType={isBank ? 'numeric' : 'decimal-pad'}
        value={draft.opening}
        onChangeText={(opening) => set({ opening })}
      />
      {draft.opening !== '' && (
        <Field
          isDay
          label={tr('OPENING BALANCE AS ON (YYYY-MM-DD)')}
          placeholder={todayIso()}
          keyboardType="numbers-and-punctuation"
          maxLength={10}
          value={draft.openingDay}
          onChangeText={(openingDay) => set({ openingDay })}
        />
      )}
      <ErrorNote message={problem || (isTouched && fault ? tr(fault) : null)} />
      {asking && isReady ? (
        <Confirm
          text={existing ? changeQuestion(existing) : newQuestion(draft, body)}
          confirmLabel={existing ? tr('Save') : tr('Add account')}
          busy={busy}
          onConfirm={() => void save()}
          onCancel={() => setAsking(false)}
        />
      ) : (
        <>
          <Button
            label={existing ? tr('Save changes') : tr('Add account')}
            disabled={!isReady}
            onPress={() => setAsking(true)}
          />
          <Button label={tr('Cancel')} kind="ghost" onPress={close} />
        </>
      )}
    </>
  )
}

const changeQuestion = ({ name }: BankAccount): string =>
  trf('Save the changes to {0}? Its balance history is kept.', name)

/**
 * With the name "Drawer", kind CASH and 200000 paise, this asks "Add Drawer as a cash account,
 * opening at ₹2,000.00?". The name is trimmed here just as `save` trims it.
 */
function newQuestion({ type, name }: AccountDraft, body: Partial<AccountBody>): string {
  const kind = KINDS.find(({ value }) => value === type)?.word ?? ''
  // Both a missing opening balance and one of 0 leave the phrase out. A negative one is truthy and
  // is shown.
  const opening = body.openingBalancePaise
    ? trf(', opening at {0}', formatPaise(body.openingBalancePaise))
    : ''
  return trf('Add {0} as a {1} account{2}?', name.trim(), tr(kind), opening)
}

/**
 * Rendered only for the kind BANK. An existing account's number is not filled in for editing: the
 * label says that blank keeps the old one.
 */
function BankFields({ form, isNew }: { form: SheetForm<AccountDraft>; isNew: boolean }) {
  const { draft, set } = form
  return (
    <>
      <Field
        label={tr('BRANCH (OPTIONAL)')}
        autoCapitalize="words"
        maxLength={120}
        value={draft.branch}
        onChangeText={(branch) => set({ branch })}
      />
      <Field
        label={
          isNew ? tr('ACCOUNT NUMBER (OPTIONAL)') : tr('NEW ACCOUNT NUMBER (LEAVE BLANK TO KEEP)')
        }
        keyboardType="number-pad"
        maxLength={20}
        value={draft.accountNumber}
        onChangeText={(accountNumber) => set({ accountNumber })}
      />
      <Field
        label={tr('IFSC (OPTIONAL)')}
        autoCapitalize="characters"
        maxLength={11}
        value={draft.ifsc}
        onChangeText={(ifsc) => set({ ifsc })}
      />
    </>
  )
}
