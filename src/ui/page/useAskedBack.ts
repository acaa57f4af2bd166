import { tr } from '../../i18n/tr'
import { useBackGuard } from '../../shell/backGuards'
import { confirm } from '../doc/confirm'

/**
 * The way back from a form. Whichever way it is left, by the arrow, the phone's button or the list
 * beside it, what was typed does not go without a question.
 */
export function useAskedBack(isTyped: boolean, onBack: () => void): () => void {
  const ask = () =>
    confirm(
      tr('Leave without saving?'),
      tr('What you typed here is not saved yet.'),
      tr('Leave'),
      onBack,
      true,
    )
  useBackGuard(isTyped, ask)
  return isTyped ? ask : onBack
}
