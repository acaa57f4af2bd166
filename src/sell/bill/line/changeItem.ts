import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { syncNow } from '#/store/sync/syncNow'
import type { ChangeBill } from '../draft/changeBill'

/** Changes an item from within the bill, whose lines then show it as it has become. */
export async function changeItem(
  item: Product,
  work: () => Promise<void>,
  { online, change }: { online: boolean; change: ChangeBill },
): Promise<boolean> {
  try {
    await work()
    change({ do: 'item', product: await products.find(item.id) })
    if (online) void syncNow()
    return true
  } catch (error) {
    alert(
      tr('Could not save item'),
      error instanceof Error && error.message ? error.message : tr('Something went wrong'),
    )
    return false
  }
}
