import { type ReactNode, createContext, useContext } from 'react'
import { StyleSheet, View } from 'react-native'
import { column } from '../column'
import { alpha, useTheme } from '../theme/theme'
import { Fade } from './Fade'

const InGlass = createContext(false)

/** Whether the caller is drawn inside the glass header, which brings fill and edge of its own. */
export const useInGlass = (): boolean => useContext(InGlass)

interface GlassTopProps {
  /** Over a body that lies in panes or columns: as wide as the window. */
  isWide?: boolean
  /** Told the header's height on every layout, so that the content below can make room. */
  onHeight?: (height: number) => void
  children: ReactNode
}

/** The header layer: content that scrolls up shows faintly through it. A blur would cost frames. */
export function GlassTop({ isWide = false, onHeight, children }: GlassTopProps) {
  const t = useTheme()
  return (
    <View style={styles.layer}>
      <View
        style={{ backgroundColor: alpha(t.surface, 0.96) }}
        onLayout={(event) => onHeight?.(event.nativeEvent.layout.height)}
      >
        <View style={!isWide && column}>
          <InGlass value>{children}</InGlass>
        </View>
      </View>
      <Fade from="top" height={22} color={t.surface} strength={0.9} flow />
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1, pointerEvents: 'box-none' },
})
