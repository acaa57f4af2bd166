import { keptFile } from './keptFile'
import { type DeliveryListsStore, emptyLists, LISTS_FILE, parseLists } from './rules/deliveryLists'

export const listsFile = keptFile({ name: LISTS_FILE, read: parseLists, empty: emptyLists })

/** What could not be kept can be read again. */
export const keepLists = (
  by: (store: DeliveryListsStore) => DeliveryListsStore,
): Promise<unknown> => listsFile.change(by)
