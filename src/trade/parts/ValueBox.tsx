import { StyleSheet, Text, View } from 'react-native'
import { getLang } from '#/i18n/tr'
import { inputBox } from '#/ui/doc/Input'
import { FormLabel } from '#/ui/form/FormLabel'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { textOfValue } from '../rules/textOfValue'
import type { TradeFieldDef, TradeValue } from '../rules/tradeField'
import { labelOf } from '../rules/triLabel'

interface ValueBoxProps {
  field: TradeFieldDef
  value: TradeValue | undefined
  /** Looks like the box that this member may not use. */
  locked?: boolean
}

/** A field that is read here, not edited. */
export function ValueBox({ field, value, locked = false }: ValueBoxProps) {
  const t = useTheme()
  const label = labelOf(field.label, getLang())
  const text = textOfValue(field, value)
  const words = <Text style={[styles.text, { color: t.textPrimary }]}>{text}</Text>
  return (
    <View
      accessible
      aria-label={`${label}: ${text}`}
      aria-disabled={locked}
      style={locked && styles.faded}
    >
      <FormLabel>{label}</FormLabel>
      {locked ? (
        <View
          style={[inputBox, styles.box, { backgroundColor: t.surface2, borderColor: t.divider }]}
        >
          {words}
        </View>
      ) : (
        words
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  faded: { opacity: 0.55 },
  box: { justifyContent: 'center' },
  text: { fontFamily: fonts.medium, fontSize: textSize.body },
})
