/*
 * Lets the user choose one of the booking's slips and share it. The chosen kind decides both the
 * file name and the source that ShareSlip is given; a cancelled booking shows nothing.
 */
import { useState } from 'react'
import { ShareSlip } from '#/desks/kit/ShareSlip'
import { tr, trk } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import { rentalSlipSource } from '../../client'
import { RENTAL_SLIP_KINDS, type RentalBooking, type RentalSlipKind } from '../../rules/booking'

/**
 * The Record type demands words for each slip kind. They are put through tr while rendering, not
 * here.
 */
const WORDS: Readonly<Record<RentalSlipKind, string>> = {
  tag: trk('Tag for the goods'),
  dispatch: trk('Dispatch slip'),
  return: trk('Return slip'),
}

/** The papers that go with the goods. */
export function RentalSlips({ booking: { id, number, status } }: { booking: RentalBooking }) {
  // Read on the first render alone: a later change of status leaves the choice as it stands.
  const [chosen, setChosen] = useState<RentalSlipKind>(
    status === 'RETURNED' ? 'return' : 'dispatch',
  )
  if (status === 'CANCELLED') return null
  // A return slip is offered once the booking is RETURNED, in step with the first choice above.
  const kinds = RENTAL_SLIP_KINDS.filter((kind) => kind !== 'return' || status === 'RETURNED')
  return (
    <>
      <Section>{tr('Slips')}</Section>
      <Card gap={8}>
        <Chips<RentalSlipKind>
          options={kinds.map((kind) => [kind, tr(WORDS[kind])])}
          value={chosen}
          onChange={setChosen}
        />
        <ShareSlip name={`${number}-${chosen}`} source={() => rentalSlipSource(id, chosen)} />
      </Card>
    </>
  )
}
