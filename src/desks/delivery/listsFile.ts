import { keptFile } from './keptFile'
import { type DeliveryListsStore, emptyLists, LISTS_FILE, parseLists } from './rules/deliveryLists'

export const listsFile = keptFile({
  name: LISTS_FILE,
  read: parseLists,
  empty: emptyLists,
  isCopy: true,
})

/** Shown at once, and written behind that. What could not be kept can be read again. */
export async function keepLists(
  by: (store: DeliveryListsStore) => DeliveryListsStore,
): Promise<void> {
  await listsFile.load().catch(() => undefined)
  void listsFile.change(by)
}
