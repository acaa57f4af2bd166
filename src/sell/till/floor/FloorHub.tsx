/*
 * Lays out the floor tools: a search with its result, the tool tiles, a floating top and the
 * panels that open over them. One useFloorHub result is handed to all four parts, so they act on
 * the same state. The top is measured first, and its height then decides where the scrolled
 * content starts.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useTheme } from '#/ui/theme/theme'
import { CounterBackdrop } from '../look/CounterBackdrop'
import { FloatTop } from '../look/FloatTop'
import { WIDE } from '../look/wide'
import { HubPanels } from './HubPanels'
import { HubTop } from './HubTop'
import { LookUp } from './LookUp'
import { ToolTiles } from './ToolTiles'
import { useFloorHub } from './useFloorHub'
import type { MenuEntry } from '../look/MenuEntry'
import type { Trade, Sections } from '../rules/counterOffer'
import type { AskManager } from '../staff/useAskManager'
import type { Seat } from '../rules/seats'

export interface FloorHubInputs {
  shop: string
  trade: Trade
  sections: Sections
  seat: Seat
  role: string | null
  /** Nobody at the counter has a PIN. */
  noPinStaff: boolean
  staffName: string
  counterName: string
  shopName: string
  upi: string | null
  online: boolean
  menu: readonly MenuEntry[]
  /** Missing when the hub is the home. */
  onClose?: () => void
  guard: AskManager
}

/**
 * Added to the measured height: a top of 100 lets the content start at 112.
 */
const TOP_GAP = 12

/** The floor tools: an item's price and stock between the shelves, and a basket for the counter. */
export function FloorHub(inputs: FloorHubInputs) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  // On a wide window the search and the tiles stand side by side, sharing the width 3 to 2;
  // otherwise they are stacked in that order.
  const isWide = useWindowDimensions().width >= WIDE
  const hub = useFloorHub(inputs)
  // Zero means not measured yet. The list is left out until FloatTop reports a height, so it is
  // not first laid out beneath the top; a later height moves it by its padding.
  const [top, setTop] = useState(0)
  return (
    <View style={[styles.screen, { backgroundColor: t.appBg }]}>
      <CounterBackdrop />
      {top > 0 && (
        <ScrollView
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[
            styles.page,
            isWide && styles.beside,
            { paddingTop: top + TOP_GAP, paddingBottom: safe.bottom + 24 },
          ]}
        >
          <View style={isWide && styles.wide}>
            <LookUp inputs={inputs} hub={hub} />
          </View>
          <View style={isWide && styles.narrow}>
            <ToolTiles hub={hub} />
          </View>
        </ScrollView>
      )}
      <FloatTop onHeight={setTop}>
        <HubTop inputs={inputs} hub={hub} />
      </FloatTop>
      <HubPanels inputs={inputs} hub={hub} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  page: { paddingHorizontal: 12, gap: 14 },
  beside: { flexDirection: 'row', alignItems: 'flex-start' },
  wide: { flex: 3 },
  narrow: { flex: 2 },
})
