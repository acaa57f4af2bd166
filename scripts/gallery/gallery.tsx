import { AppRegistry, View } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { ThemeProvider } from '../../src/ui/theme/ThemeProvider'
import { CompactPieces } from './CompactPieces'
import { Marks } from './Marks'
import { OpenSheet } from './OpenSheet'
import { PagePieces } from './PagePieces'
import { States } from './States'

const rooms = {
  marks: Marks,
  page: PagePieces,
  compact: CompactPieces,
  states: States,
  sheet: OpenSheet,
}

/** Every piece of the kits on a few pages, chosen by the address: /#page */
function Gallery() {
  const name = location.hash.slice(1)
  const Room = Object.entries(rooms).find(([key]) => key === name)?.[1] ?? Marks
  return (
    <SafeAreaProvider>
      <ThemeProvider>
        <View style={{ flex: 1 }}>
          <Room />
        </View>
      </ThemeProvider>
    </SafeAreaProvider>
  )
}

AppRegistry.registerComponent('gallery', () => Gallery)
AppRegistry.runApplication('gallery', { rootTag: document.getElementById('root') })
