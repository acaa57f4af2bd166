import { StyleSheet, Text, View } from 'react-native'
import { textOf } from '#/billing/textOf'
import { plainAmount } from '#/billing/units'
import { getLang } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'
import { useTyped } from '#/ui/form/useTyped'
import { fonts, useTheme } from '#/ui/theme/theme'
import { chassisFromScan, isChassisKey, scanValue, takesScan } from '../rules/fieldScan'
import type { TradeFieldDef, TradeValue } from '../rules/tradeField'
import { labelOf } from '../rules/triLabel'
import { FieldScanner } from './FieldScanner'
import { Suggest } from './Suggest'

interface TextBoxProps {
  field: TradeFieldDef
  value: TradeValue | undefined
  onChange: (value: TradeValue | undefined) => void
  suggest?: readonly string[] | undefined
  bad?: boolean | undefined
}

/** Whoever types a weight or a price wants digits under the thumb, not letters. */
function keyboardOf({ type, luhn, pattern }: TradeFieldDef) {
  if (type === 'int' || luhn) return 'number-pad'
  const fits = pattern && new RegExp(pattern)
  // The power of a lens has a sign, which such a keyboard lacks.
  return fits && fits.test('5.5') && !fits.test('-5.5') ? 'decimal-pad' : 'default'
}

/** Every box hands back all values of its record: one that waited would undo the next one's. */
const atOnce = (update: () => void): void => update()

/** A box that is typed into: a text, or a whole number. */
export function TextBox({ field, value, onChange, suggest = [], bad = false }: TextBoxProps) {
  const t = useTheme()
  const { key, type, max, pattern, hint } = field
  const text = textOf(value)
  const whole = type === 'int'
  const upper = type === 'upper'
  const keyboard = keyboardOf(field)
  const handBack = (next: string) => {
    if (whole) return onChange(next === '' ? next : Number(next))
    return onChange(keyboard === 'decimal-pad' ? plainAmount(next) : next)
  }
  const { shown, type: write, hand } = useTyped(text, handBack, atOnce)
  const take = (word: string) => {
    write(word)
    hand()
  }
  const writeKey = (next: string) => {
    if (whole) write(next.replace(/\D/g, ''))
    // "35 672910 456781 7" is how people read it from the box.
    else if (keyboard === 'number-pad') write(next.replace(/[\s-]/g, '').slice(0, max))
    else write(upper ? next.toUpperCase() : next)
  }
  const takeScan = (code: string) => {
    const read = isChassisKey(key) ? chassisFromScan(code) : scanValue(code, { max, upper })
    if (read === '') return null
    take(read)
    return read
  }
  const typed = shown.trim()
  const fits = !pattern || typed === '' || new RegExp(pattern).test(typed)
  return (
    <View style={styles.column}>
      <View style={styles.row}>
        <Input
          aria-label={labelOf(field.label, getLang())}
          value={shown}
          onChangeText={writeKey}
          onBlur={hand}
          keyboardType={keyboard}
          autoCapitalize={upper ? 'characters' : 'sentences'}
          // What is pasted in groups is longer than what it leaves.
          maxLength={whole ? 9 : keyboard === 'default' ? max : undefined}
          style={[styles.input, bad && { borderColor: t.warning, borderWidth: 2 }]}
        />
        {takesScan(key, type) && <FieldScanner compact onCode={takeScan} />}
      </View>
      {!fits && hint !== undefined && (
        <Text style={[styles.hint, { color: t.warning }]}>{labelOf(hint, getLang())}</Text>
      )}
      <Suggest words={suggest} typed={shown} onPick={take} />
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  input: { flex: 1, minWidth: 0 },
  hint: { fontFamily: fonts.medium, fontSize: 11, lineHeight: 15 },
})
