/*
 * Gives a list screen two things that work together: the chips for choosing a vehicle, and a test
 * that tells whether an item fits it. Both come from the same state, so a press on a chip yields a
 * new test on the next render. The screen places the chips and applies the test itself.
 */
import { type ReactNode, useMemo, useState } from 'react'
import { tr } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { useTrade } from '#/trade/useTrade'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { fitsBillVehicle } from '../rules/billVehicle'
import { vehiclesWith } from '../rules/vehicleList'
import { useVehicleList } from '../useVehicleList'
import { KindChips, MakeChips, ModelChips, NO_VEHICLE } from './VehiclePick'

interface VehicleFilter {
  /** Stand above the list that they narrow; nothing in a shop that sells no parts. */
  vehicles: ReactNode
  /** Null while no vehicle is chosen. */
  fitsVehicle: ((item: Pick<Product, 'autoPart'>) => boolean) | null
}

/** Narrows a list of items to what fits one make or model. */
export function useVehicleFilter(): VehicleFilter {
  const isOn = useTrade() === 'automobile'
  const { entries } = useVehicleList(isOn)
  const [isOpen, setOpen] = useState(false)
  const [vehicle, setVehicle] = useState(NO_VEHICLE)
  // Keeps `fitsVehicle` the same function until the choice or the list changes, so callers can use
  // it as a dependency.
  return useMemo(() => {
    if (!isOn) return { vehicles: null, fitsVehicle: null }
    const { make, model } = vehicle
    const chips = { makes: vehiclesWith(entries), value: vehicle, onChange: setVehicle }
    // A kind alone narrows nothing. A make without a model gives `models: null`, as with `{ makes:
    // ['maruti'], models: null, year: null }`.
    const sought =
      isOpen && make ? { makes: [make], models: model === null ? null : [model], year: null } : null
    return {
      vehicles: (
        <>
          <Chips>
            <Chip
              label={tr('Fits a vehicle')}
              active={isOpen}
              onPress={() => {
                setOpen(!isOpen)
                // Opening and closing both start from no choice.
                setVehicle(NO_VEHICLE)
              }}
            />
          </Chips>
          {isOpen && (
            <>
              <KindChips value={vehicle} onChange={setVehicle} />
              <MakeChips {...chips} />
              {make && <ModelChips {...chips} />}
            </>
          )}
        </>
      ),
      fitsVehicle: sought && (({ autoPart }) => fitsBillVehicle(autoPart, sought)),
    }
  }, [isOn, entries, isOpen, vehicle])
}
