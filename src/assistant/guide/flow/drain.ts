import { aiGate, refreshAiConsent } from '#/shell/consent/aiGate'
import { isFormHeld } from '#/ui/page/useAskedBack'
import type { GuideTalk } from '../GuideTalk'
import { ask } from './ask'
import { endQuestion, queuedQuestions } from './questionQueue'

/** Whose conversation takes the answers. */
let draining: GuideTalk | null = null

/**
 * Asks what has waited for the internet, one after the other. The answers wait in the sheet, which opens
 * unless somebody is filling in a form.
 */
export async function drain(talk: GuideTalk): Promise<void> {
  if (draining === talk) return
  draining = talk
  try {
    const waiting = await queuedQuestions()
    if (waiting.length === 0 || !talk.world.online) return
    if (aiGate().state === 'unknown') await refreshAiConsent()
    if (aiGate().state !== 'on') return
    if (!isFormHeld()) talk.set({ isOpen: true })
    for (const question of waiting) {
      const { message, screen } = question
      const became = await ask(talk, message, { waited: true, ...(screen && { screen }) })
      // Whoever signs in anew has another conversation, which goes on from here.
      if (draining !== talk) return
      // The signal is gone again: this one and those after it stay in the queue.
      if (became === 'open') return
      await endQuestion(question)
    }
  } finally {
    if (draining === talk) draining = null
  }
}
