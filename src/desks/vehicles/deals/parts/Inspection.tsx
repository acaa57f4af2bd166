import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { Chip } from '#/ui/doc/Chip'
import { FormFoot } from '#/desks/vehicles/parts/register/FormFoot'
import { useRun } from '#/desks/vehicles/parts/register/useRun'
import { moveVehicleDeal, releaseVehicleDeal, updateVehicleDeal } from '../client'
import { PDI_CHECKS, type PdiCheck } from '../rules/deal'
import { PDI_WORDS } from '../rules/words'
import type { PanelProps } from './DealPanel'

/** The list that is gone through before a vehicle is handed over. */
export function Inspection({ v, onTyped, onDone }: PanelProps) {
  const { online } = useConnection()
  const [done, setDone] = useState<readonly PdiCheck[]>(v.pdi)
  const { busy, error, run } = useRun(onDone)
  const isWhole = done.length === PDI_CHECKS.length
  const tick = (check: PdiCheck) => {
    setDone(done.includes(check) ? done.filter((one) => one !== check) : [...done, check])
    onTyped()
  }
  const save = async () => {
    await updateVehicleDeal(v.id, { pdi: done })
    if (isWhole) await moveVehicleDeal(v.id, 'PDI')
  }
  return (
    <>
      <View style={styles.checks}>
        {PDI_CHECKS.map((check) => (
          <Chip
            key={check}
            role="switch"
            label={tr(PDI_WORDS[check])}
            isOn={done.includes(check)}
            onPress={() => tick(check)}
          />
        ))}
      </View>
      <FormFoot
        label={isWhole ? tr('Inspection done') : tr('Save')}
        busy={busy}
        problem={error}
        onSave={() => run(save)}
      >
        <Btn
          flex={1}
          kind="ghost"
          label={tr('Release the vehicle')}
          disabled={busy || !online}
          onPress={() => run(() => releaseVehicleDeal(v.id))}
        />
      </FormFoot>
    </>
  )
}

const styles = StyleSheet.create({
  checks: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginVertical: 8 },
})
