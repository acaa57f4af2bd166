import { registerRootComponent } from 'expo'
import { setDeviceSource } from '../net/requestHeaders'
import { capFontScale } from '../platform/fontScale'
import { installId } from '../store/installId'
import { App } from './App'
import { installCrashReports } from './crash/installCrashReports'
import { keepLanguage } from './keepLanguage'
import { afterBeginning } from './tryOut'

/** Larger texts would push amounts and buttons out of their rows. */
const MAX_FONT_SCALE = 1.3

installCrashReports()
capFontScale(MAX_FONT_SCALE)
setDeviceSource(installId)
keepLanguage()
afterBeginning(() => registerRootComponent(App))
