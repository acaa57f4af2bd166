/*
 * Draws a row of choices and, beneath it, the one section whose key is chosen, beginning with
 * trips. The chosen key is the only state: it marks the choice and looks the component up in
 * SECTIONS. A change of section passes through place.leave, and the same place is given to Here
 * around the section, so both sides work with one object.
 */
import { useState } from 'react'
import { Choices } from '#/desks/kit/Choices'
import { trk } from '#/i18n/tr'
import { Here, usePlace } from '#/ui/page/leaving'
import type { Choices as Words } from '../rules/fleetWords'
import { Claims } from './Claims'
import { Drivers } from './Drivers'
import { HireBills } from './HireBills'
import { Pickups } from './Pickups'
import { Profit } from './Profit'
import { ToPay } from './ToPay'
import { Trips } from './Trips'
import { Upkeep } from './Upkeep'
import { Vehicles } from './Vehicles'

const SECTIONS = {
  trips: Trips,
  vehicles: Vehicles,
  drivers: Drivers,
  hire: HireBills,
  profit: Profit,
  topay: ToPay,
  pickups: Pickups,
  claims: Claims,
  upkeep: Upkeep,
}

/**
 * Taken from the keys of SECTIONS, so the state can never name a section that has no component.
 */
type SectionName = keyof typeof SECTIONS

const WORDS: Words<SectionName> = [
  ['trips', trk('Trips')],
  ['vehicles', trk('Vehicles')],
  ['drivers', trk('Drivers')],
  ['hire', trk('Hire bills')],
  ['profit', trk('Fleet profit')],
  ['topay', trk('To-pay due')],
  ['pickups', trk('Pick-ups')],
  ['claims', trk('Claims')],
  ['upkeep', trk('Upkeep')],
]

/** The shop's lorries, what they run and what they earn. */
export function Fleet({ onOpenLr }: { onOpenLr: (id: string) => void }) {
  const [name, setName] = useState<SectionName>('trips')
  const place = usePlace()
  // The capital letter matters: JSX takes a lower-case tag for a built-in element, not for a
  // variable. Another section is another component, so React drops the old one with its state.
  const Shown = SECTIONS[name]
  return (
    <>
      <Choices
        label=""
        field={{ words: WORDS, meaning: '' }}
        value={name}
        onChange={(next) => place.leave(() => setName(next))}
      />
      <Here value={place}>
        <Shown onOpenLr={onOpenLr} />
      </Here>
    </>
  )
}
