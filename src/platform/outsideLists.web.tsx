import type { Context, ReactNode } from 'react'
import { VirtualizedList } from 'react-native'

// The types know nothing of it: a list tells those inside it that they need not scroll.
const { contextType: OuterList } = VirtualizedList as unknown as {
  contextType: Context<object | null>
}

/**
 * react-native-web's Modal lets the list that it stands in through: a list in a sheet would be drawn whole,
 * run over what stands below it and not scroll.
 */
export const OutsideLists = ({ children }: { children: ReactNode }) => (
  <OuterList value={null}>{children}</OuterList>
)
