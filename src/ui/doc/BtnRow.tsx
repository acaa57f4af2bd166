import type { ReactNode } from 'react'
import { View } from 'react-native'

export const BtnRow = ({ children }: { children: ReactNode }) => (
  <View style={{ flexDirection: 'row', gap: 8, marginTop: 10 }}>{children}</View>
)
