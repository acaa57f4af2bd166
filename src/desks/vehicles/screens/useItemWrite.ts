import { tr } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { syncNow } from '#/store/sync/syncNow'
import type { AutoPart } from '#/store/writes/itemValues'
import { updateProduct } from '#/store/writes/items'
import { errorText } from '#/ui/form/failures'
import { useBooking } from '#/ui/page/useBooking'

/** Writes an item's record as a part on this phone, and sends it on when there is a connection. */
export function useItemWrite() {
  const { running, book } = useBooking({
    why: (error) => errorText(error, tr('Something went wrong')),
    failed: tr('Could not save item'),
  })
  const write = async (item: Product, autoPart: AutoPart): Promise<boolean> => {
    const isDone = await book(() => updateProduct(item, { autoPart }), { step: item.id })
    if (isDone) void syncNow()
    return isDone !== null
  }
  return {
    /** The item that is being written. */
    writing: running,
    write,
  }
}
