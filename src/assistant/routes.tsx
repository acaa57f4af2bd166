/*
 * Bundles the guide, its shell setter and the voice invoice screen for the shell.
 */
import type { AssistantOverlays } from '../shell/areaRoutes'
import { Guide } from './guide/Guide'
import { setGuideShell } from './guide/guideShell'
import { VoiceInvoiceScreen } from './voice/VoiceInvoiceScreen'

export const assistantOverlays: AssistantOverlays = {
  Guide,
  setGuideShell,
  VoiceInvoiceScreen,
}
