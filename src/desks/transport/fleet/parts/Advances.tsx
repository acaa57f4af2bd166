import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useBooking } from '#/ui/page/useBooking'
import type { LoadState } from '#/ui/page/useLoad'
import { amountOf } from '#/desks/transport/rules/amountOf'
import { addFleetAdvance, settleFleetDriver, voidFleetAdvance } from '../client'
import type { AdvanceSheet, DriverAdvance, DriverSettlement, PayMode } from '../records'
import { FLEET_PAY_MODES, wordIn } from '../rules/fleetWords'
import { AmountInput } from './AmountInput'
import { Choice } from './Choice'
import { FormFoot } from './FormFoot'
import { SettleRest } from './SettleRest'
import { Small } from './Small'
import { labelled } from './TripSums'
import type { Runner } from './useRunner'
import { Waiting } from './Waiting'
import { useTypedForm } from './useTypedForm'

interface AdvancesProps {
  sheet: Pick<LoadState<AdvanceSheet>, 'data' | 'error'>
  tripId: string
  hasDriver: boolean
  runner: Runner
  onChanged: () => Promise<void>
}

/** The money that the driver got for a trip, and how he accounted for it. */
export function Advances({ sheet, tripId, hasDriver, runner, onChanged }: AdvancesProps) {
  const { data } = sheet
  const { busy, run } = runner
  return (
    <>
      <Section>{tr('Driver advances and settlement')}</Section>
      <Waiting load={sheet} />
      {!hasDriver && <Note>{tr('Choose a driver for this trip to give him an advance.')}</Note>}
      {data && (
        <>
          {data.items.length === 0 && <Note>{tr('No advance given yet.')}</Note>}
          {data.items.map(({ id, givenOn, mode, amountPaise, note, voided }) => (
            <Card key={id} gap={6}>
              <Small strong>
                {dotted([
                  fmtDay(givenOn),
                  tr(wordIn(FLEET_PAY_MODES, mode)),
                  formatPaise(amountPaise),
                  voided && tr('Cancelled'),
                ])}
              </Small>
              {note ? <Small>{note}</Small> : null}
              {!voided && !data.settlement.settled && (
                <Btn
                  kind="ghost"
                  label={tr('Cancel')}
                  disabled={busy}
                  onPress={() => void run(`void ${id}`, () => voidFleetAdvance(tripId, id))}
                />
              )}
            </Card>
          ))}
          <Card>
            <Small>
              {dotted([
                labelled(tr('Advances given'), data.advancesPaise),
                data.costsPaise !== null &&
                  labelled(tr('Costs recorded on the trip'), data.costsPaise),
              ])}
            </Small>
          </Card>
          {data.settlement.settled ? (
            <Settled settlement={data.settlement} tripId={tripId} onChanged={onChanged} />
          ) : (
            hasDriver && (
              <>
                <NewAdvance tripId={tripId} onChanged={onChanged} />
                <Settle tripId={tripId} sheet={data} onChanged={onChanged} />
              </>
            )
          )}
        </>
      )}
    </>
  )
}

interface FormProps {
  tripId: string
  onChanged: () => Promise<void>
}

function NewAdvance({ tripId, onChanged }: FormProps) {
  const [amount, setAmount] = useState('')
  const [mode, setMode] = useState<PayMode>('CASH')
  const [note, setNote] = useState('')
  const form = useBooking<DriverAdvance>({
    form: `advance of trip ${tripId}`,
    doing: tr('give an advance'),
    tell: ({ amountPaise }) => formatPaise(amountPaise),
  })
  useTypedForm({ amount, note }, () => {
    setAmount('')
    setNote('')
  })
  const paise = amountOf(amount)
  const give = async () => {
    if (!paise) return
    const text = note.trim()
    const done = await form.book((keyed) =>
      addFleetAdvance(tripId, { amountPaise: paise, mode, ...(text && { note: text }) }, keyed),
    )
    if (!done) return
    setAmount('')
    setNote('')
    await onChanged()
  }
  return (
    <Card gap={8}>
      <AmountInput
        label={tr('Advance (₹)')}
        value={amount}
        onChange={(typed) => {
          form.clear()
          setAmount(typed)
        }}
      />
      <Choice of={FLEET_PAY_MODES} value={mode} onChange={setMode} />
      <Input placeholder={tr('Note')} value={note} onChangeText={setNote} maxLength={120} />
      <FormFoot
        label={tr('Give advance')}
        form={form}
        disabled={!paise}
        onPress={() => void give()}
      />
    </Card>
  )
}

const NOTHING = { spent: '', returned: '', paid: '' }

function Settle({ tripId, sheet, onChanged }: FormProps & { sheet: AdvanceSheet }) {
  const [typed, setTyped] = useState(NOTHING)
  const form = useBooking<AdvanceSheet>({
    form: `settle trip ${tripId}`,
    doing: tr('settle the driver'),
    tell: ({ advancesPaise }) => formatPaise(advancesPaise),
  })
  const set = (change: Partial<typeof NOTHING>) => {
    form.clear()
    setTyped((now) => ({ ...now, ...change }))
  }
  useTypedForm(typed, () => setTyped(NOTHING))
  const isUnread = Object.values(typed).some(
    (text) => text.trim() !== '' && amountOf(text) === null,
  )
  const settle = async () => {
    const spentPaise = amountOf(typed.spent)
    const done = await form.book((keyed) =>
      settleFleetDriver(
        tripId,
        {
          ...(spentPaise !== null && { spentPaise }),
          returnedPaise: amountOf(typed.returned) ?? 0,
          paidPaise: amountOf(typed.paid) ?? 0,
        },
        keyed,
      ),
    )
    if (done) await onChanged()
  }
  const { costsPaise, cashCostsPaise } = sheet
  const byShopPaise = (costsPaise ?? 0) - (cashCostsPaise ?? 0)
  const spentLabel = tr('Spent by the driver (₹)')
  return (
    <>
      <Section>{tr('Settle the driver')}</Section>
      <Card gap={8}>
        <AmountInput
          // An empty field stands for this amount.
          label={
            cashCostsPaise === null ? spentLabel : `${spentLabel} (${formatPaise(cashCostsPaise)})`
          }
          value={typed.spent}
          onChange={(spent) => set({ spent })}
        />
        <AmountInput
          label={tr('Cash he gave back (₹)')}
          value={typed.returned}
          onChange={(returned) => set({ returned })}
        />
        <AmountInput
          label={tr('Paid to him now (₹)')}
          value={typed.paid}
          onChange={(paid) => set({ paid })}
        />
        <Small>
          {tr(
            'Leave "Spent" empty to use the costs recorded on the trip. Orvanta shows what is left after you settle.',
          )}
        </Small>
        {byShopPaise > 0 && (
          <Small>
            {trf(
              '{0} was paid by UPI or bank. It does not count as spent by the driver.',
              formatPaise(byShopPaise),
            )}
          </Small>
        )}
        <FormFoot
          label={tr('Settle')}
          form={form}
          disabled={isUnread}
          onPress={() => void settle()}
        />
      </Card>
    </>
  )
}

function differenceWords(paise: number): string {
  if (paise === 0) return tr('Square: nothing is left with the driver or owed to him.')
  return paise > 0
    ? trf('The driver still holds {0} of your money.', formatPaise(paise))
    : trf('You owe the driver {0}.', formatPaise(-paise))
}

function Settled({ settlement, ...rest }: FormProps & { settlement: DriverSettlement }) {
  const { spentPaise = 0, returnedPaise = 0, paidPaise = 0, differencePaise = 0 } = settlement
  return (
    <Card gap={4}>
      <Small strong>
        {dotted([
          tr('Settled'),
          `${tr('Spent')} ${formatPaise(spentPaise)}`,
          `${tr('Returned')} ${formatPaise(returnedPaise)}`,
          `${tr('Paid to him')} ${formatPaise(paidPaise)}`,
        ])}
      </Small>
      <Small bad={differencePaise !== 0}>{differenceWords(differencePaise)}</Small>
      {differencePaise !== 0 && <SettleRest differencePaise={differencePaise} {...rest} />}
    </Card>
  )
}
