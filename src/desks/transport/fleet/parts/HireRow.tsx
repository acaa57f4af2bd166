/*
 * Shows one hire bill with its sums and where the owner is paid, and offers what its status still
 * allows: paying the next part or cancelling. HireRow works out which part is due from the bill
 * alone, and PayHire sends that part with the chosen mode. No payment state is kept here, so the
 * row moves on only when it is given a changed bill.
 */
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { dotted } from '#/ui/dotted'
import { cancelFleetHire, payFleetHire } from '../client'
import type { HireBill } from '../records'
import { PAY } from '../rules/boxes'
import { HIRE_STATUS, wordIn } from '../rules/fleetWords'
import { Small } from './Small'

const SHORTEST_REASON = 3

/**
 * With an advance of 500000 paise not yet paid, the part due is ADVANCE; once advancePaid is true
 * it is BALANCE. A bill with an advance of 0 begins at BALANCE.
 */
export function HireRow({ bill }: { bill: HireBill }) {
  const { id, status, advancePaise, tdsPaise, balancePaise, netPaise, upiId, tdsNote } = bill
  const amount = (label: string, paise: number, isPaid = false) =>
    `${label} ${formatPaise(paise)}${isPaid ? ` (${tr('paid')})` : ''}`
  // Missing pieces are dropped before joining, so no stray spaces appear. The line is shown only
  // when there is an account number.
  const bank = [bill.bankName, bill.bankAccountNo, bill.bankIfsc].filter(Boolean).join(' ')
  // The advance first, then the balance: each is a payment of its own.
  const part = bill.advancePaise > 0 && !bill.advancePaid ? 'ADVANCE' : 'BALANCE'
  // Paying is offered unless the bill is cancelled or fully paid, cancelling only while it is
  // UNPAID. The key on PayHire makes React build a new form when the part changes, so state held
  // for the advance is not carried into the balance.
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
      {status !== 'CANCELLED' && status !== 'PAID' && <PayHire key={part} id={id} part={part} />}
      {status === 'UNPAID' && (
        <CancelWithReason
          sends={`POST /fleet/hire-bills/${id}/cancel`}
          doing={tr('make a hire bill')}
          label={tr('Cancel the hire bill')}
          least={SHORTEST_REASON}
          most={160}
          isQuiet
          send={(reason, keyed) => cancelFleetHire(id, reason, keyed)}
        />
      )}
    </Card>
  )
}

/**
 * The part serves as the form's record and goes into the request too, so the advance and the
 * balance of one bill are told apart in both.
 */
function PayHire({ id, part }: { id: string; part: 'ADVANCE' | 'BALANCE' }) {
  const form = useDeskForm({
    sends: `POST /fleet/hire-bills/${id}/pay`,
    record: part,
    fields: PAY,
    doing: tr('pay the hire'),
    send: ({ mode }, keyed) => payFleetHire(id, { part, mode }, keyed),
    tell: ({ number }) => number,
  })
  return (
    <>
      <Boxes of={form} names={['mode']} />
      <FormFoot
        form={form}
        label={part === 'ADVANCE' ? tr('Pay the advance') : tr('Pay the balance')}
      />
    </>
  )
}
