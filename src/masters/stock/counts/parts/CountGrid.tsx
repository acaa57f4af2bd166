/*
 * Draws one article as a table, with a column for each size and a row for each colour. Each filled
 * cell finds its line's key, looks up what the sheet holds under it and lets factsOf decide which
 * system figures and difference may be shown. The same handler that takes typed quantities also
 * decides the mode: with it the cells are boxes, and without it they are plain text.
 */
import { qtyText } from '#/billing/units'
import { memo } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/compact/Card'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { lineKey, type StockCountLine } from '#/masters/stock/rules/countSheets'
import type { SizeGrid } from '../rules/countRows'
import { factsOf } from '../rules/rowFacts'
import { CountedBox } from './CountedBox'
import type { CountRowProps } from './CountRow'

interface CountGridProps extends Pick<CountRowProps, 'isBlind' | 'onType'> {
  grid: SizeGrid
  /**
   * The counted quantities of the sheet itself, by lineKey, without what is only typed here. A key
   * that is missing gives undefined, which equals no counted quantity, so that cell shows no
   * difference.
   */
  onSheet: ReadonlyMap<string, string | null>
}

/** The sizes and colours of one article, as they lie on the shelf. */
export const CountGrid = memo(function CountGrid({ grid, ...cells }: CountGridProps) {
  const t = useTheme()
  return (
    <Card style={styles.card}>
      <Text style={[styles.title, { color: t.textPrimary }]}>{grid.title}</Text>
      <Words>
        {cells.onType
          ? tr('Type what you counted in each box. An empty box is not counted yet.')
          : tr('Counted against the system, by size and colour.')}
      </Words>
      <ScrollView horizontal keyboardShouldPersistTaps="handled">
        <View>
          <View style={styles.row}>
            <Text style={[styles.colour, { color: t.textSecondary }]}>{tr('Colour')}</Text>
            {grid.sizes.map((size) => (
              <Text key={size} style={[styles.cell, styles.size, { color: t.textSecondary }]}>
                {size}
              </Text>
            ))}
          </View>
          {grid.rows.map(({ colour, cells: lines }) => (
            <View key={colour} style={styles.row}>
              <Text style={[styles.colour, { color: t.textPrimary }]}>{colour || '—'}</Text>
              {lines.map((line, at) => (
                <View key={grid.sizes[at]} style={styles.cell}>
                  {line ? <Cell line={line} {...cells} /> : <Words>—</Words>}
                </View>
              ))}
            </View>
          ))}
        </View>
      </ScrollView>
    </Card>
  )
})

/**
 * The key given to onType is the one used for the lookup, so a typed quantity and the sheet's own
 * belong to the same line.
 */
function Cell({
  line,
  onSheet,
  isBlind,
  onType,
}: Omit<CountGridProps, 'grid'> & { line: StockCountLine }) {
  const key = lineKey(line.productId, line.batchId)
  // With "5" on the sheet and "6" just typed, the two differ and difference is null, since the old
  // one belonged to the 5. It comes back once both are equal again. For a blind count all of these
  // are null.
  const { system, systemThen, difference } = factsOf(line, onSheet.get(key), isBlind)
  return (
    <>
      {onType ? (
        <CountedBox
          narrow
          name={line.name}
          quantity={line.countedQty}
          onType={(quantity) => onType(key, quantity)}
        />
      ) : (
        <Words>{line.countedQty === null ? '—' : qtyText(line.countedQty)}</Words>
      )}
      {system !== null && <Words>{trf('system {0}', system)}</Words>}
      {systemThen !== null && <Words>{trf('when counted {0}', systemThen)}</Words>}
      {difference && (
        <Words tone={difference.startsWith('-') ? 'danger' : 'warning'}>{difference}</Words>
      )}
    </>
  )
}

/**
 * The fixed widths keep the sizes in the head above their cells, as each row is laid out by
 * itself. Five sizes take 84 + 5 × 78 = 474, which is why the table scrolls sideways.
 */
const styles = StyleSheet.create({
  card: { gap: 6, marginBottom: 12 },
  title: { fontFamily: fonts.bold, fontSize: 15 },
  row: { flexDirection: 'row', alignItems: 'flex-start', paddingVertical: 5 },
  colour: { width: 84, paddingRight: 8, fontFamily: fonts.semibold, fontSize: textSize.small },
  cell: { width: 78, gap: 2 },
  size: { fontFamily: fonts.semibold, fontSize: textSize.small },
})
