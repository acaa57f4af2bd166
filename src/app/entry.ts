// First: the screens' files take the text elements as they find them.
// oxlint-disable-next-line import/no-unassigned-import -- a call would come after every other import
import './fontScaleCap'
import { registerRootComponent } from 'expo'
import { setDeviceSource } from '../net/requestHeaders'
import { installId } from '../store/installId'
import { App } from './App'

setDeviceSource(installId)
registerRootComponent(App)
