import { useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import type { MandiMode } from '#/desks/mandi/rules/modes'
import { tr, trk } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { VehiclesPanel } from './VehiclesPanel'

const VIEWS = [
  ['sales', trk('Auction sales')],
  ['bills', trk('Buyer bills')],
  ['pattis', trk('Pattis')],
  ['reports', trk('Mandi reports')],
  ['settings', trk('Commission & charges')],
] as const

const EDGE = 16

/** From the list to the desk's other views. In one line: the arrivals are looked for under it. */
export function DeskButtons({ onOpen }: { onOpen: (next: MandiMode) => void }) {
  const [hasVehicles, setHasVehicles] = useState(false)
  return (
    <>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={styles.strip}
        contentContainerStyle={styles.inside}
      >
        {VIEWS.map(([mode, title]) => (
          <Btn key={mode} kind="ghost" label={tr(title)} onPress={() => onOpen({ mode })} />
        ))}
        <Btn
          kind="ghost"
          label={tr('Vehicles & drivers')}
          onPress={() => setHasVehicles((now) => !now)}
        />
      </ScrollView>
      {hasVehicles && <VehiclesPanel />}
    </>
  )
}

const styles = StyleSheet.create({
  // The last button that is seen is cut by the edge of the screen: there are more.
  strip: { marginHorizontal: -EDGE, flexGrow: 0 },
  inside: { gap: 8, paddingHorizontal: EDGE, paddingVertical: 4 },
})
