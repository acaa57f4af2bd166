import { type ComponentType, useState } from 'react'
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { filled } from '#/ui/form/filled'
import type { PodPickerProps } from '#/desks/transport/parts/PodPicker'
import { driverDeliver, myTrips } from '../client'
import type { DriverTrip, DriverTripLr } from '../records'
import { OpenCard } from './OpenCard'
import { Small } from './Small'
import { type Runner, useRunner } from './useRunner'
import { Waiting } from './Waiting'
import { useDeskLoad } from './useDeskLoad'

interface DriverTripsProps {
  /** Takes the proof of a delivery. */
  Pod: ComponentType<PodPickerProps>
  onOpenLr: (id: string) => void
}

/** What whoever is signed in has on the truck, to hand over at the receivers' doors. */
export function DriverTrips({ Pod, onOpenLr }: DriverTripsProps) {
  const sheet = useDeskLoad(myTrips)
  const runner = useRunner(sheet.reload)
  /** Of one receipt at a time. */
  const [deliveringId, setDeliveringId] = useState<string | null>(null)
  const { data } = sheet
  if (!data) return <Waiting load={sheet} />
  if (!data.driver) {
    return (
      <Note>
        {tr(
          'Your phone number is not on a driver of this shop. Ask the owner to add you in Fleet, Drivers, with this phone number.',
        )}
      </Note>
    )
  }
  if (data.trips.length === 0) return <Note>{tr('No open trip for you right now.')}</Note>
  return data.trips.map((trip) => (
    <View key={trip.id}>
      <Section>{trf('Trip {0}: {1} to {2}', trip.tripNo, trip.fromPlace, trip.toPlace)}</Section>
      <Small>{aboutTrip(trip)}</Small>
      {trip.lrs.map((lr) => (
        <OpenCard
          key={lr.id}
          onPress={() => onOpenLr(lr.id)}
          actions={
            lr.status !== 'DELIVERED' &&
            (deliveringId === lr.id ? (
              <Deliver lr={lr} Pod={Pod} runner={runner} onClose={() => setDeliveringId(null)} />
            ) : (
              <Btn label={tr('Mark delivered')} onPress={() => setDeliveringId(lr.id)} />
            ))
          }
        >
          <Small strong>{dotted([lr.number, lr.consignee])}</Small>
          <Small>{goodsOf(lr)}</Small>
          {lr.status === 'DELIVERED' && (
            <Small>
              {dotted([tr('Delivered'), lr.deliveredAt && fmtDay(lr.deliveredAt), lr.receiver])}
            </Small>
          )}
        </OpenCard>
      ))}
    </View>
  ))
}

const aboutTrip = ({ vehicleNo, startDate }: DriverTrip): string =>
  dotted([trf('Vehicle {0}', vehicleNo), fmtDay(startDate)])

const goodsOf = ({ fromPlace, toPlace, goods, packages, weightKg }: DriverTripLr): string =>
  dotted([
    `${fromPlace} → ${toPlace}`,
    goods,
    packages != null && trf('{0} packages', packages),
    Number(weightKg) > 0 && `${weightKg} kg`,
  ])

interface DeliverProps {
  lr: DriverTripLr
  Pod: DriverTripsProps['Pod']
  runner: Runner
  onClose: () => void
}

function Deliver({ lr, Pod, runner: { busy, run }, onClose }: DeliverProps) {
  const [receiverName, setReceiver] = useState(lr.consignee)
  const [remarks, setRemarks] = useState('')
  const [podPhoto, setPhoto] = useState<string | null>(null)
  const [podSignature, setSignature] = useState<string | null>(null)
  const save = async () => {
    const proof = { ...(podPhoto && { podPhoto }), ...(podSignature && { podSignature }) }
    const done = await run(lr.id, (keyed) =>
      driverDeliver(lr.id, { ...filled({ receiverName, remarks }), ...proof }, keyed),
    )
    if (done) onClose()
  }
  return (
    <>
      <Input
        placeholder={tr('Received by')}
        value={receiverName}
        onChangeText={setReceiver}
        maxLength={80}
      />
      <Input
        placeholder={tr('Remarks')}
        value={remarks}
        onChangeText={setRemarks}
        maxLength={300}
      />
      <Pod
        photo={podPhoto}
        signature={podSignature}
        onPhoto={setPhoto}
        onSignature={setSignature}
        busy={busy}
      />
      <Btn label={tr('Save delivery')} disabled={busy} onPress={() => void save()} />
      <Btn kind="ghost" label={tr('Cancel')} disabled={busy} onPress={onClose} />
    </>
  )
}
