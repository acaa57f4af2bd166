import { useContext } from 'react'
import { useWindowDimensions } from 'react-native'
import { PaneWidth } from '#/ui/panes/useIsWide'

const WIDE = 700

/** Whether tables and tickets have room for more of them in a row. */
export function useRoom(): boolean {
  const { width } = useWindowDimensions()
  return (useContext(PaneWidth) ?? width) >= WIDE
}
