import { View } from 'react-native'
import { Words } from '#/ui/Words'

/** What is said of the button or the list above it, with room to what comes next. */
export const Below = ({ children }: { children: string }) => (
  <View style={{ marginTop: 6, marginBottom: 12 }}>
    <Words tone="quiet">{children}</Words>
  </View>
)
