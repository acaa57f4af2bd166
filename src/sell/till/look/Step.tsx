/*
 * Draws the small button that changes a quantity, showing a sign or a trash can. It holds no
 * quantity itself: the caller picks the sign, the spoken label and what a press does. Colours and
 * ripple come from the theme through `useLook`.
 */
import { type GestureResponderEvent, Pressable, StyleSheet, Text } from 'react-native'
import { fonts, ripple, themed } from '#/ui/theme/theme'
import { Icon } from './Icon'

interface StepProps {
  /**
   * The minus is the mathematical sign, not the hyphen of the keyboard, which would not compile
   * here.
   */
  sign: '−' | '+' | 'trash'
  /**
   * Needed for the trash can above all, whose icon is hidden from screen readers.
   */
  spoken: string
  disabled?: boolean
  /** Where the name beside it needs the room. */
  isNarrow?: boolean
  onPress: (press: GestureResponderEvent) => void
}

/** One more, or one less, in the row of a bill's line. */
export function Step({ sign, spoken, disabled = false, isNarrow = false, onPress }: StepProps) {
  const { styles, stepRipple, danger } = useLook()
  return (
    <Pressable
      role="button"
      aria-label={spoken}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      android_ripple={stepRipple}
      style={[styles.step, isNarrow && styles.narrow, disabled && styles.off]}
    >
      {sign === 'trash' ? (
        <Icon name="trash" color={danger} />
      ) : (
        <Text style={styles.sign}>{sign}</Text>
      )}
    </Pressable>
  )
}

/**
 * The ripple and the danger colour stand beside the style sheet because they are passed as props,
 * not as styles.
 */
const useLook = themed((t) => ({
  stepRipple: ripple(t.accentInk),
  danger: t.danger,
  styles: StyleSheet.create({
    step: {
      width: 40,
      height: 44,
      borderRadius: 12,
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: t.chipBg,
    },
    narrow: { width: 36 },
    off: { opacity: 0.5 },
    sign: { fontFamily: fonts.semibold, fontSize: 22, lineHeight: 26, color: t.accentInk },
  }),
}))
