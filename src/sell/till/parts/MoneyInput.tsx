/*
 * Draws a label, the currency symbol and a field for decimals in one box. It keeps no amount
 * itself: value and handlers come from the caller among the other text field props. These are
 * spread after the defaults, so a caller may replace the placeholder or the keyboard, while what
 * `useCodeAware` returns is spread later still and wins over both.
 */
import type { Ref } from 'react'
import { StyleSheet, Text, type TextInputInstance, type TextInputProps, View } from 'react-native'
import { TextInput } from '#/ui/TextInput'
import { moneySymbol } from '#/billing/moneySymbol'
import { useCodeAware } from '#/ui/reader/useCodeAware'
import { fonts, soft, useTheme } from '#/ui/theme/theme'

/**
 * `style` is left out because the field sets its own after the spread, which would override it.
 */
interface MoneyInputProps extends Omit<TextInputProps, 'style'> {
  /** Also its spoken name. */
  label: string
  /**
   * Raises the box from 52 to 64 and the figures from 18 to 26.
   */
  large?: boolean
  /**
   * Reaches the field along with the spread props.
   */
  ref?: Ref<TextInputInstance>
}

/** An amount in rupees, typed beside its label. */
export function MoneyInput({ label, large = false, ...input }: MoneyInputProps) {
  const t = useTheme()
  return (
    <View
      style={[
        styles.box,
        large && styles.largeBox,
        { backgroundColor: t.inputBg, borderColor: t.inputBorder },
        soft(t, 'press'),
      ]}
    >
      <Text style={[styles.label, { color: t.textSecondary }]}>{label}</Text>
      <Text style={[styles.amount, large && styles.large, { color: t.textTertiary }]}>
        {moneySymbol()}
      </Text>
      <TextInput
        aria-label={label}
        placeholder="0"
        placeholderTextColor={t.textTertiary}
        keyboardType="decimal-pad"
        {...input}
        {...useCodeAware(input)}
        style={[
          styles.amount,
          styles.input,
          large && styles.large,
          { color: t.textPrimary, outlineColor: t.accent },
        ]}
      />
    </View>
  )
}

/**
 * The field has a fixed share of the width and the label takes what is left.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 52,
    borderWidth: 1,
    borderRadius: 12,
    paddingLeft: 14,
  },
  largeBox: { minHeight: 64 },
  label: { flex: 1, fontFamily: fonts.medium, fontSize: 14 },
  amount: { fontFamily: fonts.semibold, fontSize: 18 },
  large: { fontSize: 26 },
  input: {
    width: '46%',
    alignSelf: 'stretch',
    borderRadius: 12,
    paddingVertical: 6,
    paddingHorizontal: 6,
  },
})
