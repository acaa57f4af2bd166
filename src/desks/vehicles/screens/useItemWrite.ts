import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import type { Product } from '#/store/records/Product'
import { syncNow } from '#/store/sync/syncNow'
import type { AutoPart } from '#/store/writes/itemValues'
import { updateProduct } from '#/store/writes/items'

/** Writes an item's record as a part on this phone, and sends it on when there is a connection. */
export function useItemWrite() {
  /** The item that is being written. */
  const [writing, setWriting] = useState<string | null>(null)
  const write = async (item: Product, autoPart: AutoPart): Promise<boolean> => {
    setWriting(item.id)
    try {
      await updateProduct(item, { autoPart })
      void syncNow()
      return true
    } catch (error) {
      alert(
        tr('Could not save item'),
        (error instanceof Error && error.message) || tr('Something went wrong'),
      )
      return false
    } finally {
      setWriting(null)
    }
  }
  return { writing, write }
}
