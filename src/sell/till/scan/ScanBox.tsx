/*
 * Frames the camera's picture with four corner marks and the moving line. The marks and the line
 * are siblings of the picture and come after it, so they lie on top and its rounded clipping does
 * not cut them.
 */
import type { ReactNode } from 'react'
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useTheme } from '#/ui/theme/theme'
import { Corner } from './Corner'
import { BOX_HEIGHT, CORNER_RADIUS } from './boxSize'
import { ScanLine } from './ScanLine'

interface ScanBoxProps {
  /** Whether the line moves. */
  on: boolean
  /** Told the size of the camera's picture. */
  onLayout: (event: LayoutChangeEvent) => void
  /** The picture. */
  children: ReactNode
}

export function ScanBox({ on, onLayout, children }: ScanBoxProps) {
  const t = useTheme()
  return (
    <View style={styles.box} role="img" aria-label={tr('Scan area')}>
      <View style={[styles.picture, { backgroundColor: t.surface2 }]} onLayout={onLayout}>
        {children}
      </View>
      <Corner at="tl" />
      <Corner at="tr" />
      <Corner at="bl" />
      <Corner at="br" />
      <ScanLine on={on} />
    </View>
  )
}

/**
 * The picture fills the box, so the size told to `onLayout` is at most 300 wide and `BOX_HEIGHT`
 * high.
 */
const styles = StyleSheet.create({
  box: { width: 300, maxWidth: '100%', height: BOX_HEIGHT },
  picture: { ...StyleSheet.absoluteFill, borderRadius: CORNER_RADIUS, overflow: 'hidden' },
})
