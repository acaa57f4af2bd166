import { type AssistantOverlays, notBuilt } from '../shell/areaRoutes'
import { Guide } from './guide/Guide'
import { setGuideShell } from './guide/guideShell'

export const assistantOverlays: AssistantOverlays = {
  Guide,
  setGuideShell,
  VoiceInvoiceScreen: notBuilt,
}
