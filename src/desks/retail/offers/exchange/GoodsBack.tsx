/*
 * Lists those lines of the old bill that `comesBack` lets through, each with a box for the
 * quantity returned. It keeps no state of its own: what is typed goes to the caller as a new list
 * of rows, and the boxes are filled from the list that comes back.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { billedPieces } from '#/documents/sales/credit/rules/pieces'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Body } from '#/ui/page/Body'
import { Section } from '#/ui/doc/Section'
import { type BilledLine, comesBack } from '../../rules/exchange'
import type { TypedGoods } from './fields'

interface GoodsBackProps {
  lines: readonly BilledLine[]
  value: readonly TypedGoods[]
  onChange: (rows: readonly TypedGoods[]) => void
  disabled: boolean
}

/** The lines of the old bill, each with how much of it is back. */
export function GoodsBack({ lines, value, onChange, disabled }: GoodsBackProps) {
  // Takes out the line's earlier row and puts the new one at the end, so a line has one row at
  // most, but the order follows the typing: with rows A and B, typing in A gives B, A. A box that
  // is cleared keeps its row, with an empty quantity.
  const type = ({ id, sourceName: name }: BilledLine, quantity: string) =>
    onChange([...value.filter((row) => row.id !== id), { id, name, quantity }])
  // Boxes find their row by id, since its place in the list changes. A line nobody has typed in
  // has no row and shows the placeholder.
  return (
    <>
      <Section>{tr('Coming back')}</Section>
      <Card gap={10}>
        {lines.filter(comesBack).map((line) => (
          <View key={line.id} style={styles.row}>
            <View style={styles.words}>
              <Body strong>{line.sourceName}</Body>
              <Body dim>
                {trf('Sold {0} · {1}', billedPieces(line), formatPaise(line.lineTotalPaise))}
              </Body>
            </View>
            <Input
              placeholder="0"
              name=""
              aria-label={trf('Quantity of {0} coming back', line.sourceName)}
              keyboardType="decimal-pad"
              editable={!disabled}
              value={value.find((row) => row.id === line.id)?.quantity ?? ''}
              onChangeText={(quantity) => type(line, quantity)}
              style={styles.box}
            />
          </View>
        ))}
      </Card>
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  words: { flex: 1 },
  box: { width: 84 },
})
