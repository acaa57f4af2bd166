import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { dotted } from '#/ui/dotted'
import { useBooking } from '#/ui/page/useBooking'
import { cancelFleetHire, payFleetHire } from '../client'
import type { HireBill, PayMode } from '../records'
import { FLEET_PAY_MODES, HIRE_STATUS, wordIn } from '../rules/fleetWords'
import { Choice } from './Choice'
import { FormFoot } from './FormFoot'
import { Small } from './Small'
import type { Runner } from './useRunner'

interface HireRowProps {
  bill: HireBill
  runner: Runner
  onPaid: () => Promise<void>
}

const SHORTEST_REASON = 3

export function HireRow({ bill, runner, onPaid }: HireRowProps) {
  const { status, advancePaise, tdsPaise, balancePaise, netPaise, upiId, tdsNote } = bill
  const amount = (label: string, paise: number, isPaid = false) =>
    `${label} ${formatPaise(paise)}${isPaid ? ` (${tr('paid')})` : ''}`
  const bank = [bill.bankName, bill.bankAccountNo, bill.bankIfsc].filter(Boolean).join(' ')
  return (
    <Card gap={4}>
      <Small strong>{dotted([bill.number, bill.vehicleNo, bill.ownerName])}</Small>
      <Small>{dotted([formatPaise(bill.grossPaise), tr(wordIn(HIRE_STATUS, status))])}</Small>
      <Small>
        {dotted([
          amount(tr('Advance'), advancePaise, bill.advancePaid),
          amount('TDS', tdsPaise),
          amount(tr('Balance'), balancePaise, bill.balancePaid),
          amount(tr('Owner gets in all'), netPaise),
        ])}
      </Small>
      {upiId ? <Small>{`UPI ${upiId}`}</Small> : null}
      {bill.bankAccountNo ? <Small>{bank}</Small> : null}
      {tdsNote ? <Small>{tr(tdsNote)}</Small> : null}
      {status !== 'CANCELLED' && status !== 'PAID' && <PayHire bill={bill} onPaid={onPaid} />}
      {status === 'UNPAID' && <CancelHire id={bill.id} runner={runner} />}
    </Card>
  )
}

/** The advance first, then the balance. */
function PayHire({ bill, onPaid }: Pick<HireRowProps, 'bill' | 'onPaid'>) {
  const [mode, setMode] = useState<PayMode>('CASH')
  const form = useBooking<HireBill>({
    form: `pay hire ${bill.id}`,
    doing: tr('pay the hire'),
    tell: ({ number }) => number,
  })
  const isAdvance = bill.advancePaise > 0 && !bill.advancePaid
  const pay = async () => {
    const part = isAdvance ? 'ADVANCE' : 'BALANCE'
    if (await form.book((keyed) => payFleetHire(bill.id, { part, mode }, keyed))) await onPaid()
  }
  return (
    <>
      <Choice of={FLEET_PAY_MODES} value={mode} onChange={setMode} />
      <FormFoot
        label={isAdvance ? tr('Pay the advance') : tr('Pay the balance')}
        form={form}
        disabled={false}
        onPress={() => void pay()}
      />
    </>
  )
}

function CancelHire({ id, runner: { busy, run } }: { id: string; runner: Runner }) {
  const [isOpen, setOpen] = useState(false)
  const [why, setWhy] = useState('')
  return (
    <>
      <Btn
        kind="ghost"
        label={isOpen ? tr('Not now') : tr('Cancel the hire bill')}
        onPress={() => setOpen((was) => !was)}
      />
      {isOpen && (
        <>
          <Input
            placeholder={tr('Why is it cancelled')}
            value={why}
            onChangeText={setWhy}
            maxLength={160}
          />
          <Btn
            kind="danger"
            label={tr('Cancel the hire bill')}
            disabled={busy || why.trim().length < SHORTEST_REASON}
            onPress={() => void run(`cancel ${id}`, () => cancelFleetHire(id, why.trim()))}
          />
        </>
      )}
    </>
  )
}
