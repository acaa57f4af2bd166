import { aiGate, refreshAiConsent } from '#/shell/consent/aiGate'
import { isFormHeld } from '#/ui/page/useAskedBack'
import type { GuideTalk } from '../GuideTalk'
import { ask } from './ask'
import { endQuestion, queuedQuestions } from './questionQueue'

let isDraining = false

/**
 * Asks what has waited for the internet, one after the other. The answers wait in the sheet, which opens
 * unless somebody is filling in a form.
 */
export async function drain(talk: GuideTalk): Promise<void> {
  if (isDraining) return
  isDraining = true
  try {
    const waiting = await queuedQuestions()
    if (waiting.length === 0 || !talk.world.online) return
    if (aiGate().state === 'unknown') await refreshAiConsent()
    if (aiGate().state !== 'on') return
    if (!isFormHeld()) talk.set({ isOpen: true })
    for (const { message, screen } of waiting) {
      const became = await ask(talk, message, { waited: true, ...(screen && { screen }) })
      // The signal is gone again: this one and those after it stay in the queue.
      if (became === 'lost') return
      await endQuestion(message)
    }
  } finally {
    isDraining = false
  }
}
