/*
 * Holds which stock row is open and puts the lists and that row's detail side by side. A tap on a
 * list either hands over a full row or an item whose row is fetched first, and both end in the
 * same guarded step. The detail reports a change through the inventory's reload, which refreshes
 * the lists without closing it.
 */
import { useCallback, useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { runRecordGuards } from '#/shell/backGuards'
import { useConnection } from '#/store/useConnection'
import { whyFailed } from '#/ui/compact/whyFailed'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { stockLevelsOf } from '#/masters/items/client'
import type { StockRow, StockViewItem } from '#/masters/stock/client'
import { useInventory } from '../useInventory'
import { useItemFacts } from '../useItemFacts'
import { InventoryList } from './InventoryList'
import { StockDetail } from './StockDetail'

interface InventoryScreenProps {
  onBack: () => void
  onStockTools?: (() => void) | undefined
  /** Of a supplier. */
  onOpenBill?: ((id: string) => void) | undefined
}

/** The shop's stock, and one item's beside it. */
export function InventoryScreen({ onBack, onStockTools, onOpenBill }: InventoryScreenProps) {
  const { online } = useConnection()
  const inventory = useInventory(online)
  const facts = useItemFacts()
  // The row as it was when tapped. StockDetail is keyed by its id and keeps its own copy, so a
  // reload of the lists does not replace what is open.
  const [open, setOpen] = useState<StockRow | null>(null)

  // The same functions each time: the list is drawn anew only when something in it changes.
  const show = useCallback((row: StockRow) => {
    // What is typed beside the list does not go without a question.
    if (!runRecordGuards()) setOpen(row)
  }, [])
  // These items come with no stock row, so it is fetched by id before anything opens. If that
  // fails, an alert under the item's name says why and the open record stays.
  const showItem = useCallback(
    ({ id, name }: StockViewItem) =>
      void stockLevelsOf(id).then(show, (error: unknown) =>
        alert(name, whyFailed(error, tr('see stock'))),
      ),
    [show],
  )
  const close = () => setOpen(null)
  return (
    <ListAndRecord
      onClose={close}
      list={
        <InventoryList
          online={online}
          inventory={inventory}
          facts={facts}
          onBack={onBack}
          onStockTools={onStockTools}
          onOpen={show}
          onOpenItem={showItem}
        />
      }
      record={
        open && (
          <StockDetail
            key={open.id}
            listed={open}
            item={facts.get(open.productId)}
            online={online}
            onBack={close}
            onOpenBill={onOpenBill}
            onChanged={inventory.reload}
          />
        )
      }
    />
  )
}
