/*
 * Draws one corner mark of the scan frame. `at` picks the two edges that get a border and the
 * corner that is rounded, so an angle remains of the square.
 */
import { StyleSheet, View } from 'react-native'
import { useTheme } from '#/ui/theme/theme'
import { CORNER_RADIUS } from './boxSize'

interface CornerInputs {
  at: 'tl' | 'tr' | 'bl' | 'br'
}

const STROKE = 4

const places = StyleSheet.create({
  tl: {
    top: 0,
    left: 0,
    borderTopWidth: STROKE,
    borderLeftWidth: STROKE,
    borderTopLeftRadius: CORNER_RADIUS,
  },
  tr: {
    top: 0,
    right: 0,
    borderTopWidth: STROKE,
    borderRightWidth: STROKE,
    borderTopRightRadius: CORNER_RADIUS,
  },
  bl: {
    bottom: 0,
    left: 0,
    borderBottomWidth: STROKE,
    borderLeftWidth: STROKE,
    borderBottomLeftRadius: CORNER_RADIUS,
  },
  br: {
    bottom: 0,
    right: 0,
    borderBottomWidth: STROKE,
    borderRightWidth: STROKE,
    borderBottomRightRadius: CORNER_RADIUS,
  },
})

/** One of the four marks around the frame. */
export function Corner({ at }: CornerInputs) {
  const { accentInk } = useTheme()
  // The colour comes from the theme at each render, so it cannot sit in the static styles.
  return <View style={[styles.mark, places[at], { borderColor: accentInk }]} />
}

/**
 * The mark takes no room in the layout and lets touches through to what lies beneath.
 */
const styles = StyleSheet.create({
  mark: { position: 'absolute', width: 44, height: 44, pointerEvents: 'none' },
})
