import { tr, trf } from '#/i18n/tr'
import { confirm } from '#/ui/doc/confirm'

/** Two customers with one number would each owe the balance of one. */
export function askIfListed(
  name: string,
  listed: string | null | undefined,
  restore: () => void,
): void {
  if (!listed) return restore()
  confirm(
    name,
    trf('{0} is in your list already. Bring back the deleted one, with its own balance?', listed),
    tr('Restore'),
    restore,
  )
}
