/*
 * Shows the inspection checks of a deal as switches and saves the ticked ones through a desk form.
 * The ticked list lives in the form's pdi field, which starts from the deal and changes with each
 * press. Saving a full list also moves the deal on to the PDI stage, while a partial list is just
 * stored.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { Chip } from '#/ui/doc/Chip'
import { moveVehicleDeal, releaseVehicleDeal, updateVehicleDeal } from '../client'
import { INSPECTION } from '../rules/boxes'
import { PDI_CHECKS } from '../rules/deal'
import { PDI_WORDS } from '../rules/words'
import type { PanelProps } from './DealPanel'

/**
 * Compares counts, not names: with eight checks, eight entries are whole, seven are not, and null
 * is not. This holds because a press adds a check only when it is absent.
 */
const isWhole = (done: readonly unknown[] | null) => done?.length === PDI_CHECKS.length

/** The list that is gone through before a vehicle is handed over. */
export function Inspection({ v }: PanelProps) {
  const form = useDeskForm({
    sends: `PATCH /vehicle-deals/${v.id}`,
    record: 'inspection',
    fields: INSPECTION,
    start: v,
    doing: tr('take bookings'),
    // The list is stored before the stage moves, so a failed save throws and the deal stays where
    // it is. A list of null is sent as an empty one.
    send: async (_, keyed, { pdi }) => {
      const saved = await updateVehicleDeal(v.id, { pdi: pdi ?? [] }, keyed)
      return isWhole(pdi) ? moveVehicleDeal(v.id, 'PDI', keyed) : saved
    },
  })
  const { value, onChange } = form.of('pdi')
  const done = value ?? []
  return (
    <>
      <View style={styles.checks}>
        {PDI_CHECKS.map((check) => (
          <Chip
            key={check}
            role="switch"
            label={tr(PDI_WORDS[check])}
            isOn={done.includes(check)}
            onPress={() =>
              onChange(
                done.includes(check) ? done.filter((one) => one !== check) : [...done, check],
              )
            }
          />
        ))}
      </View>
      <FormFoot form={form} label={isWhole(done) ? tr('Inspection done') : tr('Save')}>
        <DeedButton
          label={tr('Release the vehicle')}
          sends={`POST /vehicle-deals/${v.id}/release`}
          doing={tr('take bookings')}
          send={(keyed) => releaseVehicleDeal(v.id, keyed)}
        />
      </FormFoot>
    </>
  )
}

const styles = StyleSheet.create({
  checks: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginVertical: 8 },
})
