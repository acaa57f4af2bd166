/*
 * Gives a driver the open trips and the receipts on each, and lets him mark goods as delivered.
 * One sheet is loaded for whoever is signed in, and Sheet picks between a hint, an empty note and
 * the trips. The picker for photo and signature is passed down as a component from the caller to
 * the delivery form, which sends its pictures along with the other fields.
 */
import type { ComponentType } from 'react'
import { View } from 'react-native'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Unfold } from '#/desks/kit/Unfold'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import type { PodPickerProps } from '#/desks/transport/parts/PodPicker'
import { driverDeliver, myTrips } from '../client'
import type { DriverTrip, DriverTripLr, DriverTripSheet } from '../records'
import { DELIVERY } from '../rules/boxes'
import { OpenCard } from './OpenCard'
import { Small } from './Small'

interface DriverTripsProps {
  /** Takes the proof of a delivery. */
  Pod: ComponentType<PodPickerProps>
  /**
   * Gets the receipt's id, not its number.
   */
  onOpenLr: (id: string) => void
}

/** What whoever is signed in has on the truck, to hand over at the receivers' doors. */
export function DriverTrips({ Pod, onOpenLr }: DriverTripsProps) {
  const sheet = useLoad(myTrips)
  return (
    <Answer load={sheet} rows={2}>
      {(data) => <Sheet data={data} Pod={Pod} onOpenLr={onOpenLr} />}
    </Answer>
  )
}

/**
 * The missing driver is checked before the empty list, because someone who is not set up as a
 * driver needs to know how to fix that, not that he has no trips.
 */
function Sheet({ data, Pod, onOpenLr }: DriverTripsProps & { data: DriverTripSheet }) {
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
            lr.status !== 'DELIVERED' && (
              <Unfold label={tr('Mark delivered')}>
                <Deliver lr={lr} Pod={Pod} />
              </Unfold>
            )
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

/**
 * The line under a trip's heading, which already names the trip and its two places.
 */
const aboutTrip = ({ vehicleNo, startDate }: DriverTrip): string =>
  dotted([trf('Vehicle {0}', vehicleNo), fmtDay(startDate)])

/**
 * Parts that are false or empty are meant to fall out of the line. A package count of 0 is still
 * shown, since just null and undefined are ruled out. The weight is text and is compared as a
 * number: "250" gives "250 kg", while "0", an empty string or a missing weight gives nothing.
 */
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
}

/**
 * Offered for a receipt that is not yet delivered; afterwards the card shows the day and the
 * receiver instead.
 */
function Deliver({ lr, Pod }: DeliverProps) {
  // The receiver's name starts as the consignee, the likely case, and can be typed over if someone
  // else takes the goods.
  const form = useDeskForm({
    sends: `POST /fleet/my-trips/lrs/${lr.id}/deliver`,
    fields: DELIVERY,
    start: { receiverName: lr.consignee },
    doing: tr('mark goods delivered'),
    send: (delivery, keyed) => driverDeliver(lr.id, delivery, keyed),
  })
  // The two pictures are fields of the form without boxes of their own. Pod reads and writes them
  // through these handles, so they are sent in the same request as the name and remarks.
  const photo = form.of('podPhoto')
  const signature = form.of('podSignature')
  return (
    <>
      <Boxes of={form} names={['receiverName', 'remarks']} />
      <Pod
        photo={photo.value}
        signature={signature.value}
        onPhoto={photo.onChange}
        onSignature={signature.onChange}
        busy={form.busy}
      />
      <FormFoot form={form} label={tr('Save delivery')} />
    </>
  )
}
