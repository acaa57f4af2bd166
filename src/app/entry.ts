import '../platform/laterLoading'
import { registerRootComponent } from 'expo'
import { setVersionSources } from '../net/requestHeaders'
import { capFontScale } from '../platform/fontScale'
import { takeTouchesInTurn } from '../platform/touchesInTurn'
import { onceLoaded } from '../platform/onceLoaded'
import { installId } from '../store/installId'
import { baseVersionFor } from '../store/sync/baseVersionFor'
import { App } from './App'
import { installCrashReports } from './crash/installCrashReports'
import { languageIsRead } from './keepLanguage'
import { afterBeginning } from './tryOut'

/** Larger texts would push amounts and buttons out of their rows. */
const MAX_FONT_SCALE = 1.3

installCrashReports()
takeTouchesInTurn()
capFontScale(MAX_FONT_SCALE)
setVersionSources(baseVersionFor, installId)
void languageIsRead()
onceLoaded(() => afterBeginning(() => registerRootComponent(App)))
