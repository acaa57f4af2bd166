/*
 * Moves money between two of the accounts, after a confirmation. The sheet keeps the draft as ids
 * and typed text; the form looks the accounts up, parses the amount, and gathers both in one value
 * that exists only when everything is valid. The button, the overdraft warning, the question and
 * the request all rest on that value. On success the caller gets a sentence through `onDone`; the
 * form itself calls `close` only from Cancel.
 */
import { useState } from 'react'
import { isIsoDate, todayIso } from '#/billing/calendarDay'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { Button } from '#/ui/form/Button'
import { Choice } from '#/ui/form/Choice'
import { Confirm } from '#/ui/form/Confirm'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Field } from '#/ui/form/Field'
import { Note } from '#/ui/compact/Note'
import { DraftSheet, type SheetForm } from '#/ui/page/DraftSheet'
import { useBooking } from '#/ui/page/useBooking'
import { type BankAccount, createTransfer, type MovedMoney } from '../client'
import { overdraws } from '../rules/depositAccount'

/**
 * An empty id means no account is chosen yet. The amount stays as typed and is parsed on each
 * render.
 */
interface TransferDraft {
  fromId: string
  toId: string
  amount: string
  day: string
  reference: string
}

interface TransferSheetProps {
  title: string
  accounts: readonly BankAccount[]
  /** What it starts with. */
  fromId?: string
  toId?: string
  /** With the sentence that tells of it. */
  onDone: (moved: string) => void
  onClose: () => void
}

/**
 * Without starting ids both choices begin empty. The rest parameter, named `form`, carries the
 * accounts and the two callbacks.
 */
export function TransferSheet({ title, fromId = '', toId = '', ...form }: TransferSheetProps) {
  return (
    <DraftSheet<TransferDraft>
      title={title}
      start={() => ({ fromId, toId, amount: '', day: todayIso(), reference: '' })}
      onClose={form.onClose}
    >
      {(sheet) => <TransferForm form={sheet} accounts={form.accounts} onDone={form.onDone} />}
    </DraftSheet>
  )
}

interface TransferFormProps {
  form: SheetForm<TransferDraft>
  accounts: readonly BankAccount[]
  onDone: (moved: string) => void
}

export function TransferForm({ form: { draft, set, close }, accounts, onDone }: TransferFormProps) {
  const [asking, setAsking] = useState(false)
  // Searches all accounts, not just the active ones, and gives an empty string for an unknown id.
  const nameOf = (id: string): string => accounts.find((one) => one.id === id)?.name ?? ''
  // The order is amount, source, destination, matching {0}, {1} and {2} in both sentences that
  // spread it. `as const` fixes the length at three.
  const wordsOf = ({ amountPaise, fromId, toId }: MovedMoney) =>
    [formatPaise(amountPaise), nameOf(fromId), nameOf(toId)] as const
  const { busy, problem, book } = useBooking<MovedMoney>({
    form: 'move money',
    doing: tr('move money'),
    refused: tr('Your account cannot move money between accounts. Ask the owner.'),
    tell: (moved) => trf('{0} from {1} to {2}', ...wordsOf(moved)),
  })
  const active = accounts.filter(({ isActive }) => isActive)
  // Looked up among the active accounts, so a starting id that belongs to an inactive one finds
  // nothing and the form is not ready.
  const from = active.find(({ id }) => id === draft.fromId)
  // Picking as source the account already set as destination leaves `draft.toId` as it was. The
  // second test makes `to` undefined then, so money cannot be moved from an account to itself.
  const to = active.find(({ id }) => id === draft.toId && id !== draft.fromId)
  const paise = rupeesToPaise(draft.amount)
  const day = draft.day.trim()
  // Carries the checked values together, so later code needs a single null test. An amount of zero
  // fails here just as an unreadable one does.
  const ready = from && to && paise && isIsoDate(day) ? { from, to, paise } : null
  // A warning, not a bar: the danger note appears and the confirm button reads "Transfer anyway",
  // but the move can still be sent. Credit cards are exempt. An account holding ₹1,000 from which
  // ₹1,500 is moved would bring it up.
  const isTooMuch =
    ready !== null &&
    ready.from.type !== 'CREDIT_CARD' &&
    overdraws(ready.from.balancePaise, ready.paise)
  const choices = (some: readonly BankAccount[]) =>
    some.map(({ id, name }) => ({ value: id, label: name }))

  async function move(): Promise<void> {
    if (!ready) return
    const reference = draft.reference.trim()
    // The idempotency key goes into the body as well as along with `keyed`. Both come from the
    // same `keyed`, so they cannot differ. A blank reference is left out.
    const moved = await book((keyed) =>
      createTransfer(
        {
          fromBankAccountId: ready.from.id,
          toBankAccountId: ready.to.id,
          amountPaise: ready.paise,
          transferredAt: day,
          ...(reference && { reference }),
          idempotencyKey: keyed.headers['Idempotency-Key'],
        },
        keyed,
      ),
    )
    // The question closes whether or not the move was booked; after a failure the draft remains
    // for another try.
    setAsking(false)
    // Worded from the answer, not the draft, so it names the amount and accounts that came back.
    if (moved) onDone(trf('Moved {0} from {1} to {2}.', ...wordsOf(moved)))
  }

  return (
    <>
      <CannotSave form="POST /bank-accounts/transfers" />
      <Choice
        label={tr('FROM')}
        value={draft.fromId}
        options={choices(active)}
        onChange={(fromId) => set({ fromId })}
      />
      <Choice
        label={tr('TO')}
        value={draft.toId}
        options={choices(active.filter(({ id }) => id !== draft.fromId))}
        onChange={(toId) => set({ toId })}
      />
      {to?.type === 'CREDIT_CARD' && (
        <Note>{tr('Paying the card bill: pick the account the money leaves from.')}</Note>
      )}
      <Field
        label={tr('AMOUNT, ₹')}
        keyboardType="decimal-pad"
        value={draft.amount}
        onChangeText={(amount) => set({ amount })}
        error={
          draft.amount !== '' && paise === null
            ? tr('Type the amount like 5000 or 5000.50.')
            : undefined
        }
      />
      <Field
        isDay
        label={tr('DATE (YYYY-MM-DD)')}
        keyboardType="numbers-and-punctuation"
        maxLength={10}
        value={draft.day}
        onChangeText={(typed) => set({ day: typed })}
        error={isIsoDate(day) ? undefined : tr('Write the date as 2026-08-05.')}
      />
      <Field
        label={tr('REFERENCE (OPTIONAL)')}
        placeholder={tr('e.g. cash deposit slip no.')}
        maxLength={120}
        value={draft.reference}
        onChangeText={(reference) => set({ reference })}
      />
      {isTooMuch && (
        <Note tone="danger">
          {trf(
            '{0} holds {1} in the books, so this takes it below zero. Check the amount, or record the receipts that put the money there first.',
            ready.from.name,
            formatPaise(ready.from.balancePaise),
          )}
        </Note>
      )}
      <ErrorNote message={problem} />
      {asking && ready ? (
        <Confirm
          text={trf(
            'Move {0} from {1} to {2}, dated {3}? Sending this twice by mistake is ignored.',
            formatPaise(ready.paise),
            ready.from.name,
            ready.to.name,
            day,
          )}
          confirmLabel={isTooMuch ? tr('Transfer anyway') : tr('Move money')}
          busy={busy}
          onConfirm={() => void move()}
          onCancel={() => setAsking(false)}
        />
      ) : (
        <>
          <Button label={tr('Move money')} disabled={!ready} onPress={() => setAsking(true)} />
          <Button label={tr('Cancel')} kind="ghost" onPress={close} />
        </>
      )}
    </>
  )
}
