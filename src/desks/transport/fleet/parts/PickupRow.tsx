import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { dotted } from '#/ui/dotted'
import { DatePick } from '#/ui/form/DatePick'
import { filled } from '#/ui/form/filled'
import { cancelPickup, confirmPickup } from '../client'
import type { PickupRequest } from '../records'
import { PICKUP_SOURCES, PICKUP_STATUS, wordIn } from '../rules/fleetWords'
import { BookPickup } from './BookPickup'
import { Small } from './Small'
import type { Runner } from './useRunner'

interface PickupRowProps {
  request: PickupRequest
  runner: Runner
  onBooked: () => Promise<void>
  onOpenLr: (id: string) => void
}

type Panel = 'confirm' | 'book' | 'cancel'

const SHORTEST_REASON = 3

export function PickupRow({ request, runner, onBooked, onOpenLr }: PickupRowProps) {
  const { id, status, lrId } = request
  const { busy, run } = runner
  const [panel, setPanel] = useState<Panel | null>(null)
  // What was typed stays while a panel is closed.
  const [pickupOn, setPickupOn] = useState(request.pickupOn ?? '')
  const [vehicleNo, setVehicleNo] = useState(request.vehicleNo ?? '')
  const [why, setWhy] = useState('')
  const isWaiting = status === 'REQUESTED' || status === 'CONFIRMED'
  const confirm = async () => {
    const said = filled({ pickupOn, vehicleNo })
    if (await run(`confirm ${id}`, () => confirmPickup(id, said))) setPanel(null)
  }
  const cancel = async () => {
    if (await run(`cancel ${id}`, (keyed) => cancelPickup(id, why.trim(), keyed))) setPanel(null)
  }
  const button = (name: Panel, label: string) => (
    <Btn
      kind="ghost"
      flex={1}
      label={label}
      disabled={busy}
      onPress={() => setPanel((now) => (now === name ? null : name))}
    />
  )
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
        <View style={styles.buttons}>
          {button('confirm', status === 'CONFIRMED' ? tr('Change day / vehicle') : tr('Confirm'))}
          {button('book', tr('Book the LR'))}
          {button('cancel', tr('Cancel'))}
        </View>
      )}
      {isWaiting && panel === 'confirm' && (
        <>
          <DatePick
            value={pickupOn}
            onChange={setPickupOn}
            hint={tr('Pick up on')}
            label={tr('Pick up on')}
            style={{ marginBottom: 0 }}
          />
          <Input
            placeholder={tr('Vehicle no.')}
            value={vehicleNo}
            onChangeText={setVehicleNo}
            autoCapitalize="characters"
            maxLength={20}
          />
          <Btn label={tr('Save')} disabled={busy} onPress={() => void confirm()} />
        </>
      )}
      {isWaiting && panel === 'book' && (
        <BookPickup
          request={request}
          onBooked={async () => {
            setPanel(null)
            await onBooked()
          }}
        />
      )}
      {isWaiting && panel === 'cancel' && (
        <>
          <Input placeholder={tr('Why')} value={why} onChangeText={setWhy} maxLength={160} />
          <Btn
            kind="danger"
            label={tr('Cancel the request')}
            disabled={busy || why.trim().length < SHORTEST_REASON}
            onPress={() => void cancel()}
          />
        </>
      )}
    </Card>
  )
}

function Facts({ request }: { request: PickupRequest }) {
  const { packages, weightKg, pickupAddress, pickupOn, vehicleNo, cancelReason } = request
  return (
    <View style={styles.facts}>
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

const styles = StyleSheet.create({
  facts: { gap: 2 },
  buttons: { flexDirection: 'row', gap: 8 },
})
