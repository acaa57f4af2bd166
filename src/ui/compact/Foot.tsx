import type { ReactNode } from 'react'
import { type StyleProp, Text, type TextStyle } from 'react-native'
import { usePlate } from '../surfaces/plate'
import { useTheme } from '../theme/theme'
import { k } from './k'

interface FootProps {
  style?: StyleProp<TextStyle>
  children: ReactNode
}

export function Foot({ style, children }: FootProps) {
  return (
    <Text style={[k.foot, { color: useTheme().textTertiary, marginTop: 12 }, usePlate(), style]}>
      {children}
    </Text>
  )
}
