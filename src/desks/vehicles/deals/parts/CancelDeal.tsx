/*
 * Asks for a reason and cancels the booking with it. DealPanel decides whether this is offered, by
 * stage and by what the user may do.
 */
import { tr } from '#/i18n/tr'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { cancelVehicleDeal } from '../client'
import type { PanelProps } from './DealPanel'

export const CancelDeal = ({ v }: PanelProps) => (
  <CancelWithReason
    label={tr('Cancel booking')}
    note={tr('The vehicle is free for another customer, and the booking amount has to go back.')}
    sends={`POST /vehicle-deals/${v.id}/cancel`}
    doing={tr('take bookings')}
    send={(reason, keyed) => cancelVehicleDeal(v.id, reason, keyed)}
  />
)
