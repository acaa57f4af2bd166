/*
 * Sends a prepared party or item to the save that fits its action. New records go on whole, while
 * edits are reduced to the id of their target and the changed fields.
 */
import type { DraftAction } from '#/assistant/rules/cardOf'
import { GuideSaveError, type SaveResult } from '#/trade/rules/guide/guideSave'
import type { PreparedOf } from '#/assistant/rules/preparedAction'
import { tr } from '#/i18n/tr'
import { type ItemContext, saveEditItem, saveEditService, saveNewItem } from './saveItem'
import { saveEditParty, saveNewParty } from './saveParty'

/**
 * An edit without a target is refused here, before any save begins; new records need none.
 */
const targetOf = ({ target }: PreparedOf<'edit_party' | 'edit_item'>): string => {
  if (target) return target.id
  throw new GuideSaveError(tr('Say which one.'))
}

export async function saveDraft(prepared: DraftAction, context: ItemContext): Promise<SaveResult> {
  switch (prepared.action) {
    case 'customer':
    case 'supplier':
      return saveNewParty(prepared, context)
    case 'item':
      return saveNewItem(prepared, context)
    case 'edit_party':
      return saveEditParty(targetOf(prepared), prepared.changes, context)
    case 'edit_item':
      // Services and goods part here because a service is changed on the server and goods in this
      // phone's store.
      return prepared.isService
        ? saveEditService(targetOf(prepared), prepared.changes, context)
        : saveEditItem(targetOf(prepared), prepared.changes, context)
  }
}
