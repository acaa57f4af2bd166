import { formatPaise } from '#/billing/units'
import { tr, trc } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Head } from '#/desks/vehicles/parts/register/Head'
import type { FormEvents } from '#/desks/vehicles/parts/register/Register'
import type { VehicleDeal } from '../client'
import { vehicleName } from '../rules/deal'
import { STAGE_WORDS } from '../rules/words'
import { DealPanel } from './DealPanel'

interface DealCardProps {
  deal: VehicleDeal
  toggle: () => void
  form: FormEvents | null
}

export function DealCard({ deal, toggle, form }: DealCardProps) {
  const { customerName, expectedOn, chassisNo, financerOwesPaise, refundDuePaise } = deal
  const loanBackPaise = deal.loanBack.reduce((sum, { amountPaise }) => sum + amountPaise, 0)
  return (
    <Card gap={4} label={customerName}>
      <Head name={customerName} what={vehicleName(deal) || '-'} />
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
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={form ? tr('Close') : trc('button', 'Open')}
          onPress={toggle}
        />
      </BtnRow>
      {form && <DealPanel v={deal} {...form} />}
    </Card>
  )
}
