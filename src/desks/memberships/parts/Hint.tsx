import { View } from 'react-native'
import { Words } from '#/ui/Words'

/** A small line between the cards of a tab. */
export const Hint = ({ children }: { children: string }) => (
  <View style={{ marginTop: 2, marginBottom: 10 }}>
    <Words tone="quiet">{children}</Words>
  </View>
)
