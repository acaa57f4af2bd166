import { Text, View } from 'react-native'
import { tr } from '../../i18n/tr'
import { Btn } from '../../ui/compact/Btn'
import { fonts, useTheme } from '../../ui/theme/theme'

export function CreateAccountScreen({ onBackToLogin }: { onBackToLogin: () => void }) {
  const { textPrimary } = useTheme()
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: 18 }}>
      <Text role="heading" style={{ color: textPrimary, fontFamily: fonts.heading }}>
        {tr('Create account')}
      </Text>
      <Btn kind="ghost" label={tr('Sign in')} onPress={onBackToLogin} />
    </View>
  )
}
