/*
 * Shows the registration steps as radio chips and sends the chosen one as soon as it is pressed,
 * with no separate save. A failed send leaves its text under the chips.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trc } from '#/i18n/tr'
import { Err } from '#/desks/kit/Err'
import { useDeed } from '#/desks/kit/useDeed'
import { useConnection } from '#/store/useConnection'
import { Chip } from '#/ui/doc/Chip'
import { updateVehicleDeal } from '../client'
import { RTO_STEPS } from '../rules/deal'
import { RTO_WORDS } from '../rules/words'
import type { PanelProps } from './DealPanel'

/** How far the transport office is with the vehicle. */
export function RtoForm({ v }: PanelProps) {
  // The chips are locked while offline, during a running send, and for whoever lacks the right to
  // update the deal.
  const { online } = useConnection()
  // No chosen step is kept locally: the lit chip follows v.rtoStep, so it moves once the deal
  // comes in with its new step. Steps may be picked in any order, backwards too.
  const { busy, problem, run, mayDo } = useDeed({
    sends: `PATCH /vehicle-deals/${v.id}`,
    record: 'rto',
    doing: tr('take bookings'),
  })
  return (
    <>
      <View style={styles.steps}>
        {RTO_STEPS.map((step) => (
          <Chip
            key={step}
            role="radio"
            label={trc('rto', RTO_WORDS[step])}
            isOn={step === v.rtoStep}
            disabled={busy || !online || !mayDo}
            onPress={() =>
              void run((keyed) => updateVehicleDeal(v.id, { rtoStep: step }, keyed), { step })
            }
          />
        ))}
      </View>
      <Err text={problem} />
    </>
  )
}

const styles = StyleSheet.create({
  steps: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginVertical: 8 },
})
