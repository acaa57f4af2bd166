/*
 * Draws the card for the item that was added last: a coloured tile with initials, the name, the
 * price, the quantity and the buttons that change it. The card keeps no state of its own. A press
 * goes out through `onStep` or `onRemove` with the item's id, and the number changes only when the
 * parent passes a new `qty`.
 */
import { type GestureResponderEvent, Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, posTileColour, ripple, useTheme } from '#/ui/theme/theme'
import { Icon } from '../look/Icon'
import { lessStep } from '../look/lessStep'
import { tileColour, tileInitials } from '../rules/tiles'
import type { CounterScanInputs } from './CounterScan'

/**
 * The fields of `last` are laid flat beside the two callbacks. `NonNullable` fits because the
 * parent draws the card only while there is a last item.
 */
type LastItemProps = NonNullable<CounterScanInputs['last']> &
  Pick<CounterScanInputs, 'onStep' | 'onRemove'>

/** The item that was added last, to take another of it or to put it back. */
export function LastItem({ id, name, price, qty, onStep, onRemove }: LastItemProps) {
  const t = useTheme()
  // An item with an empty id takes its colour from its name instead. The 'dark' palette is asked
  // for whatever the theme is.
  const { bg, ink } = posTileColour('dark', tileColour(id || name))
  return (
    <View style={[styles.card, { backgroundColor: t.surface, borderColor: t.divider }]}>
      <View style={[styles.block, { backgroundColor: bg }]} aria-hidden>
        <Text style={[styles.initials, { color: ink }]}>{tileInitials(name)}</Text>
      </View>
      <View style={styles.words}>
        <Text style={[styles.small, { color: t.success }]}>{tr('Added just now')}</Text>
        <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={1}>
          {name}
        </Text>
        <Text style={[styles.small, { color: t.textSecondary }]}>{price}</Text>
      </View>
      {onStep && (
        <Step {...lessStep(qty, { onLess: () => onStep(id, -1), onRemove: () => onRemove?.() })} />
      )}
      <Text style={[styles.qty, { color: t.textPrimary }]}>{qty}</Text>
      {onStep && <Step sign="+" spoken={tr('One more')} onPress={() => onStep(id, 1)} />}
    </View>
  )
}

interface StepProps {
  /**
   * The minus is the typographic sign, not the hyphen of the keyboard, so a comparison must use
   * the same character. 'trash' is drawn as an icon, the other two as text.
   */
  sign: '−' | '+' | 'trash'
  spoken: string
  onPress: (press: GestureResponderEvent) => void
}

function Step({ sign, spoken, onPress }: StepProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-label={spoken}
      onPress={onPress}
      android_ripple={ripple(t.accentInk)}
      style={[styles.step, { backgroundColor: t.chipBg }]}
    >
      {sign === 'trash' ? (
        <Icon name="trash" color={t.danger} />
      ) : (
        <Text style={[styles.sign, { color: t.accentInk }]}>{sign}</Text>
      )}
    </Pressable>
  )
}

/**
 * `minWidth` and the even-width digits of `qty` keep the buttons still when the count goes from 9
 * to 10. `overflow: 'hidden'` holds the ripple inside the rounded corners of `step`.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 10,
    borderWidth: 1,
    borderRadius: 18,
  },
  block: {
    width: 50,
    height: 50,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  initials: { fontFamily: fonts.semibold, fontSize: 18 },
  words: { flex: 1, gap: 1, marginLeft: 2 },
  small: { fontFamily: fonts.medium, fontSize: 12.5 },
  name: { fontFamily: fonts.semibold, fontSize: 15.5 },
  qty: {
    minWidth: 24,
    fontFamily: fonts.semibold,
    fontSize: 17,
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
  },
  step: {
    width: 46,
    height: 46,
    borderRadius: 14,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  sign: { fontFamily: fonts.semibold, fontSize: 22 },
})
