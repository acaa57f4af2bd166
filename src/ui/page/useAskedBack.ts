import { tr } from '#/i18n/tr'
import { useBackGuard } from '#/shell/backGuards'
import { confirm } from '../doc/confirm'

/** What a form holds that would be gone: texts, or a press whose answer got lost. */
export type Held = 'typed' | 'unanswered'

/** Whoever has agreed to leave is not asked again by what stands around the form. */
let hasAgreed = false

export const isLeaving = (): boolean => hasAgreed

export function askToLeave(leave: () => void, held: Held = 'typed'): void {
  if (hasAgreed) return leave()
  const [title, text] =
    held === 'typed'
      ? [tr('Leave without saving?'), tr('What you typed here is not saved yet.')]
      : [
          tr('Leave before the answer is there?'),
          tr(
            'It may be saved already. Open this form again to find out: it goes on where you left it, and nothing is booked twice.',
          ),
        ]
  confirm(
    title,
    text,
    tr('Leave'),
    () => {
      hasAgreed = true
      try {
        leave()
      } finally {
        hasAgreed = false
      }
    },
    true,
  )
}

/**
 * The way back from a form. Whichever way it is left, by the arrow, the phone's button or the list
 * beside it, what was typed does not go without a question.
 */
export function useAskedBack(isTyped: boolean, onBack: () => void): () => void {
  const ask = () => askToLeave(onBack)
  useBackGuard(isTyped, ask)
  return isTyped ? ask : onBack
}
