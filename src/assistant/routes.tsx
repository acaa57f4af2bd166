import type { AssistantOverlays } from '../shell/areaRoutes'
import { NotBuiltScreen } from '../shell/NotBuiltScreen'

export const assistantOverlays: AssistantOverlays = {
  Guide: () => null,
  setGuideShell: () => undefined,
  VoiceInvoiceScreen: NotBuiltScreen,
}
