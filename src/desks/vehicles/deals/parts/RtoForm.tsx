import { StyleSheet, View } from 'react-native'
import { trc } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Chip } from '#/ui/doc/Chip'
import { Err } from '#/desks/vehicles/parts/register/Err'
import { useRun } from '#/desks/vehicles/parts/register/useRun'
import { updateVehicleDeal } from '../client'
import { RTO_STEPS } from '../rules/deal'
import { RTO_WORDS } from '../rules/words'
import type { PanelProps } from './DealPanel'

/** How far the transport office is with the vehicle. */
export function RtoForm({ v, onDone }: PanelProps) {
  const { online } = useConnection()
  const { busy, error, run } = useRun(onDone)
  return (
    <>
      <View style={styles.steps}>
        {RTO_STEPS.map((step) => (
          <Chip
            key={step}
            role="radio"
            label={trc('rto', RTO_WORDS[step])}
            isOn={step === v.rtoStep}
            disabled={busy || !online}
            onPress={() => run(() => updateVehicleDeal(v.id, { rtoStep: step }))}
          />
        ))}
      </View>
      <Err text={error} />
    </>
  )
}

const styles = StyleSheet.create({
  steps: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginVertical: 8 },
})
