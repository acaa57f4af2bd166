import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useTheme } from '../theme/theme'
import { PaneWidth } from './useIsWide'

const NARROW = 400

interface PanesProps {
  left: ReactNode
  /** Without it the left pane has all the room, and keeps what it shows when the right one comes. */
  right?: ReactNode
  /** The pane that is as wide as a phone; the other one takes the rest. */
  narrow: 'left' | 'right'
}

/** Two panes side by side, where `useIsWide` says that there is room for them. */
export function Panes({ left, right, narrow }: PanesProps) {
  const t = useTheme()
  const { width } = useWindowDimensions()
  const widthOf = (side: PanesProps['narrow']) => (side === narrow ? NARROW : width - NARROW)
  const lookOf = (side: PanesProps['narrow']) =>
    right && side === narrow ? styles.narrow : styles.rest
  return (
    <View style={styles.row}>
      <View style={[styles.pane, lookOf('left')]}>
        <PaneWidth value={right ? widthOf('left') : null}>{left}</PaneWidth>
      </View>
      {right ? (
        <View style={[styles.pane, lookOf('right'), styles.right, { borderLeftColor: t.divider }]}>
          <PaneWidth value={widthOf('right')}>{right}</PaneWidth>
        </View>
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row' },
  // The ground of a screen is as large as the window.
  pane: { overflow: 'hidden' },
  narrow: { width: NARROW },
  rest: { flex: 1 },
  right: { borderLeftWidth: 1 },
})
