/*
 * Holds the sheets that act on a whole order and shows the one that the parent names in `open`.
 * Closing is the parent's work too: each sheet calls onClose, and the parent then sets the name
 * back to null. Charging a room goes through a picker, a question and the shared actions, while
 * settling hands the ids of the bills back through onSettled.
 */
import { tr, trf } from '#/i18n/tr'
import type { RestItem, RestOrder } from '#/store/records/restaurant'
import { confirm } from '#/ui/doc/confirm'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { ChargeToRoomPicker } from '../apps/ChargeToRoomPicker'
import { menuPaiseOf } from '../bills/allowDiscount'
import type { PricedOrder } from '../bills/priceOrder'
import { SettleSheet } from '../settle/SettleSheet'
import { BillOptionsSheet } from '../sheets/BillOptionsSheet'
import { DeclineSheet } from '../sheets/DeclineSheet'
import { FactsSheet } from '../sheets/FactsSheet'
import { MergeSheet } from '../sheets/MergeSheet'
import { MoveSheet } from '../sheets/MoveSheet'
import type { OrderSheet } from './OrderButtons'
import type { OrderActions } from './useOrderActions'

interface OrderSheetsProps {
  /**
   * Null means that no sheet is visible.
   */
  open: OrderSheet | null
  order: RestOrder
  dishes: readonly RestItem[]
  /** Null until it is worked out. */
  priced: PricedOrder | null
  person: string
  /**
   * The label of the delivery app, or null for an order that did not come from one.
   */
  app: string | null
  online: boolean
  tableName: (tableId: string | null) => string
  actions: OrderActions
  onClose: () => void
  onSettled: (billIds: string[]) => void
}

/** The sheets that change an order as a whole. */
export function OrderSheets(props: OrderSheetsProps) {
  // The move and merge sheets are mounted only while open, so whatever state they hold starts anew
  // each time. The others stay mounted and get a visible flag.
  const { open, order, dishes, person, app, online, tableName, actions } = props
  // The room sheet calls onClose only when chargeRoom reports success. After a refusal or a failed
  // charge it stays open, so another guest can be picked.
  const { onClose, onSettled } = props
  return (
    <>
      <BillOptionsSheet
        visible={open === 'options'}
        order={order}
        menuPaise={menuPaiseOf(dishes)}
        onClose={onClose}
      />
      <FactsSheet visible={open === 'facts'} order={order} person={person} onClose={onClose} />
      {open === 'move' && <MoveSheet visible order={order} onClose={onClose} />}
      {open === 'merge' && (
        <MergeSheet visible order={order} tableName={tableName} onClose={onClose} />
      )}
      <DeclineSheet visible={open === 'decline'} order={order} onClose={onClose} />
      <Sheet visible={open === 'room'} title={tr('Charge to a room')} onClose={onClose}>
        <SheetScroll>
          <ChargeToRoomPicker
            busy={actions.busy}
            onPick={({ id, customerName, roomNumber }) =>
              confirm(
                tr('Charge to a room'),
                trf(
                  '{0} pays for these dishes at check-out, with room {1}. This cannot be taken back.',
                  customerName,
                  roomNumber ?? '—',
                ),
                tr('Charge to room'),
                () => void actions.chargeRoom(id).then((isCharged) => isCharged && onClose()),
              )
            }
          />
        </SheetScroll>
      </Sheet>
      <SettleSheet
        visible={open === 'settle'}
        order={order}
        items={dishes}
        priced={props.priced}
        app={app}
        online={online}
        onClose={onClose}
        onSettled={onSettled}
      />
    </>
  )
}
