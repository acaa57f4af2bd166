import { Text, View } from 'react-native'
import { useAuth } from '../auth/useAuth'
import { tr } from '../i18n/tr'
import { Btn } from '../ui/compact/Btn'
import { fonts, useTheme } from '../ui/theme/theme'

/** A till belongs to a shop; making one is the full application's work. */
export function CounterNeedsShop() {
  const { signOut } = useAuth()
  const { appBg, textPrimary } = useTheme()
  return (
    <View
      style={{
        flex: 1,
        alignItems: 'center',
        justifyContent: 'center',
        gap: 18,
        padding: 24,
        backgroundColor: appBg,
      }}
    >
      <Text
        style={{
          color: textPrimary,
          fontFamily: fonts.heading,
          fontSize: 18,
          lineHeight: 26,
          textAlign: 'center',
        }}
      >
        {tr('Create your shop in Orvanta first.')}
      </Text>
      <Btn kind="ghost" label={tr('Sign out')} onPress={() => void signOut()} />
    </View>
  )
}
