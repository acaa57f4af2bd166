import type { RiskAction } from '#/assistant/rules/cardOf'
import type { StaffResult } from '#/assistant/actions/parts/cardProps'
import { GuideSaveError, type SaveContext } from '#/trade/rules/guide/guideSave'
import { tr } from '#/i18n/tr'
import { askPinHere, askPinStepUp, withAskPin } from '#/net/confirm'
import { deleteRecord } from './deleteRecord'
import { unsent } from './found'
import { saveBusiness } from './saveBusiness'
import { saveNumbering } from './saveNumbering'
import { saveStaff } from './saveStaff'

const LEAD = () => tr('Ask saves this only after your app PIN.')

const cancelled = () => new GuideSaveError(tr('Nothing was changed.'))

function run(p: RiskAction, context: SaveContext, myRole: string | null): Promise<StaffResult> {
  switch (p.action) {
    case 'delete_record':
      return deleteRecord(p, context)
    case 'edit_business':
      return saveBusiness(p, context)
    case 'edit_numbering':
      return saveNumbering(p, context)
    case 'staff':
      return saveStaff(p, { ...context, myRole })
  }
}

/** Saves what is hard to undo, once the person has shown that they know the PIN. */
export async function saveRisk(
  p: RiskAction,
  context: SaveContext,
  myRole: string | null,
): Promise<StaffResult> {
  // Only a deletion is written on this phone, so that it alone can do without the server's word.
  if (p.action === 'delete_record' && !context.online) {
    if (!(await unsent(() => askPinHere(LEAD())))) throw cancelled()
    return deleteRecord(p, context)
  }
  const token = await unsent(() => askPinStepUp(LEAD()))
  if (!token) throw cancelled()
  return withAskPin(token, () => run(p, context, myRole))
}
