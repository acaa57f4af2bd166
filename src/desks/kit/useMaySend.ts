import { tr } from '#/i18n/tr'
import { onlyLooks, runsBusiness } from '#/settings/business/rules/roles'
import { canDo } from '#/settings/team/rules/canDo'
import { useHeldBusiness } from '#/settings/team/useMaySave'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useFormTop } from '#/ui/form/FormTop'
import { maySend } from './maySend'

/**
 * Whether the server takes from this member what a form of a desk sends; as long as nobody knows, it does. Where it
 * does not, the top of what the form stands in says so: nobody types all of it to be refused at its end.
 */
export function useMaySend(sends: string): boolean {
  // Only the account counts there, and not who stands at its till.
  const { myBoxes } = useMyBoxes()
  const business = useHeldBusiness()
  const may = maySend(sends, {
    can: (box) => canDo({ myBoxes }, box),
    runsIt: !business || runsBusiness(business),
    onlyLooks: onlyLooks(business),
  })
  useFormTop(may ? null : tr('Your account cannot save this. Ask the owner.'))
  return may
}
