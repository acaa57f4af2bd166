/*
 * Draws a hairline and, under it, the boxes for the given fields, handing the value and `onChange`
 * through as they came.
 */
import { StyleSheet, View } from 'react-native'
import { FieldBox } from '#/trade/parts/FieldBox'
import type { TradeFieldDef, TradeValues } from '#/trade/rules/tradeField'
import type { FieldValues } from '#/trade/rules/withField'
import { useTheme } from '#/ui/theme/theme'

interface PatientMoreProps {
  fields: readonly TradeFieldDef[]
  value: FieldValues
  onChange: (value: TradeValues | null) => void
}

/** What the trade asks about a patient besides name, age and doctor. */
export function PatientMore(boxes: PatientMoreProps) {
  const t = useTheme()
  // The line belongs to the boxes: without this return an empty list would leave a divider with
  // nothing under it.
  if (boxes.fields.length === 0) return null
  return (
    <>
      <View style={[styles.line, { backgroundColor: t.divider }]} />
      <FieldBox {...boxes} />
    </>
  )
}

const styles = StyleSheet.create({ line: { height: StyleSheet.hairlineWidth, marginVertical: 6 } })
