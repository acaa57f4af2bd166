/*
 * Draws a QR code as a vector picture, with blank paper around it and ink and paper colours from
 * the theme. The dark modules come from darkRuns as horizontal runs, which QrView joins into a
 * single path.
 */
import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import Svg, { Path, Rect } from 'react-native-svg'
import { useTheme } from '#/ui/theme/theme'
import type { CardQr } from '../rules/cardQr'
import { darkRuns } from '../rules/drawing'

/** Free paper on every side, without which phones do not find a code. */
const QUIET = 4

export function QrView({ q, size = 150, label }: { q: CardQr; size?: number; label: string }) {
  const t = useTheme()
  // Counted in modules, not points: a code of 21 modules gets a side of 21 + 2 × 4 = 29. The
  // viewBox uses this number, so size changes only the scale.
  const side = q.size + 2 * QUIET
  // Each run becomes a closed bar one module high, moved in by the quiet margin. A run at column
  // 0, row 0 with length 7 gives "M4 4h7v1h-7z". The path is rebuilt only when q is a different
  // object.
  const path = useMemo(
    () =>
      darkRuns(q)
        .map(
          ({ column, row, length }) => `M${column + QUIET} ${row + QUIET}h${length}v1h${-length}z`,
        )
        .join(''),
    [q],
  )
  return (
    <View
      role="img"
      aria-label={label}
      style={[styles.frame, { width: size, height: size, borderColor: t.cardBorder }]}
    >
      <Svg width="100%" height="100%" viewBox={`0 0 ${side} ${side}`}>
        <Rect width={side} height={side} fill={t.bcInk.paper} />
        <Path d={path} fill={t.bcInk.ink} />
      </Svg>
    </View>
  )
}

/**
 * The rounded corners clip the drawing, but they cut into the blank margin and not into the code.
 */
const styles = StyleSheet.create({
  frame: { borderWidth: 1, borderRadius: 10, overflow: 'hidden' },
})
