/*
 * Draws a bordered box in the surface colour of the theme around its children, which stand inside
 * `OnGround` and `FormTop`. The caller's `style` comes last, so it can replace padding, margin or
 * colours.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { FormTop } from '../form/FormTop'
import { OnGround } from '../surfaces/plate'
import { soft, useTheme } from '../theme/theme'
import { Guided } from './GuideAnchor'

interface CardProps {
  style?: StyleProp<ViewStyle>
  guide?: string | undefined
  children?: ReactNode
}

export function Card({ style, guide, children }: CardProps) {
  const t = useTheme()
  // Taken from the theme at each drawing, since the styles below are made once.
  const colours = { backgroundColor: t.surface, borderColor: t.cardBorder }
  return (
    <Guided guide={guide}>
      <View style={[styles.card, colours, soft(t, 'edge'), style]}>
        <OnGround value={false}>
          <FormTop>{children}</FormTop>
        </OnGround>
      </View>
    </Guided>
  )
}

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 13, padding: 14, marginBottom: 14 },
})
