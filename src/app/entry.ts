import '../platform/mapGroupBy'
import '../platform/laterLoading'
import { registerRootComponent } from 'expo'
import { setVersionSources } from '../net/requestHeaders'
import { capFontScale } from '../platform/fontScale'
import { MOST_FONT_SCALE } from '../platform/mostFontScale'
import { onceLoaded } from '../platform/onceLoaded'
import { scrollByMouse } from '../platform/scrollByMouse'
import { keepBackStrayPresses } from '../platform/strayPresses'
import { takeTouchesInTurn } from '../platform/touchesInTurn'
import { installId } from '../store/installId'
import { baseVersionFor } from '../store/sync/baseVersionFor'
import { App } from './App'
import { installCrashReports } from './crash/installCrashReports'
import { languageIsRead } from './keepLanguage'
import { afterBeginning } from './tryOut'

installCrashReports()
takeTouchesInTurn()
keepBackStrayPresses()
capFontScale(MOST_FONT_SCALE)
scrollByMouse()
setVersionSources(baseVersionFor, installId)
void languageIsRead()
onceLoaded(() => afterBeginning(() => registerRootComponent(App)))
