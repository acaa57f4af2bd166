/*
 * Tells the keyboard's height, once when asked or at each change after it has appeared or gone.
 */
import { Keyboard } from 'react-native'

/** How much of the window's foot the keyboard covers, 0 without one. */
export const keyboardHeight = (): number =>
  Keyboard.isVisible() ? Math.max(0, Keyboard.metrics()?.height ?? 0) : 0

/**
 * The listener is not called with the present height: that takes `keyboardHeight`. The returned
 * function ends both subscriptions.
 */
export function onKeyboardHeight(listener: (height: number) => void): () => void {
  const subscriptions = [
    Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
      listener(Math.max(0, endCoordinates.height)),
    ),
    Keyboard.addListener('keyboardDidHide', () => listener(0)),
  ]
  return () => {
    for (const subscription of subscriptions) subscription.remove()
  }
}
