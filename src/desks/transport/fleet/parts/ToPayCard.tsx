import { useContext, useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { syncNow } from '#/store/sync/syncNow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useBooking } from '#/ui/page/useBooking'
import { filled } from '#/ui/form/filled'
import { amountOf } from '#/desks/transport/rules/amountOf'
import { collectToPay, lrCollections } from '../client'
import type { PayMode, ToPayCollection } from '../records'
import { FLEET_PAY_MODES, wordIn } from '../rules/fleetWords'
import { AmountInput } from './AmountInput'
import { Choice } from './Choice'
import { FormFoot } from './FormFoot'
import { Small } from './Small'
import { labelled } from './TripSums'
import { Waiting } from './Waiting'
import { useTypedForm } from './useTypedForm'
import { DeskTurn, useDeskLoad } from './useDeskLoad'

/** What a "To pay" receipt still brings at the destination, and where it is taken. */
export function ToPayCard({ lrId }: { lrId: string }) {
  const sheet = useDeskLoad(() => lrCollections(lrId), [lrId])
  const { next } = useContext(DeskTurn)
  const { data } = sheet
  if (data?.toPay === false) return null
  return (
    <>
      <Waiting load={sheet} rows={1} />
      {data && (
        <>
          <Section>{tr('To-pay freight at the destination')}</Section>
          <Card gap={8}>
            <Small strong>
              {dotted([
                labelled(tr('Freight and charges'), data.totalPaise),
                data.billedPaise !== data.totalPaise &&
                  labelled(tr('Bill total'), data.billedPaise),
                labelled(tr('Advance taken'), data.advancePaise),
              ])}
            </Small>
            <Small strong>
              {dotted([
                labelled(tr('Collected'), data.collectedPaise),
                labelled(tr('Still due'), data.duePaise),
              ])}
            </Small>
            {data.items.map((taken) => (
              <Small key={taken.id}>{takenWords(taken)}</Small>
            ))}
            {data.duePaise > 0 && (
              <CollectForm lrId={lrId} duePaise={data.duePaise} onTaken={next} />
            )}
          </Card>
        </>
      )}
    </>
  )
}

const takenWords = (taken: ToPayCollection): string =>
  dotted([
    fmtDay(taken.collectedAt),
    tr(wordIn(FLEET_PAY_MODES, taken.mode)),
    formatPaise(taken.amountPaise),
    taken.collectedByName,
    taken.mode === 'CASH' && (taken.deposited ? tr('handed in') : tr('with the branch')),
  ])

interface CollectFormProps {
  lrId: string
  duePaise: number
  onTaken: () => void
}

function CollectForm({ lrId, duePaise, onTaken }: CollectFormProps) {
  const [amount, setAmount] = useState('')
  const [mode, setMode] = useState<PayMode>('CASH')
  const [collectedByName, setTakenBy] = useState('')
  const [receivedFrom, setFrom] = useState('')
  const form = useBooking<ToPayCollection & { cashWarning: boolean }>({
    form: `freight of ${lrId}`,
    doing: tr('take this freight'),
    tell: ({ amountPaise }) => formatPaise(amountPaise),
  })
  useTypedForm({ amount }, () => setAmount(''))
  const paise = amountOf(amount)
  const collect = async () => {
    if (!paise) return
    const names = filled({ collectedByName, receivedFrom })
    const taken = await form.book((keyed) =>
      collectToPay({ lrId, amountPaise: paise, mode, ...names }, keyed),
    )
    if (!taken) return
    setAmount('')
    if (taken.cashWarning) {
      alert(
        tr('Cash limit'),
        tr(
          'Cash of Rs 2,00,000 or more from one person in a day is not allowed by Income-tax s.269ST. Ask your CA.',
        ),
      )
    }
    // It is a payment of the party, whose khata is on this phone.
    void syncNow().catch(() => undefined)
    onTaken()
  }
  return (
    <>
      <AmountInput
        label={`${tr('Amount taken (₹)')} (${formatPaise(duePaise)})`}
        value={amount}
        onChange={(typed) => {
          form.clear()
          setAmount(typed)
        }}
      />
      <Choice of={FLEET_PAY_MODES} value={mode} onChange={setMode} />
      <Input
        placeholder={tr('Taken by')}
        value={collectedByName}
        onChangeText={setTakenBy}
        maxLength={60}
      />
      <Input
        placeholder={tr('Received from')}
        value={receivedFrom}
        onChangeText={setFrom}
        maxLength={80}
      />
      <FormFoot
        label={tr('Collect')}
        form={form}
        disabled={!paise}
        onPress={() => void collect()}
      />
      <Small>
        {tr(
          "This is a receipt in the bill-to party's name. It goes against the freight bill when the bill is issued.",
        )}
      </Small>
    </>
  )
}
