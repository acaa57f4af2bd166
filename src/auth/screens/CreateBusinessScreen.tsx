import { Text, View } from 'react-native'
import { tr } from '../../i18n/tr'
import { fonts, useTheme } from '../../ui/theme/theme'

export function CreateBusinessScreen() {
  const { textPrimary } = useTheme()
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
      <Text style={{ color: textPrimary, fontFamily: fonts.heading }}>
        {tr('Create your business')}
      </Text>
    </View>
  )
}
