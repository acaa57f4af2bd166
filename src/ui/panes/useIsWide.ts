import { createContext, useContext } from 'react'
import { useWindowDimensions } from 'react-native'

/** From here on there is room for two panes side by side. */
const WIDE = 900

/** How wide the pane is that a screen is drawn in; null where it has the window for itself. */
export const PaneWidth = createContext<number | null>(null)

export function useIsWide(): boolean {
  const window = useWindowDimensions()
  return (useContext(PaneWidth) ?? window.width) >= WIDE
}
