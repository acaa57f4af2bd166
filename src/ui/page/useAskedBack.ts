import { tr } from '#/i18n/tr'
import { useBackGuard } from '#/shell/backGuards'
import { confirm } from '../doc/confirm'

export const askToLeave = (leave: () => void): void =>
  confirm(
    tr('Leave without saving?'),
    tr('What you typed here is not saved yet.'),
    tr('Leave'),
    leave,
    true,
  )

/**
 * The way back from a form. Whichever way it is left, by the arrow, the phone's button or the list
 * beside it, what was typed does not go without a question.
 */
export function useAskedBack(isTyped: boolean, onBack: () => void): () => void {
  const ask = () => askToLeave(onBack)
  useBackGuard(isTyped, ask)
  return isTyped ? ask : onBack
}
