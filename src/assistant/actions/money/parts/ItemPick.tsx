/*
 * Ties a line of a bill to an item by its typed name, with `findItem` making the suggestions. The
 * line is named by the item's server id, so a row without one is refused.
 */
import { tr } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { Pick } from '../../parts/Pick'
import { findItem } from './lists'
import { notSynced } from './PartyPick'

interface ItemPickProps {
  items: readonly Product[] | undefined
  isBought: boolean
  line: { productId: string | null; name: string }
  live: boolean
  onPick: (item: { productId: string | null; name: string; isService: false }) => void
  onProblem: (problem: string | null) => void
}

export const ItemPick = ({ items, isBought, line, live, onPick, onProblem }: ItemPickProps) => (
  <Pick
    value={line.productId ? line : null}
    start={line.name}
    label={tr('Type the item name')}
    find={(text) => findItem(items, isBought, text)}
    live={live}
    onPick={(row) => {
      // Returns before `onPick`, so the line keeps the item it had and just the problem is
      // reported.
      if (row && !row.serverId) return onProblem(notSynced(row.name))
      onProblem(null)
      // A null row unties the line: its id becomes null and its name empty.
      return onPick({ productId: row?.serverId ?? null, name: row?.name ?? '', isService: false })
    }}
  />
)
