import { Fragment, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { TradeFieldDef } from '../rules/tradeField'

const isShort = ({ type, max }: TradeFieldDef): boolean =>
  type === 'int' || type === 'date' || type === 'upper' || (type === 'text' && (max ?? 99) <= 40)

interface BoxGridProps {
  fields: readonly TradeFieldDef[]
  /** Whether the field shows a short text in place of its editor. */
  isText: (field: TradeFieldDef) => boolean
  children: (field: TradeFieldDef) => ReactNode
}

/** Short boxes stand side by side, so that a jeweller's dozen does not fill three screens. */
export function BoxGrid({ fields, isText, children }: BoxGridProps) {
  const isNarrow = (field: TradeFieldDef | undefined) =>
    field !== undefined && (isText(field) || isShort(field))
  return (
    <View style={styles.grid}>
      {fields.map((field, at) => (
        <Fragment key={field.key}>
          <View style={[styles.cell, isNarrow(field) ? styles.narrow : styles.wide]}>
            {children(field)}
          </View>
          {isNarrow(field) && !isNarrow(fields[at + 1]) && REST_OF_ROW}
        </Fragment>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  // The room between rows is the cells' own: what fills up a row may stand in one of its own.
  grid: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10, marginBottom: -12 },
  cell: { marginBottom: 12 },
  // Two columns on a phone, four on a tablet.
  narrow: { flexGrow: 1, flexBasis: 140, minWidth: '22%' },
  wide: { flexBasis: '100%', minWidth: 0 },
})

/** Keeps the last boxes of a row as wide as those above them. */
const REST_OF_ROW = ['second', 'third', 'fourth'].map((column) => (
  <View key={column} style={styles.narrow} />
))
