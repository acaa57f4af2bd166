/*
 * Picks the form that fits the stage of a deal: allotment for BOOKED, inspection for ALLOTTED, and
 * delivery after that. Delivery works in both directions, as one button either marks the vehicle
 * delivered or takes that back.
 */
import { tr, trc, trf } from '#/i18n/tr'
import { DeedButton } from '#/desks/kit/DeedButton'
import { useMayDo } from '#/desks/kit/useMaySend'
import { Body } from '#/ui/page/Body'
import { moveVehicleDeal } from '../client'
import { STAGE_WORDS } from '../rules/words'
import { AllotForm } from './AllotForm'
import type { PanelProps } from './DealPanel'
import { Inspection } from './Inspection'

/** What comes next for the vehicle: it is allotted, looked over, and handed over. */
export function NextStep({ v }: PanelProps) {
  // PDI and DELIVERED have no test of their own here; both fall through to Delivery.
  if (v.stage === 'BOOKED') return <AllotForm v={v} />
  return v.stage === 'ALLOTTED' ? <Inspection v={v} /> : <Delivery v={v} />
}

function Delivery({ v }: PanelProps) {
  // The const assertion keeps the literal pattern of the route as its type instead of widening it
  // to string.
  const sends = `POST /vehicle-deals/${v.id}/stage` as const
  const mayMove = useMayDo(sends)
  // Decides the text, the label and the target together: from DELIVERED the deal goes back to PDI,
  // otherwise on to DELIVERED.
  const isDelivered = v.stage === 'DELIVERED'
  // Whoever may not move the deal still reads its stage, but gets no button.
  if (!mayMove) return <Body dim>{trc('deal', STAGE_WORDS[v.stage])}</Body>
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
      <DeedButton
        kind="primary"
        label={isDelivered ? tr('Not delivered yet') : tr('Mark delivered')}
        sends={sends}
        doing={tr('take bookings')}
        send={(keyed) => moveVehicleDeal(v.id, isDelivered ? 'PDI' : 'DELIVERED', keyed)}
      />
    </>
  )
}
