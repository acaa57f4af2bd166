import type { ViewStyle } from 'react-native'
import { alpha, type ThemeTokens } from '#/ui/theme/theme'

/** The ground of a box that says what does not go on by itself. */
export const dangerBox = (t: ThemeTokens): ViewStyle => ({
  borderWidth: 1,
  backgroundColor: alpha(t.danger, 0.1),
  borderColor: alpha(t.danger, 0.35),
})
