import type { ReactNode } from 'react'
import { View } from 'react-native'

/** Buttons under each other, apart from what is above them. */
export const Stack = ({ children }: { children: ReactNode }) => (
  <View style={{ gap: 10, marginTop: 10 }}>{children}</View>
)
