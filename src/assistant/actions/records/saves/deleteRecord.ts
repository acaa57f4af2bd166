/*
 * Deletes a party or an item in this phone's store and then starts a sync, so it works offline
 * too. The local record is looked up first, because the delete calls take the whole record and not
 * its id.
 */
import { GuideSaveError, type SaveContext, type SaveResult } from '#/trade/rules/guide/guideSave'
import type { PreparedOf } from '#/assistant/rules/preparedAction'
import { tr } from '#/i18n/tr'
import { findLocalCustomer, findLocalProduct } from '#/sell/bill/localFinders'
import { deleteProduct } from '#/store/writes/items'
import { deleteCustomer } from '#/store/writes/parties'
import { found, unsent, sendSoon } from './found'

/** Takes a party or an item off this phone's lists; the next sync tells the server. */
export async function deleteRecord(
  { recordType, target }: PreparedOf<'delete_record'>,
  { online }: Pick<SaveContext, 'online'>,
): Promise<SaveResult> {
  if (!target) throw new GuideSaveError(tr('Say which one.'))
  const { id } = target
  // Everything other than 'item' is looked up among the customers.
  if (recordType === 'item') {
    const item = await found(findLocalProduct(id))
    await unsent(() => deleteProduct(item))
  } else {
    const party = await found(findLocalCustomer(id))
    await unsent(() => deleteCustomer(party))
  }
  sendSoon()
  // Offline the result is marked as queued, since the server has not heard of it yet.
  return { name: target.name, queued: !online }
}
