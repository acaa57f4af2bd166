/*
 * Shows one pick-up request and the steps its status leaves open. A waiting request can be
 * confirmed, booked as an LR or cancelled; a converted one leads to its LR. Facts draws the lines
 * shown in every status, and ConfirmForm sends the day and the vehicle. PickupRow decides between
 * them from the request alone and keeps no state.
 */
import { View } from 'react-native'
import { Boxes } from '#/desks/kit/Boxes'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Unfold } from '#/desks/kit/Unfold'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { cancelPickup, confirmPickup } from '../client'
import type { PickupRequest } from '../records'
import { PICKUP_DAY } from '../rules/boxes'
import { PICKUP_SOURCES, PICKUP_STATUS, wordIn } from '../rules/fleetWords'
import { BookPickup } from './BookPickup'
import { Small } from './Small'

interface PickupRowProps {
  request: PickupRequest
  onOpenLr: (id: string) => void
}

const SHORTEST_REASON = 3

/**
 * The button to the LR needs both the CONVERTED status and an lrId, since the id is what onOpenLr
 * is called with. Without an lrNumber the button still works and has a general label.
 */
export function PickupRow({ request, onOpenLr }: PickupRowProps) {
  const { id, status, lrId } = request
  // REQUESTED and CONFIRMED are the statuses in which something can still be done. In any other
  // the forms and the cancelling are gone, so a booked request cannot be booked again from this
  // row.
  const isWaiting = status === 'REQUESTED' || status === 'CONFIRMED'
  return (
    <Card gap={8}>
      <Facts request={request} />
      {status === 'CONVERTED' && lrId && (
        <Btn
          kind="ghost"
          label={request.lrNumber ?? tr('Open the LR')}
          onPress={() => onOpenLr(lrId)}
        />
      )}
      {isWaiting && (
        <>
          <Unfold label={status === 'CONFIRMED' ? tr('Change day / vehicle') : tr('Confirm')}>
            <ConfirmForm request={request} />
          </Unfold>
          <Unfold label={tr('Book the LR')}>
            <BookPickup request={request} />
          </Unfold>
          <CancelWithReason
            sends={`POST /fleet/pickups/${id}/cancel`}
            doing={tr('note a pick-up')}
            label={tr('Cancel the request')}
            least={SHORTEST_REASON}
            most={160}
            isQuiet
            send={(reason, keyed) => cancelPickup(id, reason, keyed)}
          />
        </>
      )}
    </Card>
  )
}

/**
 * Serves both the first confirmation and a later change, under two labels in PickupRow but with
 * the same request. It starts from the day and the vehicle already on record, so changing one does
 * not mean typing the other again.
 */
function ConfirmForm({ request }: { request: PickupRequest }) {
  const { id, pickupOn, vehicleNo } = request
  const form = useDeskForm({
    sends: `POST /fleet/pickups/${id}/confirm`,
    fields: PICKUP_DAY,
    start: { pickupOn, vehicleNo },
    doing: tr('note a pick-up'),
    // Here said is what the form holds, namely the day and the vehicle; the id comes from the
    // request.
    send: (said, keyed) => confirmPickup(id, said, keyed),
    tell: ({ number }) => number,
  })
  return (
    <>
      <Boxes of={form} names={['pickupOn', 'vehicleNo']} />
      <FormFoot form={form} />
    </>
  )
}

/**
 * Words for the source and the status are translated with the context 'pickup', which lets them
 * differ from the same words elsewhere. A packages count of 0 is treated like a missing one and
 * left out. The reason for cancelling shows only on a cancelled request that has one.
 */
function Facts({ request }: { request: PickupRequest }) {
  const { packages, weightKg, pickupAddress, pickupOn, vehicleNo, cancelReason } = request
  return (
    <View style={{ gap: 2 }}>
      <Small strong>{dotted([request.number, request.contactName, request.contactPhone])}</Small>
      <Small>
        {dotted([
          `${request.fromPlace} → ${request.toPlace}`,
          trc('pickup', wordIn(PICKUP_SOURCES, request.source)),
          request.requestedOn && fmtDay(request.requestedOn),
          trc('pickup', wordIn(PICKUP_STATUS, request.status)),
        ])}
      </Small>
      <Small>
        {dotted([
          request.goodsDescription,
          packages ? trf('{0} packages', packages) : null,
          weightKg && `${weightKg} kg`,
          pickupAddress,
          pickupOn && trf('pick up on {0}', fmtDay(pickupOn)),
          vehicleNo,
        ])}
      </Small>
      {request.status === 'CANCELLED' && cancelReason ? <Small>{cancelReason}</Small> : null}
    </View>
  )
}
