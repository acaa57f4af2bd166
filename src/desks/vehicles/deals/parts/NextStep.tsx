import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { FormFoot } from '#/desks/vehicles/parts/register/FormFoot'
import { useRun } from '#/desks/vehicles/parts/register/useRun'
import { moveVehicleDeal } from '../client'
import { AllotForm } from './AllotForm'
import type { PanelProps } from './DealPanel'
import { Inspection } from './Inspection'

/** What comes next for the vehicle: it is allotted, looked over, and handed over. */
export function NextStep(props: PanelProps) {
  const { stage } = props.v
  if (stage === 'BOOKED') return <AllotForm {...props} />
  return stage === 'ALLOTTED' ? <Inspection {...props} /> : <Delivery {...props} />
}

function Delivery({ v, onDone }: PanelProps) {
  const { busy, error, run } = useRun(onDone)
  const isDelivered = v.stage === 'DELIVERED'
  return (
    <>
      <Body dim>
        {isDelivered
          ? tr('The vehicle is with the customer. Was it marked too early? Take that back here.')
          : v.invoiceNumber
            ? trf('Sale bill {0}', v.invoiceNumber)
            : tr(
                'No sale bill yet: write its number under Change, so that the money counts for it.',
              )}
      </Body>
      <FormFoot
        label={isDelivered ? tr('Not delivered yet') : tr('Mark delivered')}
        busy={busy}
        problem={error}
        onSave={() => run(() => moveVehicleDeal(v.id, isDelivered ? 'PDI' : 'DELIVERED'))}
      />
    </>
  )
}
