import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Card } from '#/ui/compact/Card'

/** Rows with room at their sides only, so that their lines meet. */
export const ListCard = ({ children }: { children: ReactNode }) => (
  <Card flush style={{ overflow: 'hidden' }}>
    <View style={{ paddingHorizontal: 14 }}>{children}</View>
  </Card>
)
