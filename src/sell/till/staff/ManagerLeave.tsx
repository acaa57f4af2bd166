import { tr } from '#/i18n/tr'
import { Link } from '#/ui/Link'
import type { PosAction } from '../rules/roleCan'
import { askManager } from './askManager'
import { shopOfTill } from './atTheTill'

interface ManagerLeaveProps {
  action: PosAction
  /** The manager does not see what lies below. */
  about: string
  onAllowed: () => void
}

/** On a screen over the till: lets a manager allow what the person there may not do alone. */
export function ManagerLeave({ action, about, onAllowed }: ManagerLeaveProps) {
  if (!shopOfTill()) return null
  const ask = async () => {
    if (await askManager(action, about)) onAllowed()
  }
  return <Link label={tr('Ask a manager')} onPress={() => void ask()} />
}
