import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { TradeFieldDef } from '../rules/tradeField'

/** Short boxes stand side by side, so that a jeweller's dozen does not fill three screens. */
export function BoxGrid({ children }: { children: ReactNode }) {
  return <View style={styles.grid}>{children}</View>
}

const isNarrow = ({ type, max }: TradeFieldDef): boolean =>
  type === 'int' || type === 'date' || type === 'upper' || (type === 'text' && (max ?? 99) <= 40)

interface BoxCellProps {
  field: TradeFieldDef
  /** Shows a short text in place of the editor. */
  asText?: boolean | undefined
  children: ReactNode
}

export const BoxCell = ({ field, asText = false, children }: BoxCellProps) => (
  <View style={asText || isNarrow(field) ? styles.narrow : styles.wide}>{children}</View>
)

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10, rowGap: 12 },
  narrow: { flexGrow: 1, flexBasis: 140, minWidth: 0, maxWidth: 360 },
  wide: { flexBasis: '100%', minWidth: 0 },
})
