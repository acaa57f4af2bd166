import { keyboardHeight, onKeyboardHeight } from './keyboard'

/** A place on the screen, measured from its lower right corner. */
export interface Spot {
  right: number
  bottom: number
  size: number
}

/** Whether something there would lie on the box that is being typed in. Beside the keyboard every place is needed. */
export const isTypedAt = (_spot: Spot): boolean => keyboardHeight() > 0

export const onTyping = (listener: () => void): (() => void) => onKeyboardHeight(listener)
