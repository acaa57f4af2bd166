/*
 * Fills its parent with the theme's ground colour and draws dots on it for a soft theme, pictures
 * for any other.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTheme } from '../theme/theme'
import { DottedGround } from './DottedGround'
import { PicturedGround } from './PicturedGround'

/** What lies behind everything on a full screen. */
export const Backdrop = memo(function Backdrop() {
  const t = useTheme()
  return (
    <View
      style={[StyleSheet.absoluteFill, styles.ground, { backgroundColor: t.appBg }]}
      aria-hidden
    >
      {t.soft ? <DottedGround dot={t.soft.dot} /> : <PicturedGround />}
    </View>
  )
})

/**
 * Clips the pictures that hang over the edges, and lets touches pass through.
 */
const styles = StyleSheet.create({
  ground: { overflow: 'hidden', pointerEvents: 'none' },
})
