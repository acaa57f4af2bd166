import { type ReactNode, useEffect, useState } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { keyboardHeight, onKeyboardHeight } from '#/platform/keyboard'

interface KeyboardPadProps {
  enabled?: boolean
  /** The content leaves the safe-area bottom free by itself. */
  childKeepsInset?: boolean
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Fills its parent and lifts its content above the soft keyboard. */
export function KeyboardPad({
  enabled = true,
  childKeepsInset = false,
  style,
  children,
}: KeyboardPadProps) {
  const safe = useSafeAreaInsets()
  const [height, setHeight] = useState(keyboardHeight)
  useEffect(() => onKeyboardHeight(setHeight), [])
  const lifted = height + (childKeepsInset ? 0 : safe.bottom)
  const paddingBottom = enabled && height > 0 ? lifted : 0
  return <View style={[{ flex: 1 }, style, { paddingBottom }]}>{children}</View>
}
