import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { Choices } from '#/desks/kit/Choices'
import { FormFoot } from '#/desks/kit/FormFoot'
import { aboveZero, choice, day, money, moneyIn, needed, words } from '#/desks/kit/rules/fields'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { trc, trk } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { PAY_SOURCES, type PaySource } from '../rules/paySources'
import type { FarmerPayBody } from '../types/pattis'

const PAY = {
  amountPaise: needed(aboveZero(money(trk('Amount (₹)'))), trk('Type the amount in rupees')),
  source: choice<PaySource>(trk('Paid by'), PAY_SOURCES, 'CASH'),
  paidOn: needed(day(trk('Paid on'))),
  notes: words(trk('Notes'), 200),
}

interface PayFormProps {
  sends: `POST /mandi/${string}`
  title: string
  /** The button. */
  label: string
  /** What is to be paid. */
  duePaise?: number
  /** It comes from him. */
  isIn?: boolean
  /** A translated verb phrase: "pay the farmer". */
  doing: string
  send: (payment: FarmerPayBody, keyed: Keyed) => Promise<unknown>
}

/** The one form for money between the agent and somebody whom he pays. */
export function PayForm({
  sends,
  title,
  label,
  duePaise,
  isIn = false,
  doing,
  send,
}: PayFormProps) {
  // What is left after a payment is typed: pressed again by mistake, it would be paid as well.
  const [hasPaid, setPaid] = useState(false)
  const form = useDeskForm({
    sends,
    record: 'new',
    fields: PAY,
    start: { paidOn: todayIso(), amountPaise: hasPaid ? null : duePaise },
    doing,
    send: async (payment, keyed) => {
      const paid = await send(payment, keyed)
      setPaid(true)
      return paid
    },
    tell: (booked) => formatPaise(paidIn(booked)),
  })
  return (
    <>
      <Section>{title}</Section>
      <Card>
        <Boxes of={form} names={['amountPaise']} />
        <Choices
          {...form.of('source')}
          {...(isIn
            ? { field: moneyIn(form.fields.source) }
            : { label: trc('paid out', 'Paid by') })}
        />
        <Boxes of={form} names={['paidOn', 'notes']} />
        <FormFoot form={form} label={label} />
      </Card>
    </>
  )
}

/** What the server says of a payment that an earlier press has booked. */
const paidIn = (booked: unknown): number =>
  booked && typeof booked === 'object' && 'amountPaise' in booked ? Number(booked.amountPaise) : 0
