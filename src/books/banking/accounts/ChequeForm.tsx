/*
 * Takes down a new cheque, received or given, and records it after a confirmation. The sheet keeps
 * the draft as typed text, and the form derives trimmed and parsed values from it on each render;
 * those derived values decide the errors, whether the button works and what is sent. While a party
 * is being typed, matching names from the local database are offered. A success is passed to
 * `onDone` as a sentence, and the form calls `close` only from Cancel, so taking the sheet away
 * after recording is up to the caller.
 */
import { useState } from 'react'
import { isIsoDate, isPostDated, todayIso } from '#/billing/calendarDay'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { matchesName } from '#/store/catalogue'
import { sortBy } from '#/store/clauses'
import { customers } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { Note } from '#/ui/compact/Note'
import { Button } from '#/ui/form/Button'
import { Choice } from '#/ui/form/Choice'
import { Confirm } from '#/ui/form/Confirm'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Field } from '#/ui/form/Field'
import { DraftSheet, type SheetForm } from '#/ui/page/DraftSheet'
import { useBooking } from '#/ui/page/useBooking'
import { type BankAccount, type ChequeRecord, createCheque } from '../client'
import { isChequeNumber } from '../rules/isChequeNumber'

/**
 * Text is held just as typed, spaces and half-written amounts included, so the fields never
 * rewrite what the user is in the middle of entering.
 */
interface ChequeDraft {
  direction: ChequeRecord['direction']
  number: string
  party: string
  amount: string
  day: string
  /**
   * Empty means no account is chosen; the request then carries no account at all.
   */
  accountId: string
}

interface ChequeFormProps {
  accounts: readonly BankAccount[]
  /** With the sentence that tells of it. */
  onDone: (recorded: string) => void
}

/** Cheques go through every account but cash. */
const chequeAccounts = (accounts: readonly BankAccount[]): BankAccount[] =>
  accounts.filter(({ isActive, type }) => isActive && type !== 'CASH')

/**
 * An account is chosen beforehand only when exactly one can take cheques. With one active bank
 * account and a cash box the bank account is filled in; with two bank accounts the choice stays
 * open.
 */
function emptyCheque(accounts: readonly BankAccount[]): ChequeDraft {
  const [only, ...others] = chequeAccounts(accounts)
  return {
    direction: 'INBOUND',
    number: '',
    party: '',
    amount: '',
    day: todayIso(),
    accountId: only && others.length === 0 ? only.id : '',
  }
}

/**
 * Customers and vendors come from the same table and are told apart by `type`. The order by name
 * carries through to the suggestions, since filtering and the Set both keep it.
 */
const liveParties = () => customers.query(notDeleted, sortBy('name'))
const MOST_NAMES = 6

/** Who may be meant: by half a name the money of a cheque would be nobody's. */
function useNamesLike(typed: string, other: 'CUSTOMER' | 'VENDOR'): string[] {
  // This must run before the early return below, because React needs the same hooks in the same
  // order on every render.
  const parties = useQuery(liveParties, [], ['name', 'aliases', 'type'])
  if (typed === '') return []
  // Leaves out the opposite type instead of asking for the wanted one, so a party marked as
  // neither is offered for both directions. Until the query has answered, the list is simply
  // empty.
  const fitting = (parties ?? []).filter(
    ({ name, aliases, type }) => type !== other && matchesName(typed, name, aliases),
  )
  // Two parties of the same name become one entry, which matters because the name serves as the
  // value of its choice.
  const names = new Set(fitting.map(({ name }) => name))
  // A name typed in full counts as settled and clears the list, even if longer names fit too: with
  // "Ravi" and "Ravi Traders" on file, typing "Ravi" offers nothing.
  return names.has(typed) ? [] : [...names].slice(0, MOST_NAMES)
}

export function ChequeSheet({
  accounts,
  onDone,
  onClose,
}: ChequeFormProps & { onClose: () => void }) {
  return (
    <DraftSheet title={tr('Record a cheque')} start={() => emptyCheque(accounts)} onClose={onClose}>
      {(form) => <ChequeForm form={form} accounts={accounts} onDone={onDone} />}
    </DraftSheet>
  )
}

export function ChequeForm({
  form: { draft, set, close },
  accounts,
  onDone,
}: ChequeFormProps & { form: SheetForm<ChequeDraft> }) {
  // Puts the confirmation in place of the buttons. It is drawn only while the draft is also ready,
  // so making a field invalid hides the question, and mending it brings the question back.
  const [asking, setAsking] = useState(false)
  const isIn = draft.direction === 'INBOUND'
  const [number, day, party] = [draft.number.trim(), draft.day.trim(), draft.party.trim()]
  // The second argument is the type to leave out, hence the vendor for a cheque received.
  const names = useNamesLike(party, isIn ? 'VENDOR' : 'CUSTOMER')
  // Null stands for text that cannot be read as an amount, and the field's error tests for exactly
  // that.
  const paise = rupeesToPaise(draft.amount)
  const isDay = isIsoDate(day)
  // The date is checked first, so a half-typed day never reaches the post-dated test.
  const isToCome = isDay && isPostDated(day)
  // `Boolean(paise)` turns away zero as well as null. Party and account are optional and have no
  // say here.
  const isReady = isChequeNumber(number) && isDay && Boolean(paise)
  const choices = chequeAccounts(accounts)
  const { busy, problem, book } = useBooking<ChequeRecord>({
    form: 'new cheque',
    doing: tr('change cheques'),
    refused: tr('Your account cannot change the cheque register. Ask the owner.'),
    tell: (cheque) => `${cheque.chequeNumber} · ${formatPaise(cheque.amountPaise)}`,
  })

  // Testing `paise` again tells TypeScript that it is a number, which `isReady` alone does not. A
  // blank party or account is left out of the request, not sent as an empty string.
  async function record(): Promise<void> {
    if (!isReady || !paise) return
    const saved = await book((keyed) =>
      createCheque(
        {
          direction: draft.direction,
          chequeNumber: number,
          chequeDate: day,
          amountPaise: paise,
          ...(party && { partyName: party }),
          ...(draft.accountId && { bankAccountId: draft.accountId }),
        },
        keyed,
      ),
    )
    // The question closes on success and failure alike. After a failure the draft is untouched and
    // the buttons return beneath the error, ready for another try.
    setAsking(false)
    if (saved) {
      // `number` and `isToCome` are those of the render in which the button was pressed, so the
      // sentence fits what was sent even if a field changed during the wait.
      onDone(trf('Cheque {0} recorded{1}.', number, isToCome ? tr(' as post-dated') : ''))
    }
  }

  return (
    <>
      <CannotSave form="POST /cheques" />
      <Choice
        value={draft.direction}
        options={[
          { value: 'INBOUND', label: tr('I received it') },
          { value: 'OUTBOUND', label: tr('I gave it') },
        ]}
        onChange={(direction) => set({ direction })}
      />
      <Field
        label={tr('CHEQUE NUMBER')}
        autoCapitalize="characters"
        maxLength={20}
        value={draft.number}
        onChangeText={(typed) => set({ number: typed })}
        error={
          draft.number !== '' && !isChequeNumber(number)
            ? tr('Letters, digits and hyphens only, up to 20.')
            : undefined
        }
      />
      <Field
        label={isIn ? tr('FROM (CUSTOMER)') : tr('TO (SUPPLIER)')}
        autoCapitalize="words"
        maxLength={191}
        value={draft.party}
        onChangeText={(typed) => set({ party: typed })}
      />
      {names.length > 0 && (
        <Choice
          value={null}
          options={names.map((name) => ({ value: name, label: name }))}
          onChange={(name) => set({ party: name })}
        />
      )}
      <Field
        label={tr('AMOUNT, ₹')}
        keyboardType="decimal-pad"
        value={draft.amount}
        onChangeText={(amount) => set({ amount })}
        error={
          draft.amount !== '' && paise === null
            ? tr('Type the amount like 25000 or 25000.50.')
            : undefined
        }
      />
      <Field
        isDay
        label={tr('DATE ON THE CHEQUE (YYYY-MM-DD)')}
        keyboardType="numbers-and-punctuation"
        maxLength={10}
        value={draft.day}
        onChangeText={(typed) => set({ day: typed })}
        error={isDay ? undefined : tr('Write the date as 2026-08-05.')}
      />
      {isToCome && (
        <Note>{`${tr('Post-dated.')} ${tr('It stays waiting until you mark it cleared.')}`}</Note>
      )}
      {choices.length > 0 && (
        <Choice
          label={isIn ? tr('DEPOSITED INTO') : tr('DRAWN ON')}
          value={draft.accountId}
          options={choices.map(({ id, name }) => ({ value: id, label: name }))}
          onChange={(accountId) => set({ accountId })}
        />
      )}
      <ErrorNote message={problem} />
      {asking && isReady ? (
        <Confirm
          text={trf(
            'Record cheque {0} for {1} {2} {3}, dated {4}{5}?',
            number,
            formatPaise(paise ?? 0),
            isIn ? tr('received from') : tr('given to'),
            party || (isIn ? tr('a customer') : tr('a supplier')),
            day,
            isToCome ? tr(' (post-dated)') : '',
          )}
          confirmLabel={tr('Record cheque')}
          busy={busy}
          onConfirm={() => void record()}
          onCancel={() => setAsking(false)}
        />
      ) : (
        <>
          <Button label={tr('Record cheque')} disabled={!isReady} onPress={() => setAsking(true)} />
          <Button label={tr('Cancel')} kind="ghost" onPress={close} />
        </>
      )}
    </>
  )
}
