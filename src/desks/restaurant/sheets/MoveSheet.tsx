/*
 * Offers the tables that no live order stands on and moves the order to the one tapped, closing
 * only when run answers truthy.
 */
import { tr } from '#/i18n/tr'
import type { RestOrder } from '#/store/records/restaurant'
import { Body } from '#/ui/page/Body'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { moveOrder } from '../orders/orderFacts'
import { useLiveOrders } from '../orders/useLiveOrders'
import { TableChips } from './TableChips'
import { useStep } from './useStep'

export interface MoveSheetProps {
  visible: boolean
  order: RestOrder
  onClose: () => void
}

/** Moves the guests to another table. */
export function MoveSheet({ visible, order, onClose }: MoveSheetProps) {
  // Undefined until the orders are read. Till then isLeftOut drops each table and none is null, so
  // no taken table is offered and "No free table." does not show too early.
  const live = useLiveOrders()
  const { busy, run } = useStep()
  // An order without a table adds a value that matches no table's id.
  const taken = new Set(live?.map(({ tableId }) => tableId))
  const move = async (tableId: string) => {
    if (await run(tr('Not moved'), () => moveOrder(order, tableId))) onClose()
  }
  return (
    <Sheet visible={visible} title={tr('Move to table')} onClose={onClose}>
      <SheetScroll>
        <TableChips
          isLeftOut={(id) => !live || taken.has(id)}
          busy={busy}
          onPick={(id) => void move(id)}
          none={live ? <Body>{tr('No free table.')}</Body> : null}
        />
      </SheetScroll>
    </Sheet>
  )
}
