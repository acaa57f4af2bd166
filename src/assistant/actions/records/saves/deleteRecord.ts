import { GuideSaveError, type SaveContext, type SaveResult } from '#/assistant/rules/guideSave'
import type { PreparedOf } from '#/assistant/rules/preparedAction'
import { tr } from '#/i18n/tr'
import { findLocalCustomer, findLocalProduct } from '#/sell/bill/localFinders'
import { deleteProduct } from '#/store/writes/items'
import { deleteCustomer } from '#/store/writes/parties'
import { found, sendSoon } from './found'

/** Takes a party or an item off this phone's lists; the next sync tells the server. */
export async function deleteRecord(
  { recordType, target }: PreparedOf<'delete_record'>,
  { online }: Pick<SaveContext, 'online'>,
): Promise<SaveResult> {
  if (!target) throw new GuideSaveError(tr('Say which one.'))
  if (recordType === 'item') await deleteProduct(await found(findLocalProduct(target.id)))
  else await deleteCustomer(await found(findLocalCustomer(target.id)))
  sendSoon()
  return { name: target.name, queued: !online }
}
