/*
 * Starts the gallery in the browser: the hash of the address names a room and, after a colon, a
 * language. The language is set first and the application runs after it. The chosen room then
 * stands inside the safe area and the theme.
 */
import { AppRegistry, type RootTag, View } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { type Lang, setLang } from '#/i18n/tr'

import { BillAddons } from './BillAddons'
import { CompactPieces } from './CompactPieces'
import { DocPieces } from './DocPieces'
import { FormPieces } from './FormPieces'
import { GalleryTheme } from './GalleryTheme'
import { Languages } from './Languages'
import { Marks } from './Marks'
import { OpenCalendar } from './OpenCalendar'
import { OpenFarmer } from './OpenFarmer'
import { OpenScanner } from './OpenScanner'
import { OpenSheet } from './OpenSheet'
import { PagePieces } from './PagePieces'
import { ReportPieces } from './ReportPieces'
import { States } from './States'
import { TradePieces } from './TradePieces'

/**
 * The keys are the names used in the address. shoot.ts lists them again by hand, so a new room has
 * to go into both.
 */
const rooms = {
  marks: Marks,
  page: PagePieces,
  compact: CompactPieces,
  states: States,
  languages: Languages,
  sheet: OpenSheet,
  scanner: OpenScanner,
  form: FormPieces,
  doc: DocPieces,
  farmer: OpenFarmer,
  calendar: OpenCalendar,
  report: ReportPieces,
  trade: TradePieces,
  bill: BillAddons,
}

/**
 * Read once on load, so changing the hash alone does not switch the room. "#sheet:gu" gives
 * 'sheet' and 'gu'; "#page" leaves `lang` undefined.
 */
const [name, lang] = location.hash.slice(1).split(':')

/** Every piece of the kits on a few pages, chosen by the address: /#page, or /#page:gu */
function Gallery() {
  // A missing or unknown name falls back to Marks. Searching the entries, not indexing the object,
  // keeps inherited names such as 'constructor' from matching.
  const Room = Object.entries(rooms).find(([key]) => key === name)?.[1] ?? Marks
  return (
    <SafeAreaProvider>
      <GalleryTheme>
        <View style={{ flex: 1 }}>
          <Room />
        </View>
      </GalleryTheme>
    </SafeAreaProvider>
  )
}

AppRegistry.registerComponent('gallery', () => Gallery)
// A browser's root is the element itself, which the phone's types do not know.
const rootTag = document.getElementById('root') as unknown as RootTag
// Running only after the language is set lets the first render use it. The cast checks nothing at
// run time.
void setLang((lang ?? 'en') as Lang).then(() =>
  AppRegistry.runApplication('gallery', { rootTag, initialProps: {} }),
)
