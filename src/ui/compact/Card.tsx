/*
 * A themed surface with border and edge that holds other content. It also tells its children that
 * they no longer stand on the bare ground, which Frame and ListScreen had declared around their
 * whole body.
 */
import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { OnGround } from '../surfaces/plate'
import { soft, useTheme } from '../theme/theme'
import { k } from './k'

interface CardProps {
  /** Without padding, for rows that reach the edge. */
  flush?: boolean
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

export function Card({ flush = false, style, children }: CardProps) {
  const t = useTheme()
  return (
    <View
      style={[
        k.card,
        { backgroundColor: t.surface, borderColor: t.cardBorder },
        soft(t, 'edge'),
        flush && { padding: 0 },
        style,
      ]}
    >
      <OnGround value={false}>{children}</OnGround>
    </View>
  )
}
