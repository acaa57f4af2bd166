import { Fragment, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { TradeFieldDef } from '../rules/tradeField'

/** One column, two, or a row of its own. */
type Width = 'short' | 'long' | 'row'

function widthOf({ type, max }: TradeFieldDef): Width {
  if (type === 'int' || type === 'date' || type === 'upper') return 'short'
  if (type === 'text') return (max ?? 99) <= 40 ? 'short' : 'long'
  return 'row'
}

interface BoxGridProps {
  fields: readonly TradeFieldDef[]
  /** Whether the field shows a short text in place of its editor. */
  isText: (field: TradeFieldDef) => boolean
  /** The words offered under a box need room beside each other. */
  suggest: Readonly<Record<string, readonly string[] | undefined>>
  children: (field: TradeFieldDef) => ReactNode
}

/** Short boxes stand side by side, so that a jeweller's dozen does not fill three screens. */
export function BoxGrid({ fields, isText, suggest, children }: BoxGridProps) {
  const widths = fields.map((field): Width => {
    if (isText(field)) return 'short'
    const width = widthOf(field)
    return width === 'short' && suggest[field.key]?.length ? 'long' : width
  })
  const widthAt = (at: number): Width => widths[at] ?? 'row'
  return (
    <View style={styles.grid}>
      {fields.map((field, at) => {
        const width = widthAt(at)
        const isLast = width !== 'row' && widthAt(at + 1) === 'row'
        const isAlone = isLast && widthAt(at - 1) === 'row'
        return (
          <Fragment key={field.key}>
            <View
              style={[styles.cell, styles[width], isAlone && width === 'short' && styles.alone]}
            >
              {children(field)}
            </View>
            {isLast && !isAlone && REST_OF_ROW}
          </Fragment>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  // The room between rows is the cells' own: what fills up a row may stand in one of its own.
  grid: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10, marginBottom: -12 },
  cell: { marginBottom: 12 },
  // Two columns on a phone, four on a tablet.
  short: { flexGrow: 1, flexBasis: 140, minWidth: '22%' },
  long: { flexGrow: 2, flexShrink: 1, flexBasis: 290, minWidth: '46%' },
  alone: { maxWidth: 360 },
  row: { flexBasis: '100%', minWidth: 0 },
})

/** Keeps the last boxes of a row as wide as those above them. */
const REST_OF_ROW = ['second', 'third', 'fourth'].map((column) => (
  <View key={column} style={styles.short} />
))
