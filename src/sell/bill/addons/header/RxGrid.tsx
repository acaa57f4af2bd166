/*
 * Lays out a table with one row per eye and one column per power, and finds the field of each
 * place by a key built from both names. A cell turns typed text into a value, and the grid merges
 * that into the whole set of trade values before it calls `onChange`. Nothing is stored here: the
 * text in a cell is always what the parent hands back.
 */
import { StyleSheet, Text, View } from 'react-native'
import { TextInput } from '#/ui/TextInput'
import { selectOnFocus } from '#/platform/selectOnFocus'
import { getLang, tr } from '#/i18n/tr'
import type { TradeFieldDef, TradeValue, TradeValues } from '#/trade/rules/tradeField'
import { labelOf } from '#/trade/rules/triLabel'
import { type FieldValues, withField } from '#/trade/rules/withField'
import { control, fonts, textSize, useTheme } from '#/ui/theme/theme'
import { rxCellOff } from './rxCellOff'

/**
 * These words are parts of the field keys as well as the order of the columns. Renaming one breaks
 * the lookup of its field, and the heading changes with it.
 */
const POWERS = ['Sph', 'Cyl', 'Axis', 'Add'] as const
const EYES = ['Right', 'Left'] as const

/**
 * Eight keys, from `rxRightSph` to `rxLeftAdd`. `RxChip` uses them to keep these fields out of its
 * other boxes, so they must be built the same way as in the lookup below.
 */
export const RX_GRID_KEYS: readonly string[] = EYES.flatMap((eye) =>
  POWERS.map((power) => `rx${eye}${power}`),
)

interface RxGridProps {
  fields: readonly TradeFieldDef[]
  value: FieldValues
  onChange: (value: TradeValues | null) => void
}

/** The powers of both eyes, as opticians write them. */
export function RxGrid({ fields, value, onChange }: RxGridProps) {
  const t = useTheme()
  const head = [styles.cell, styles.head, { color: t.textTertiary }]
  const names = { Right: tr('Right (R)'), Left: tr('Left (L)') }
  return (
    <View style={styles.grid}>
      <View style={styles.row}>
        <View style={styles.eye} />
        {POWERS.map((power) => (
          <Text key={power} style={head}>
            {power.toUpperCase()}
          </Text>
        ))}
      </View>
      {EYES.map((eye) => (
        <View key={eye} style={styles.row}>
          <Text style={[styles.eye, styles.name, { color: t.textPrimary }]}>{names[eye]}</Text>
          {POWERS.map((power) => {
            // A trade may lack one of these fields; an empty view then holds the place, so that
            // the cells after it stay under their own headings.
            const field = fields.find(({ key }) => key === `rx${eye}${power}`)
            if (!field) return <View key={power} style={styles.cell} />
            return (
              <RxCell
                key={power}
                field={field}
                value={value?.[field.key]}
                onChange={(next) => onChange(withField(value, field.key, next))}
              />
            )
          })}
        </View>
      ))}
    </View>
  )
}

interface RxCellProps {
  field: TradeFieldDef
  value: TradeValue | undefined
  onChange: (value: TradeValue | undefined) => void
}

function RxCell({ field, value, onChange }: RxCellProps) {
  const t = useTheme()
  const isWhole = field.type === 'int'
  const isOff = rxCellOff(field, value)
  // Whole numbers lose everything but digits: '18o0' becomes 180, and '-5' becomes 5. An emptied
  // box gives undefined and not 0, which `Number('')` would give. Other powers stay text, so that
  // a half-typed '-' or '-1.' is not lost on the way to '-1.25'.
  const write = (text: string) => {
    const digits = text.replace(/\D/g, '')
    if (isWhole) onChange(digits === '' ? undefined : Number(digits))
    else onChange(text.trim())
  }
  // An off value changes the colours and the border width but is still shown and can be edited.
  // Three characters are enough for an axis of up to 180; 200 can be typed, and is marked if the
  // field's `max` is 180.
  return (
    <TextInput
      aria-label={labelOf(field.label, getLang())}
      placeholder="—"
      placeholderTextColor={t.textTertiary}
      value={value === undefined ? '' : String(value)}
      onChangeText={write}
      keyboardType={isWhole ? 'number-pad' : 'numbers-and-punctuation'}
      maxLength={isWhole ? 3 : field.max}
      {...selectOnFocus()}
      style={[
        styles.cell,
        styles.input,
        {
          color: t.textPrimary,
          backgroundColor: t.inputBg,
          borderColor: isOff ? t.warning : t.inputBorder,
          outlineColor: isOff ? t.warning : t.accent,
        },
        isOff && styles.off,
      ]}
    />
  )
}

const styles = StyleSheet.create({
  grid: { gap: 7, maxWidth: 520 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 7 },
  eye: { width: 62 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.chip },
  // A text field of the browser has a width of its own, which must give way.
  cell: { flex: 1, minWidth: 0, textAlign: 'center' },
  head: { fontFamily: fonts.semibold, fontSize: textSize.small },
  input: {
    minHeight: control.btn,
    borderWidth: 1,
    borderRadius: 8,
    paddingHorizontal: 3,
    fontFamily: fonts.semibold,
    fontSize: 14.5,
  },
  off: { borderWidth: 2 },
})
