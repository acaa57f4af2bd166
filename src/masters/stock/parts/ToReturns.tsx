import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'

/** Leads to the drafts that were just made; left out where this application has no such screen. */
export const ToReturns = ({ onOpen }: { onOpen: (() => void) | undefined }) =>
  onOpen ? <Btn kind="ghost" label={tr('Open Returns')} onPress={onOpen} /> : null
