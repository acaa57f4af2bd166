import type { GestureResponderEvent } from 'react-native'
import { tr } from '#/i18n/tr'
import { keptBackAt } from '#/platform/isStray'
import { pressedAt } from '#/platform/pressedAt'
import { isLastOne } from '../rules/cart'

const FAST_PRESS_MS = 400
let pressedLast = Number.NEGATIVE_INFINITY

interface Deeds {
  onLess: () => void
  onRemove: (press: GestureResponderEvent) => void
}

/**
 * The button that takes one less, and takes the line off where nothing would be left. Whoever presses "−" fast must lose
 * neither that line nor the next one, which comes to stand under the finger. A busy phone hears of a press late.
 */
export function lessStep(qty: string, { onLess, onRemove }: Deeds) {
  const isBin = isLastOne(qty)
  return {
    sign: isBin ? ('trash' as const) : ('−' as const),
    spoken: isBin ? tr('Remove') : tr('One less'),
    onPress: (press: GestureResponderEvent) => {
      const before = Math.max(pressedLast, keptBackAt())
      const isFast = pressedAt(press) - before < FAST_PRESS_MS
      pressedLast = performance.now()
      if (!isBin) onLess()
      else if (!isFast) onRemove(press)
    },
  }
}
