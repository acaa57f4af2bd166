import { useState } from 'react'
import { amountOf } from '#/billing/amountOf'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise, paiseToInput } from '#/billing/units'
import { tr, trc } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import type { Keyed } from '#/net/requestHeaders'
import { useBackGuard } from '#/shell/backGuards'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { DatePick } from '#/ui/form/DatePick'
import { askToLeave } from '#/ui/page/useAskedBack'
import { useBooking } from '#/ui/page/useBooking'
import type { FarmerPayBody } from '../types/pattis'
import { PAY_SOURCES } from '../rules/paySources'
import { FormLabel } from '#/ui/form/FormLabel'
import { Words } from '#/ui/Words'

interface PayFormProps {
  /** What is paid to whom: "patti {id}". */
  form: string
  title: string
  /** The button. */
  cta: string
  /** The amount to begin with, as it would be typed. */
  dueText: string
  /** Something else on the page is under way. */
  busy?: boolean | undefined
  /** A translated verb phrase, for the sentence when it fails: "pay the farmer". */
  doing: string
  /** What stands above that sentence. */
  failed: string
  /** Books it. What was typed stays until this has succeeded. */
  onPay: (body: FarmerPayBody, keyed: Keyed) => Promise<unknown>
  /** It is booked, or waits on the phone for a connection. */
  onPaid?: (() => void) | undefined
  /** The way back from the page, which what was typed does not go without a question. */
  onLeave?: (() => void) | undefined
  /** A refused payment to begin with. */
  again?: Again | undefined
}

/** As the form begins: with what the server refused, if it comes from there. */
function startOf(again: Again | undefined, dueText: string) {
  const { amountPaise, source, paidOn, notes } = again?.body ?? {}
  return {
    amount: typeof amountPaise === 'number' ? paiseToInput(amountPaise) : dueText,
    source: PAY_SOURCES.find(([id]) => id === source)?.[0] ?? ('CASH' as const),
    paidOn: typeof paidOn === 'string' ? paidOn : indiaDay(Date.now()),
    notes: typeof notes === 'string' ? notes : '',
  }
}

/** What the server says of a payment that an earlier press has booked. */
const paidIn = (booked: unknown): number =>
  booked && typeof booked === 'object' && 'amountPaise' in booked ? Number(booked.amountPaise) : 0

/** The one form for money that goes from the agent to somebody. */
export function PayForm(props: PayFormProps) {
  const { form, title, cta, dueText, busy: isLocked = false, doing, failed, again } = props
  const { onPay, onPaid, onLeave = () => undefined } = props
  const [start] = useState(() => startOf(again, dueText))
  const [amount, setAmount] = useState(start.amount)
  const [source, setSource] = useState(start.source)
  const [paidOn, setPaidOn] = useState(start.paidOn)
  const [notes, setNotes] = useState(start.notes)
  const {
    busy: isPaying,
    problem,
    book,
  } = useBooking<unknown>({
    form,
    doing,
    again,
    tell: (booked) => formatPaise(paidIn(booked)),
    onFound: onPaid,
  })
  const isTyped = (amount !== start.amount && amount !== '') || notes !== start.notes
  useBackGuard(isTyped && props.onLeave !== undefined, () => askToLeave(onLeave))
  const busy = isLocked || isPaying
  const amountPaise = amount.trim() ? (amountOf(amount) ?? 0) : null

  async function pay(paise: number): Promise<void> {
    const words = notes.trim()
    const body = { amountPaise: paise, source, paidOn, ...(words && { notes: words }) }
    // An answer of nothing is one too.
    const done = await book(async (keyed) => (await onPay(body, keyed)) ?? {})
    if (!done) return
    setAmount('')
    setNotes('')
    onPaid?.()
  }
  return (
    <>
      <Section>{title}</Section>
      <Card gap={4}>
        <FormLabel>{tr('Amount (₹)')}</FormLabel>
        <Input
          name=""
          aria-label={tr('Amount (₹)')}
          value={amount}
          onChangeText={setAmount}
          keyboardType="decimal-pad"
          editable={!busy}
        />
        {amountPaise === 0 && (
          <Words tone="danger" alert>
            {tr('Type the amount in rupees')}
          </Words>
        )}
        <FormLabel>{trc('paid out', 'Paid by')}</FormLabel>
        <Chips
          options={PAY_SOURCES.map(([id, word]) => [id, tr(word)])}
          value={source}
          onChange={setSource}
        />
        <FormLabel>{tr('Paid on')}</FormLabel>
        <DatePick value={paidOn} onChange={setPaidOn} hint={tr('Paid on')} label={tr('Paid on')} />
        <FormLabel>{tr('Notes')}</FormLabel>
        <Input
          name=""
          aria-label={tr('Notes')}
          value={notes}
          onChangeText={setNotes}
          maxLength={200}
          editable={!busy}
        />
        {problem !== '' && <Words tone="danger" alert>{`${failed}. ${problem}`}</Words>}
      </Card>
      <Btn
        label={isPaying ? tr('Saving…') : cta}
        disabled={busy || !amountPaise}
        onPress={() => amountPaise && void pay(amountPaise)}
      />
    </>
  )
}
