import { type AssistantOverlays, notBuilt } from '../shell/areaRoutes'

export const assistantOverlays: AssistantOverlays = {
  Guide: () => null,
  setGuideShell: () => undefined,
  VoiceInvoiceScreen: notBuilt,
}
