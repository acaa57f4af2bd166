/*
 * Draws one row of a measurement sheet that is being typed, with its quantity worked out at once.
 * It holds no state: each edit sends a full copy of the row up, and the next render derives the
 * quantity, the unit and any problem from it again.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { serverSentence } from '#/net/serverSentence'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { Words } from '#/ui/Words'
import { LinePick } from '../../parts/LinePick'
import { mbRowProblem, milliText, rowQtyMilli } from '../../rules/measures'
import { unitText } from '../../rules/rateText'
import type { BoqLine } from '../../types/project'
import { bodyOf, MEASURES, type RowTyped } from '../rules/sheetForm'

interface SheetRowProps {
  /** Its place, from 1. */
  no: number
  row: RowTyped
  /** How many rows there are: pressed twice, "Remove" takes one. */
  count: number
  lines: readonly BoqLine[]
  onChange: (row: RowTyped) => void
  /** The last row stays. */
  onRemove: (() => void) | undefined
}

/** One row of a sheet: which work, where, and its measures. */
export function SheetRow({ no, row, count, lines, onChange, onRemove }: SheetRowProps) {
  const measured = bodyOf(row)
  // Null when there is no quantity to show; a dash is then drawn.
  const milli = rowQtyMilli(measured)
  // Undefined until a line is picked, or if the picked one is not in the list. The quantity then
  // stands without a unit, and trim removes the space left by the join.
  const line = lines.find(({ id }) => id === row.boqLineId)
  // Checked only once both the work and the particulars are filled in, so a fresh row does not
  // open with a warning. Particulars of spaces alone count as empty.
  const problem = row.boqLineId && row.particulars.trim() ? mbRowProblem(measured) : null
  const labels = {
    nos: tr('Nos'),
    length: tr('Length'),
    breadth: tr('Breadth'),
    height: tr('Height'),
  }
  return (
    <Card gap={6} label={trf('Row {0}', no)}>
      <LinePick
        lines={lines}
        value={row.boqLineId}
        onChange={(boqLineId) => onChange({ ...row, boqLineId })}
      />
      <Input
        placeholder={tr('Particulars')}
        maxLength={200}
        value={row.particulars}
        onChangeText={(particulars) => onChange({ ...row, particulars })}
      />
      <View style={styles.measures}>
        {MEASURES.map((name) => (
          <Input
            key={name}
            placeholder={labels[name]}
            // A phone's decimal keyboard has no minus.
            keyboardType="numeric"
            value={row[name]}
            onChangeText={(text) => onChange({ ...row, [name]: text })}
            style={styles.measure}
          />
        ))}
      </View>
      <KV
        strong
        label={tr('Quantity')}
        value={
          milli === null ? '—' : [milliText(milli), line && unitText(line.unit)].join(' ').trim()
        }
      />
      {problem !== null && <Words tone="warning">{serverSentence(problem, tr, trf)}</Words>}
      {onRemove && (
        <BtnRow>
          <Btn key={count} flex={1} kind="ghost" label={tr('Remove row')} onPress={onRemove} />
        </BtnRow>
      )}
    </Card>
  )
}

/**
 * The inputs share the width equally, and minWidth 0 lets them shrink on a narrow screen.
 */
const styles = StyleSheet.create({
  measures: { flexDirection: 'row', gap: 6 },
  measure: { flex: 1, minWidth: 0 },
})
