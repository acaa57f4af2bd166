import { Text, View } from 'react-native'
import { tr } from '../../i18n/tr'
import { Btn } from '../../ui/compact/Btn'
import { fonts, useTheme } from '../../ui/theme/theme'

export function LoginScreen({ onCreateAccount }: { onCreateAccount: () => void }) {
  const { textPrimary } = useTheme()
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: 18 }}>
      <Text role="heading" style={{ color: textPrimary, fontFamily: fonts.heading }}>
        {tr('Sign in')}
      </Text>
      <Btn kind="ghost" label={tr('Create account')} onPress={onCreateAccount} />
    </View>
  )
}
