import { ActivityIndicator, View } from 'react-native'
import { ACCENT, dark } from '../ui/theme/theme'

/** Drawn before the theme is known, so it is dark on every phone. */
export function StartSpinner() {
  return (
    <View
      style={{
        flex: 1,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: dark.appBg,
      }}
    >
      <ActivityIndicator size="large" color={ACCENT} />
    </View>
  )
}
