/*
 * Settles the debt an issued credit note leaves, by paying money out or by keeping it as store
 * credit. PayBackCard loads the state and picks what to draw: Owed while something is owed, a
 * short note once it was paid back, or nothing. Owed runs both bookings and hands each new state
 * up through onState, which redraws the card and starts a sync. When a finance company shared in
 * the bill, an amount is typed and the debt may be settled in several rounds; otherwise the whole
 * sum goes at once.
 */
import { useState } from 'react'
import { depositAccountFor, depositChoices } from '#/books/banking/rules/depositAccount'
import { type AccountName, type BankAccount, listAccounts } from '#/books/banking/client'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { keepStoreCredit } from '#/masters/parties/credit/client'
import { Words } from '#/ui/Words'
import {
  type CreditNotePayBack,
  creditNotePayBack,
  payBackCreditNote,
} from '#/sell/issued/cards/client'
import { isUnanswered } from '#/net/refusals'
import { alert } from '#/platform/alert'
import { canDo } from '#/settings/team/rules/canDo'
import { syncNow } from '#/store/sync/syncNow'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { confirm } from '#/ui/doc/confirm'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { errText } from '#/ui/doc/errText'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { ASK_FOR_REFUND } from '../rules/mayRefund'
import {
  cashShort,
  owesCustomer,
  PAY_BACK_WAYS,
  payBackSource,
  type PayBackWay,
} from '../rules/payBack'

interface PayBackCardProps {
  noteId: string
  customer: string
}

/**
 * One shared array, so the fallback keeps the same identity from render to render.
 */
const NO_ACCOUNTS: readonly BankAccount[] = []

/** Settles what an issued credit note owes the customer: in money, or for the next bill. */
export function PayBackCard({ noteId, customer }: PayBackCardProps) {
  const state = useLoadOnline(() => creditNotePayBack(noteId), [noteId])
  const { data, error, reload, setData, online } = state
  // What a customer is owed must not vanish because it could not be read, nor seem to be nothing meanwhile.
  if (!data) {
    if (error)
      return <ErrorState error={error} body={errText(error)} onRetry={() => void reload()} />
    return online ? <LoadingRows rows={1} /> : null
  }
  // With nothing owed, the card shrinks to a note of what was paid back, or to nothing if that is
  // zero. With a financer the note names nobody, because the money may have gone to either party.
  if (!owesCustomer(data)) {
    const paidBack = formatPaise(data.paidBackPaise)
    return data.paidBackPaise > 0 ? (
      <Note>
        {data.financer
          ? trf('{0} already paid back.', paidBack)
          : trf('{0} paid back to {1}.', paidBack, customer)}
      </Note>
    ) : null
  }
  return (
    <Owed
      noteId={noteId}
      customer={customer}
      state={data}
      online={online}
      onState={(next) => {
        // The card changes first; the sync is not awaited and so does not hold it up.
        setData(next)
        void syncNow()
      }}
    />
  )
}

interface OwedProps extends PayBackCardProps {
  /**
   * Owned by PayBackCard. Once a new state owes nothing, this component is unmounted along with
   * its text and its problem.
   */
  state: CreditNotePayBack
  online: boolean
  onState: (state: CreditNotePayBack) => void
}

function Owed({ noteId, customer, state, online, onState }: OwedProps) {
  const access = useMyBoxes()
  const mayRefund = canDo(access, 'billing.refund')
  const { financer, isWalkIn = false, oldGoodsPaise = 0 } = state
  // The right to refund covers both ways. The right to adjust is enough for store credit alone,
  // which a walk-in cannot have, so that pair sees no chips, no field and no button.
  const mayKeep = mayRefund || (!isWalkIn && canDo(access, 'billing.adjust'))
  const [typed, setTyped] = useState('')
  // Text that cannot be read counts as 0, which keeps the button disabled.
  const typedPaise = rupeesToPaise(typed) ?? 0
  // Paying exactly what is owed is allowed. With 50000 paise owed, a typed 500 rupees passes and
  // 501 is too much.
  const isTooMuch = typedPaise > state.owedPaise
  // What a finance company has paid is its own, and only the shop knows how much that was.
  const amountPaise = financer ? typedPaise : state.owedPaise
  const amount = formatPaise(amountPaise)
  const [chosen, setWay] = useState<PayBackWay>('CASH')
  // Without the right to refund, the initial CASH never takes effect: the way is forced to the
  // next bill, whatever the state holds.
  const way = mayRefund ? chosen : 'NEXT'
  // The account the user tapped. It outlives a change of way, so it is only a wish that
  // depositAccountFor weighs against the current source.
  const [tapped, setTapped] = useState<string | null>(null)
  // Whoever may not see what is in the accounts gets their names alone.
  const accounts: readonly (AccountName & Partial<BankAccount>)[] =
    useLoadOnline(listAccounts, []).data?.accounts ?? NO_ACCOUNTS
  const doing = tr('pay this back')
  // What one booking settled. With a financer it is the growth of the paid sum: 20000 paise before
  // and 50000 after means 30000 was booked. Otherwise it is the whole debt as it stood before.
  const booked = ({ paidBackPaise }: CreditNotePayBack) =>
    formatPaise(financer ? paidBackPaise - state.paidBackPaise : state.owedPaise)
  const paying = useBooking<CreditNotePayBack>({
    doing,
    tell: booked,
    form: `pay back ${noteId}`,
    onFound: (found) => {
      onState(found)
      // The card goes with its sentence: there is nothing left to pay.
      alert(
        tr('Pay it back'),
        trf(
          'Your first press was booked: {0}. What you changed after it is not in there.',
          booked(found),
        ),
      )
    },
  })
  // Has its own form name, apart from paying, and so its own busy flag and problem. The tell
  // function reads owed, which is declared further down; that works as long as it is called after
  // this render has passed that line.
  const keeping = useBooking<unknown>({
    doing,
    ...(!financer && { tell: () => owed }),
    form: `keep credit ${noteId}`,
  })
  const owed = formatPaise(state.owedPaise)
  // From here on a missing source means store credit: it decides which problem is shown, the
  // button's label and which of keep and pay is run.
  const source = payBackSource(way)
  const choices = source ? depositChoices(source, accounts) : []
  const bankAccountId = source && depositAccountFor(source, accounts, tapped)
  // The balance is missing for users who get account names alone, and until the accounts are
  // loaded; cashShort is then given undefined.
  const cash = accounts.find(({ type, isActive }) => type === 'CASH' && isActive)
  // Either booking locks the button, so money cannot be paid out while the same debt is being kept
  // as credit.
  const busy = paying.busy || keeping.busy
  const problem = source ? paying.problem : keeping.problem

  /** Refused, it may be settled from another phone: nobody is to be paid twice. */
  async function readAnew(refusal: unknown): Promise<never> {
    // A refusal brings the current state onto the card; if that cannot be read either, the old one
    // is kept. A call without an answer skips this step.
    if (!isUnanswered(refusal)) onState(await creditNotePayBack(noteId).catch(() => state))
    // Thrown again so that book still sees a failure; without it the refusal would pass for a
    // success.
    throw refusal
  }
  // An amount is sent only when a financer makes partial settlement possible; in the other case
  // the request carries none.
  const part = financer ? { amountPaise } : {}
  async function keep(): Promise<void> {
    // The answer of keepStoreCredit is not used, so true marks the success that the check below
    // looks for.
    const kept = await keeping.book(async (keyed) => {
      await keepStoreCredit(noteId, keyed, part.amountPaise).catch(readAnew)
      return true
    })
    if (!kept) return
    setTyped('')
    // Stands in if the reread fails after the credit was kept. Of 80000 paise owed, keeping 30000
    // leaves 50000; without a financer the amount equals the debt and leaves 0. The amount is the
    // one from the press, as clearing the field does not change this closure.
    const left = { ...state, owedPaise: state.owedPaise - amountPaise }
    onState(await creditNotePayBack(noteId).catch(() => left))
  }
  async function pay(by: 'CASH' | 'UPI' | 'BANK'): Promise<void> {
    // The account is named only when one was settled on.
    const body = { source: by, ...(bankAccountId && { bankAccountId }), ...part }
    // The catch sits inside the booked call, so the state is read anew before book handles the
    // refusal.
    const after = await paying.book((keyed) =>
      payBackCreditNote(noteId, body, keyed).catch(readAnew),
    )
    if (!after) return
    // Emptied so that the next party's part is typed afresh and not booked with the last figure.
    setTyped('')
    onState(after)
  }
  const wayLabel = tr(PAY_BACK_WAYS.find((one) => one.way === way)?.label ?? '')
  // Nothing is booked straight from the button: both ways ask for confirmation first, with the
  // amount in the question. The button is disabled while busy or offline, for zero or less, and
  // for more than is owed. The cash warning does not block it.
  return (
    <>
      <Section>{tr('Pay it back')}</Section>
      <Card gap={8}>
        <Words>
          {[
            financer
              ? trf(
                  '{0} is owed back. What {1} has paid of it is theirs: give each their own part, one after the other.',
                  owed,
                  financer,
                )
              : trf('{0} had paid this bill, so {1} is owed back.', customer, owed),
            state.paidBackPaise > 0 &&
              trf('{0} already paid back.', formatPaise(state.paidBackPaise)),
            oldGoodsPaise > 0 &&
              trf(
                '{0} of it was paid with old goods. If they go home as well, first record a refund of that payment.',
                formatPaise(oldGoodsPaise),
              ),
          ]
            .filter(Boolean)
            .join(' ')}
        </Words>
        {!mayRefund && <Words>{tr(ASK_FOR_REFUND)}</Words>}
        {mayKeep && (
          <Chips
            options={PAY_BACK_WAYS.flatMap(({ way: one, label }) =>
              (one === 'NEXT' ? !isWalkIn : mayRefund) ? [[one, tr(label)] as const] : [],
            )}
            value={way}
            onChange={setWay}
          />
        )}
        {mayKeep && financer && (
          <Input
            placeholder={tr('Amount')}
            keyboardType="decimal-pad"
            value={typed}
            editable={!busy}
            onChangeText={setTyped}
          />
        )}
        {isTooMuch && <Words tone="danger">{trf('Only {0} is owed back.', owed)}</Words>}
        {choices.length > 0 && (
          <>
            <Words>{tr('Pay from')}</Words>
            <Chips
              options={choices.map(({ id, name }) => [id, name] as const)}
              value={bankAccountId ?? ''}
              onChange={setTapped}
            />
          </>
        )}
        {way === 'CASH' && cashShort(cash?.balancePaise, amountPaise) && (
          <Words tone="warning">
            {tr(
              'There is less cash in hand than this. You can still record it — check the cash box first.',
            )}
          </Words>
        )}
        {mayKeep && !source && amountPaise > 0 && (
          <Words>
            {trf(
              "The {0} is kept as {1}'s store credit. Nothing is paid out now; use it on their next bill with Use store credit.",
              amount,
              customer,
            )}
          </Words>
        )}
        {problem !== '' && (
          <Words tone="danger" alert>
            {problem}
          </Words>
        )}
        {mayKeep && (
          <Btn
            label={
              busy
                ? tr('Working…')
                : source
                  ? trf('Pay {0} back…', amount)
                  : trf('Keep {0} as store credit…', amount)
            }
            disabled={busy || !online || amountPaise <= 0 || isTooMuch}
            onPress={() =>
              source
                ? confirm(
                    tr('Pay it back'),
                    financer
                      ? trf(
                          'Record {0} paid back by {1}? It goes in the cash book as money paid out and cannot be deleted, only voided.',
                          amount,
                          wayLabel,
                        )
                      : trf(
                          'Record {0} handed back to {1} by {2}? It goes in the cash book as money paid out and cannot be deleted, only voided.',
                          amount,
                          customer,
                          wayLabel,
                        ),
                    tr('Yes, record it'),
                    () => void pay(source),
                  )
                : confirm(
                    tr('Keep as store credit'),
                    trf(
                      'Keep {0} as store credit for {1}? No cash moves. They can spend it on a later bill.',
                      amount,
                      customer,
                    ),
                    tr('Yes, keep it'),
                    () => void keep(),
                  )
            }
          />
        )}
      </Card>
    </>
  )
}
