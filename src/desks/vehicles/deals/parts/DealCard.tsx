/*
 * Shows one booking as an entry of the board, with DealPanel as the form that opens from it. Rows
 * with nothing to say are left out: texts that are missing, and sums that are not above zero.
 */
import { formatPaise } from '#/billing/units'
import { tr, trc } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { Entry } from '#/desks/kit/Entry'
import type { VehicleDeal } from '../client'
import { vehicleName } from '../rules/deal'
import { STAGE_WORDS } from '../rules/words'
import { DealPanel } from './DealPanel'

export function DealCard({ deal }: { deal: VehicleDeal }) {
  const { customerName, expectedOn, chassisNo, financerOwesPaise, refundDuePaise } = deal
  // Loan money can have come in several payments, and the card shows their sum: 2000000 and 500000
  // paise give 2500000. An empty list gives 0, which hides the row. DealPanel gives them back one
  // by one.
  const loanBackPaise = deal.loanBack.reduce((sum, { amountPaise }) => sum + amountPaise, 0)
  // Phone and address may both be null. The text is then empty, and the row is dropped.
  const contact = dotted([deal.customerPhone, deal.customerAddress])
  return (
    <Entry
      item={deal}
      name={customerName}
      what={vehicleName(deal) || '-'}
      label={trc('button', 'Open')}
      form={<DealPanel v={deal} />}
    >
      {contact !== '' && <KV label={tr('Customer')} value={contact} />}
      {deal.orderNo && <KV label={tr('Booking no.')} value={deal.orderNo} />}
      <KV label={tr('Booked on')} value={fmtDay(deal.bookedOn)} />
      {expectedOn && <KV label={tr('Expected delivery')} value={fmtDay(expectedOn)} />}
      <KV label={tr('Stage')} value={trc('deal', STAGE_WORDS[deal.stage])} />
      {chassisNo && <KV label={tr('Chassis no.')} value={chassisNo} />}
      {financerOwesPaise > 0 && (
        <KV label={tr('Financer owes')} value={formatPaise(financerOwesPaise)} />
      )}
      {refundDuePaise > 0 && (
        <KV strong label={tr('Give back the booking amount')} value={formatPaise(refundDuePaise)} />
      )}
      {loanBackPaise > 0 && (
        <KV strong label={tr('Give back to the financer')} value={formatPaise(loanBackPaise)} />
      )}
    </Entry>
  )
}
