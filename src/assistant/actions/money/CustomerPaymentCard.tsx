/*
 * Takes down money that a customer gave: who, how much and by which means, each starting from what
 * was said and open to correction. `save` checks the entries and books through `useMoneySave`, and
 * `savePayment` returns an outcome that is kept on the card. `tell` turns this outcome, together
 * with the balance known beforehand, into the closing sentence. The same entries can be handed to
 * the full form instead.
 */
import { formatPaise, rupeesToPaise } from '#/billing/units'
import type { PaidBy, PreparedOf } from '#/assistant/rules/preparedAction'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import type { MoneyCardProps } from '../parts/cardProps'
import { useKept } from '../parts/useKept'
import { AmountInput } from './parts/AmountInput'
import { Ending } from './parts/Ending'
import { HowPaid } from './parts/HowPaid'
import { Labelled } from '../parts/Labelled'
import { PartyPick } from './parts/PartyPick'
import { amountText } from './rules/amountText'
import { paymentAsItStands } from './rules/asItStands'
import { cardOfflineWord } from './rules/cardOfflineWord'
import type { CardParty } from './rules/cardLine'
import { type PaymentOutcome, savePayment } from './saves/saveMoney'
import { useMoneySave } from './useMoneySave'

interface CustomerPaymentProps extends MoneyCardProps {
  p: PreparedOf<'payment'>
  /** The bill that it was said to be for: paid otherwise since, it is not paid again. */
  billId?: string
}

/** @param owedPaise before they paid: an old balance is on no bill, and whatever pays it is no advance */
function tell(outcome: PaymentOutcome | null, amountPaise: number, owedPaise: number): string {
  // Null and 0 mean different things: null is a payment not yet put against bills, 0 one that
  // found no bill to go to. Null must therefore be tested first.
  const applied = outcome?.applied ?? null
  // Only what exceeds the whole debt is an advance. If ₹500.00 is paid on ₹300.00 owed and ₹300.00
  // is left over from the bills, min(300, 500 − 300) gives ₹200.00.
  const left = Math.min(outcome?.leftPaise ?? 0, amountPaise - owedPaise)
  if (applied === null) {
    return tr('Payment saved. It is not put against a bill yet: open it to apply it to bills.')
  }
  if (applied === 0 && owedPaise > 0) return tr('Payment saved and taken off what they owe.')
  if (applied === 0) {
    return tr('Payment saved. This customer has no unpaid bill, so it is kept as an advance.')
  }
  // Whoever pays less than he owes makes `left` negative, and then no advance is mentioned.
  return left > 0
    ? trf(
        'Payment saved and put against the oldest bills ({0}). {1} is kept as an advance.',
        applied,
        formatPaise(left),
      )
    : trf('Payment saved and put against the oldest bills ({0}).', applied)
}

/** Money that a customer has given. */
export function CustomerPaymentCard(props: CustomerPaymentProps) {
  const { p, billId, declined, onDecline, onOpenDoc, onOpenForm } = props
  const [party, setParty] = useKept<CardParty | null>('party', () =>
    p.party ? { id: p.party.contactId, name: p.party.name } : null,
  )
  const [amount, setAmount] = useKept('amount', () => amountText(p.amountPaise))
  // Cash is assumed when no means of payment was said.
  const [mode, setMode] = useKept<PaidBy>('mode', () => p.paidBy ?? 'CASH')
  const [outcome, setOutcome] = useKept<PaymentOutcome | null>('outcome', () => null)
  // The customer's id is part of the name, so picking another customer gives the press another
  // name.
  const money = useMoneySave(props, `guide payment ${party?.id ?? ''}`)
  const { live, online } = money
  const amountPaise = rupeesToPaise(amount)

  const save = () => {
    // Both a missing amount and 0 stop here, and nothing is booked without a customer.
    if (!party || !amountPaise) return
    void money.book(async (context) => {
      const { id: contactId, name } = party
      const money = { contactId, name, amountPaise, source: mode, billId }
      const paid = await savePayment(money, context)
      // Kept before the result is returned, so that `tell` finds the outcome when the card shows
      // its end. It is kept under a name and not worked out again when the card is opened anew.
      setOutcome(paid)
      const made = { kind: 'payment', id: paid.id, number: null, totalPaise: amountPaise } as const
      return { name, made: { ...made, draft: false } }
    })
  }
  // The amount is asked for first; the customer is asked for only once there is one.
  const notice = !amountPaise ? tr('Type the amount.') : party ? null : tr('Pick the customer.')
  // Of somebody else nothing was said.
  const owed = party?.id === p.party?.contactId ? p.balancePaise : null
  // After another pick `owed` is null: the 'They owe' line disappears, and `tell` reckons with a
  // debt of 0 instead of somebody else's balance.
  return (
    <Card gap={10}>
      <Labelled label={tr('Customer')}>
        <PartyPick
          side="customer"
          party={party}
          spoken={p.spokenParty ?? ''}
          live={live}
          onPick={setParty}
          onProblem={money.setProblem}
        />
      </Labelled>
      <AmountInput value={amount} live={live} onChange={setAmount} />
      {money.isNew && typeof owed === 'number' && (
        <KV label={tr('They owe')} value={formatPaise(owed)} />
      )}
      <HowPaid value={mode} live={live} onChange={setMode} />
      <Ending
        money={money}
        notice={online ? notice : cardOfflineWord(p.action)}
        declined={declined}
        saveLabel={tr('Save')}
        onSave={save}
        onDecline={onDecline}
        formLabel={tr('Open the form')}
        onOpenForm={() => onOpenForm(paymentAsItStands(p, party, amount, mode))}
        onOpenDoc={onOpenDoc}
        openLabel={tr('Apply to bills')}
        tell={() => tell(outcome, amountPaise ?? 0, owed ?? 0)}
      />
    </Card>
  )
}
