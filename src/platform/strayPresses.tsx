import type { ComponentType } from 'react'
import type { GestureResponderEvent, HostInstance, PressableProps } from 'react-native'
import { isStray } from './isStray'
import { pressedAt } from './pressedAt'

/** Keeps from the application what nobody meant to press. */
export function keepBackStrayPresses(): void {
  try {
    // An import would be read-only.
    const toolkit: { Pressable: ComponentType<PressableProps> } = require('react-native')
    const Plain = toolkit.Pressable
    const Pressable = ({ onPress, ...props }: PressableProps) => {
      const label = props['aria-label'] ?? props.accessibilityLabel
      const hear = (press: GestureResponderEvent) => {
        const { pageX: x, pageY: y } = press.nativeEvent
        const button = press.currentTarget as HostInstance
        const time = pressedAt(press)
        if (!isStray({ time, x, y, button, label, text: button.textContent })) onPress?.(press)
      }
      return <Plain {...props} onPress={onPress && hear} />
    }
    const value = Pressable
    Object.defineProperty(toolkit, 'Pressable', { value, configurable: true, enumerable: true })
  } catch {
    // A press too many is better than no till.
  }
}
