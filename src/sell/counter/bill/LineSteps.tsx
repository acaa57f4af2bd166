/*
 * Draws the quantity of one cart line as a minus button, a field and a plus button, with a remove
 * button at the far end. It holds no quantity of its own: a step or typed text becomes a patch of
 * `qty` sent up with the line's key, and the new figure comes back through `line`. The first
 * render shows the quantity as plain text, and the buttons come in a deferred second one. The
 * styles keep both states aligned, so the number does not jump sideways.
 */
import { useDeferredValue } from 'react'
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { selectOnFocus } from '#/platform/selectOnFocus'
import { useCodeAware } from '#/ui/reader/useCodeAware'
import { fonts, ripple, themed } from '#/ui/theme/theme'
import { Icon } from '#/sell/till/look/Icon'
import { type CartLine, stepQty, typedQty } from '#/sell/till/rules/cart'

export interface LineStepsProps {
  line: CartLine
  disabled: boolean
  onPatch: (key: string, patch: Partial<CartLine>) => void
  onRemove: (key: string) => void
  /**
   * Gets the line's key through `selectOnFocus`, and null once the field is left.
   */
  onTyping: (key: string | null) => void
}

/**
 * The quantity of a line, to step or type, and its way off the bill. The buttons are most of what a card is
 * drawn of, and nobody presses them before the line is there: a new line is shown with its quantity alone,
 * and they follow at once.
 */
export function LineSteps({ line, disabled, onPatch, onRemove, onTyping }: LineStepsProps) {
  const { styles, ripples, danger } = useLook()
  const { key, qty } = line
  // The second argument is what the first render gets: false, and React then renders again with
  // true at a lower priority. It stays true for as long as the line is mounted, so the plain text
  // is not seen again after a change of quantity.
  const isShown = useDeferredValue(true, false)
  // Stands above the early return, since React needs the same hooks in the same order in both
  // renders.
  const typing = useCodeAware({
    value: qty,
    onChangeText: (typed) => onPatch(key, { qty: typedQty(typed) }),
  })
  const step = (by: 1 | -1) => onPatch(key, { qty: stepQty(qty, by) })
  if (!isShown) {
    return (
      <View style={styles.steps}>
        <Text style={[styles.qty, styles.alone]}>{qty}</Text>
      </View>
    )
  }
  return (
    <View style={styles.steps}>
      <Step sign="−" spoken={tr('One less')} disabled={disabled} onPress={() => step(-1)} />
      <TextInput
        aria-label={tr('Quantity')}
        value={qty}
        editable={!disabled}
        keyboardType="decimal-pad"
        {...selectOnFocus(() => onTyping(key))}
        {...typing}
        onBlur={() => onTyping(null)}
        style={styles.qty}
      />
      <Step sign="+" spoken={tr('One more')} disabled={disabled} onPress={() => step(1)} />
      <Pressable
        role="button"
        aria-label={tr('Remove')}
        aria-disabled={disabled}
        disabled={disabled}
        onPress={() => onRemove(key)}
        android_ripple={ripples.remove}
        style={[styles.remove, disabled && styles.off]}
      >
        <Icon name="trash" color={danger} />
      </Pressable>
    </View>
  )
}

interface StepProps {
  sign: string
  /**
   * Read out in place of the sign, which says little by itself.
   */
  spoken: string
  disabled: boolean
  onPress: () => void
}

function Step({ sign, spoken, disabled, onPress }: StepProps) {
  const { styles, ripples } = useLook()
  return (
    <Pressable
      role="button"
      aria-label={spoken}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      android_ripple={ripples.step}
      style={[styles.step, disabled && styles.off]}
    >
      <Text style={styles.sign}>{sign}</Text>
    </Pressable>
  )
}

/**
 * Used twice, for the gap of the row and for the margin of the lone number, so change it here
 * alone.
 */
const GAP = 8
/**
 * `as const` keeps words such as 'hidden' and 'center' as literal types, which the style types ask
 * for once this is spread into them. The width counts in `alone` too: 48 + 8 puts the lone number
 * 56 from the left, where the field begins after the minus button.
 */
const BUTTON = {
  width: 48,
  height: 44,
  borderRadius: 12,
  overflow: 'hidden',
  alignItems: 'center',
  justifyContent: 'center',
} as const

const useLook = themed((t) => ({
  ripples: { step: ripple(t.accentInk), remove: ripple(t.danger) },
  danger: t.danger,
  styles: StyleSheet.create({
    steps: { flexDirection: 'row', alignItems: 'center', gap: GAP },
    step: { ...BUTTON, borderWidth: 1, backgroundColor: t.chipBg, borderColor: t.cardBorder },
    remove: { ...BUTTON, marginLeft: 'auto' },
    sign: { fontFamily: fonts.semibold, fontSize: 22, lineHeight: 26, color: t.accentInk },
    qty: {
      width: 76,
      minHeight: 44,
      borderWidth: 1,
      borderRadius: 12,
      textAlign: 'center',
      fontFamily: fonts.semibold,
      fontSize: 17,
      paddingVertical: 4,
      color: t.textPrimary,
      backgroundColor: t.inputBg,
      borderColor: t.inputBorder,
      outlineColor: t.accent,
    },
    /** Where the field is going to be. */
    alone: { marginLeft: BUTTON.width + GAP, lineHeight: 34 },
    off: { opacity: 0.5 },
  }),
}))
