/*
 * Edits one line of a document: quantity, rate, description, and whether the price includes GST.
 * The row is held by the caller, and nothing of it is kept here: each edit makes a whole new row
 * and hands it up, and the fields show it once it comes back as a prop. Quantity and rate stay the
 * text that was typed, with no parsing or check of the number.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NO_GST_RATE } from '../../billing/noGstRate'
import { tr, trf } from '../../i18n/tr'
import { ToggleLine } from '../signin/ToggleLine'
import { fonts, textSize, useTheme } from '../theme/theme'
import { Input } from './Input'
import { type DocLineRow, LINE_DESCRIPTION_MAX } from './rules/docLine'

interface LineRowProps {
  row: DocLineRow
  first: boolean
  /**
   * Shows both the rate field and the GST switch; without it the quantity has the row to itself.
   */
  rate: boolean
  /** What the shop's prices are, where the row does not say. */
  usuallyInclusive: boolean
  /**
   * Locks the fields and the switch, and takes away the links to remove the line or add a
   * description.
   */
  disabled: boolean
  onChange: (row: DocLineRow) => void
  onRemove: () => void
}

export function LineRow({
  row,
  first,
  rate,
  usuallyInclusive,
  disabled,
  onChange,
  onRemove,
}: LineRowProps) {
  const t = useTheme()
  // Lays the changed fields over a copy of the row: a change of qty to '2' on a row with qty '1'
  // and rate '50' gives qty '2' and rate '50'. The old row is left as it was, since the list above
  // finds it by identity.
  const change = (changes: Partial<DocLineRow>) => onChange({ ...row, ...changes })
  // An undefined description shows the link, while an empty one shows the field: the link sets ''
  // to open it, and clearing the text leaves it open. The switch falls back to the shop's habit
  // only where the row has no answer, so a false of its own stands.
  return (
    <View style={[styles.line, !first && [styles.rule, { borderTopColor: t.divider }]]}>
      <View style={styles.row}>
        <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={1}>
          {row.name}
        </Text>
        {!disabled && (
          <Link
            label={tr('Remove')}
            spoken={`${tr('Remove')} ${row.name}`}
            danger
            onPress={onRemove}
          />
        )}
      </View>
      {row.noRate && <Text style={[styles.noRate, { color: t.danger }]}>{tr(NO_GST_RATE)}</Text>}
      <View style={styles.row}>
        <Input
          placeholder={trf('Qty{0}', row.unit ? ` (${row.unit})` : '')}
          keyboardType="decimal-pad"
          editable={!disabled}
          value={row.qty}
          onChangeText={(qty) => change({ qty })}
          style={styles.qty}
        />
        {rate && (
          <Input
            placeholder={tr('Rate ₹ (list price)')}
            keyboardType="decimal-pad"
            editable={!disabled}
            value={row.rate}
            onChangeText={(typed) => change({ rate: typed })}
            style={styles.rate}
          />
        )}
      </View>
      {row.description !== undefined && (
        <Input
          placeholder={tr('Description printed under the item')}
          maxLength={LINE_DESCRIPTION_MAX}
          editable={!disabled}
          value={row.description}
          onChangeText={(description) => change({ description })}
        />
      )}
      {row.description === undefined && !disabled && (
        <Link label={tr('+ Add description')} onPress={() => change({ description: '' })} />
      )}
      {rate && (
        <ToggleLine
          value={row.inclusive ?? usuallyInclusive}
          onChange={(inclusive) => change({ inclusive })}
          disabled={disabled}
          style={styles.toggle}
        >
          <Text style={[styles.toggleLabel, { color: t.textSecondary }]}>
            {tr('Price includes GST')}
          </Text>
        </ToggleLine>
      )}
    </View>
  )
}

interface LinkProps {
  label: string
  /**
   * Read out in place of the label, so that several "Remove" links can be told apart by the item's
   * name.
   */
  spoken?: string
  danger?: boolean
  onPress: () => void
}

function Link({ label, spoken = label, danger = false, onPress }: LinkProps) {
  const t = useTheme()
  return (
    <Pressable role="button" aria-label={spoken} hitSlop={12} onPress={onPress} style={styles.link}>
      <Text style={[styles.linkLabel, { color: danger ? t.danger : t.accentInk }]}>{label}</Text>
    </Pressable>
  )
}

/**
 * Quantity and rate share the width 2 to 3: of 250 left after the gap, they get 100 and 150.
 */
const styles = StyleSheet.create({
  line: { gap: 8, paddingVertical: 10 },
  rule: { borderTopWidth: StyleSheet.hairlineWidth },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontFamily: fonts.semibold, fontSize: 13 },
  noRate: { fontFamily: fonts.semibold, fontSize: 11.5, marginTop: -4 },
  // A text field of the browser has a width of its own, which must give way.
  qty: { flex: 2, minWidth: 0 },
  rate: { flex: 3, minWidth: 0 },
  link: { alignSelf: 'flex-start' },
  linkLabel: { fontFamily: fonts.semibold, fontSize: textSize.label },
  toggle: { minHeight: 40 },
  toggleLabel: { flex: 1, fontFamily: fonts.medium, fontSize: 12.5 },
})
