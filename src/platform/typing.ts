import { keyboardHeight, onKeyboardHeight } from './keyboard'
import type { Spot } from './Spot'

/** Whether something there would lie on the box that is being typed in. Beside the keyboard every place is needed. */
export const isTypedAt = (_spot: Spot): boolean => keyboardHeight() > 0

export const onTyping = (listener: () => void): (() => void) => onKeyboardHeight(listener)
