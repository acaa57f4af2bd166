import { tr } from '#/i18n/tr'
import { onlyLooks } from '#/settings/business/rules/roles'
import { canDo } from '#/settings/team/rules/canDo'
import { useHeldBusiness, useRunsIt } from '#/settings/team/useMaySave'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useFormTop } from '#/ui/form/FormTop'
import { maySend } from './maySend'

/** Whether the server takes this from this member, `POST /rentals/7/status`; as long as nobody knows, it does. */
export function useMayDo(sends: string): boolean {
  // The account's boxes: what the person at a till may not do alone, a manager lets through when it is pressed.
  const { myBoxes } = useMyBoxes()
  const business = useHeldBusiness()
  const runsIt = useRunsIt()
  return maySend(sends, {
    can: (box) => canDo({ myBoxes }, box),
    runsIt,
    onlyLooks: onlyLooks(business),
  })
}

/**
 * The same for what a form of a desk sends. Where it is not taken, the top of what the form stands in says so: nobody
 * types all of it to be refused at its end.
 */
export function useMaySend(sends: string): boolean {
  const may = useMayDo(sends)
  useFormTop(may ? null : tr('Your account cannot save this. Ask the owner.'))
  return may
}
