import { Text, View } from 'react-native'
import { APP_MODE } from './mode'

export function App() {
  return (
    <View>
      <Text>{APP_MODE}</Text>
    </View>
  )
}
