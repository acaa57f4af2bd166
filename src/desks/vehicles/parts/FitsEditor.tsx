/*
 * Edits the list of vehicles that a part fits, kept as tags on the part. The editor holds no copy
 * of the tags: each press builds a new AutoPart with addFit or removeFitTag and hands it to
 * onChange, and the chips follow once the parent passes it back. The vehicle list serves both to
 * put tags into words and to offer makes and models in Picker.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import type { AutoPart } from '#/store/writes/itemValues'
import { useConnection } from '#/store/useConnection'
import { Body } from '#/ui/page/Body'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { FITS_ALL } from '../rules/fitTag'
import { addFit, fitWords, removeFitTag } from '../rules/itemFits'
import { type VehicleMake, vehiclesWith } from '../rules/vehicleList'
import { useVehicleList } from '../useVehicleList'
import { useYears } from './useYears'
import { VehicleListCard } from './VehicleListCard'
import { KindChips, MakeChips, ModelChips, NO_VEHICLE } from './VehiclePick'

export interface FitsEditorProps {
  value: AutoPart
  onChange: (value: AutoPart) => void
}

/** The vehicles that a part fits. */
export function FitsEditor({ value, onChange }: FitsEditorProps) {
  const { online } = useConnection()
  const { entries } = useVehicleList()
  const [isPicking, setPicking] = useState(false)
  const makes = vehiclesWith(entries)
  const tags = value.fits ?? []
  return (
    <View>
      <Body strong>{tr('Fits these vehicles')}</Body>
      <Chips>
        {tags.map((tag) => {
          // A tag that cannot be put into words, for example because its make is not in the loaded
          // list, is shown raw. It stays visible that way and can still be removed.
          const words = tag === FITS_ALL ? tr('All vehicles') : (fitWords(tag, makes) ?? tag)
          return (
            <Chip
              key={tag}
              active
              label={`${words}  ✕`}
              onPress={() => onChange(removeFitTag(value, tag))}
            />
          )
        })}
        {!tags.includes(FITS_ALL) && (
          <Chip label={tr('Fits all vehicles')} onPress={() => onChange(addFit(value, FITS_ALL))} />
        )}
        <Chip
          label={isPicking ? tr('Done') : tr('+ Add a vehicle')}
          onPress={() => setPicking(!isPicking)}
        />
      </Chips>
      {isPicking && <Picker makes={makes} onPick={(tag) => onChange(addFit(value, tag))} />}
      <VehicleListCard online={online} />
    </View>
  )
}

interface PickerProps {
  makes: readonly VehicleMake[]
  onPick: (tag: string) => void
}

/**
 * The choices narrow step by step: a make brings up the models, and make and model together bring
 * up the years and the add button. The half-made choice lives in this component, so pressing Done,
 * which unmounts it, drops it.
 */
function Picker({ makes, onPick }: PickerProps) {
  const [vehicle, setVehicle] = useState(NO_VEHICLE)
  const years = useYears()
  const { make, model } = vehicle
  const chips = { makes, value: vehicle, onChange: setVehicle }
  return (
    <>
      <KindChips value={vehicle} onChange={setVehicle} />
      <MakeChips {...chips} />
      {make && <ModelChips {...chips} />}
      {make && model && (
        <>
          {years.fields}
          <Chips>
            <Chip
              label={tr('Add this vehicle')}
              onPress={() => {
                // Null means that the years typed give no tag. Nothing is added then, and the
                // choice and the years stay as they are to be corrected.
                const tag = years.tagOf(make, model)
                if (tag === null) return
                onPick(tag)
                // Kind and make are kept and only the model is cleared, so several models of one
                // make can be added in a row. The years are cleared as well, so that they do not
                // carry over to the next model.
                setVehicle({ ...vehicle, model: null })
                years.clear()
              }}
            />
          </Chips>
        </>
      )}
    </>
  )
}
