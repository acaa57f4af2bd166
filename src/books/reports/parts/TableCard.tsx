/*
 * Draws a report table inside a card, either as columns or as one entry per row. Columns are used
 * when they fit or when the room is wide, where they may scroll sideways; a phone whose room is
 * too narrow for them gets the entries. The card's measured width and the font scale feed that
 * choice. Column looks, cells and the share buttons all read the same stamped table, so the screen
 * and the file agree.
 */
import { useState } from 'react'
import { Dimensions, ScrollView, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { fonts, useTheme } from '#/ui/theme/theme'
import { useFontScale } from '#/ui/useFontScale'
import { type Cell, type ReportTable, stampTable } from '../rules/reportTable'
import { cellText, columnLooks, entryOf, fitted, isSectionRow } from '../rules/tableLook'
import { Line } from './Line'
import { TableShare } from './TableShare'
import { useFirst } from './useFirst'

/** What page and card keep free at both sides. */
const EDGES = 60
/**
 * Compared with the card's room and not with the window: a window 520 wide starts with 520 - 60 =
 * 460 and counts as a phone.
 */
const PHONE = 480

interface TableCardProps {
  table: ReportTable
  /** Stands in the place of the rows when there are none. */
  empty?: string | undefined
}

/** A report's figures as they are shared. */
export function TableCard({ table, empty }: TableCardProps) {
  const t = useTheme()
  const stamped = stampTable(table, tr)
  const { columns, rows, totals, note } = stamped
  // Nothing is measured on the first render, so the window stands in: 390 wide gives 330 until
  // onLayout reports the real width.
  const [room, setRoom] = useState(() => Dimensions.get('window').width - EDGES)
  const fontScale = useFontScale()
  // Fitting works in unscaled units, and the widths are scaled back below: a room of 330 at font
  // scale 1.5 is fitted as 220, and a column of 100 is then drawn 150 wide.
  const fitting = fitted(stamped, room / fontScale)
  const looks = fitting ?? columnLooks(stamped)
  const widths = looks.map(({ width }) => width * fontScale)
  // A room of zero or less tells nothing about the screen, so it does not count as a phone.
  const isPhone = room > 0 && room < PHONE
  // Cuts what is drawn, not what is shared: the totals row and the file still come from the whole
  // table.
  const { first, more } = useFirst(rows, 100)

  const line = (cells: readonly Cell[], key: number | string, isBold: boolean, isFirst = false) => (
    <View key={key} style={[styles.row, !isFirst && [styles.line, { borderTopColor: t.divider }]]}>
      {columns.map((column, at) => (
        <Text
          key={at}
          style={[
            styles.cell,
            { width: widths[at], color: t.textPrimary },
            looks[at]?.isNumeric && styles.figure,
            isBold && styles.bold,
          ]}
        >
          {cellText(cells[at], column)}
        </Text>
      ))}
    </View>
  )

  // Passed straight to `map` for the rows, so the row's index becomes the key; the totals row has
  // a word as its key and cannot collide with one.
  const entry = (cells: readonly Cell[], key: number | string) => {
    const { title, note: details, amount, amountLabel } = entryOf(stamped, cells)
    return <Line key={key} title={title} note={details} right={amount} rightNote={amountLabel} />
  }

  const asTable = () => (
    <ScrollView horizontal>
      <View>
        <View style={styles.row}>
          {columns.map(({ label }, at) => (
            <Text
              key={at}
              style={[
                styles.heading,
                { width: widths[at], color: t.textTertiary },
                looks[at]?.isNumeric && styles.figure,
              ]}
            >
              {label.toUpperCase()}
            </Text>
          ))}
        </View>
        {first.map((cells, at) => line(cells, at, isSectionRow(cells), at === 0))}
        {totals && line(totals, 'totals', true)}
      </View>
    </ScrollView>
  )

  return (
    <Card>
      <View onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setRoom(layout.width)}>
        {fitting || !isPhone ? (
          asTable()
        ) : (
          <>
            {first.map(entry)}
            {totals && entry(totals, 'totals')}
          </>
        )}
      </View>
      {more}
      {rows.length === 0 && empty ? <Body>{empty}</Body> : null}
      {note ? (
        <Body dim style={styles.note}>
          {note}
        </Body>
      ) : null}
      <TableShare table={stamped} />
    </Card>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: 7 },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  cell: { fontFamily: fonts.medium, fontSize: 12, paddingRight: 8 },
  heading: { fontFamily: fonts.semibold, fontSize: 10.5, paddingRight: 8 },
  figure: { textAlign: 'right', fontVariant: ['tabular-nums'] },
  bold: { fontFamily: fonts.semibold },
  note: { marginTop: 10 },
})
