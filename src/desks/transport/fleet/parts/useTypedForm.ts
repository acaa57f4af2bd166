import { useBackGuard } from '#/shell/backGuards'
import { askToLeave } from '#/ui/page/useAskedBack'

/** What is typed in a form of the desk does not go with a press on "back" without a question. */
export function useTypedForm(typed: Readonly<Record<string, string>>, forget: () => void): void {
  const isTyped = Object.values(typed).some((text) => text.trim() !== '')
  useBackGuard(isTyped, () => askToLeave(forget))
}
