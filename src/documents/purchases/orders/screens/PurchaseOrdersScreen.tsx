/*
 * Keeps the list of purchase orders and the one record opened from it: a blank form, an order's
 * detail, or the form over a draft. What is open picks the record, and isChanging swaps the detail
 * for the form. Saving, cancelling and confirming all reload the list.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { runRecordGuards } from '#/shell/backGuards'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Note } from '#/ui/doc/Note'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { listPurchaseOrders, type PurchaseOrder } from '#/documents/purchases/client'
import type { OrderBillStart } from '#/documents/purchases/rules/orderBillStart'
import { OrderList } from '../parts/OrderList'
import { NewOrder } from './NewOrder'
import { OrderDetail } from './OrderDetail'

interface PurchaseOrdersScreenProps {
  onBack: () => void
  onBillFromOrder: (start: OrderBillStart) => void
}

/** Orders to suppliers: raised here, and turned into bills when the goods come. */
export function PurchaseOrdersScreen({ onBack, onBillFromOrder }: PurchaseOrdersScreenProps) {
  const orders = useLoadOnline(() => listPurchaseOrders(), [])
  const { online, reload } = orders
  // Holds the order as it was when pressed or last saved; a reload of the list does not replace
  // it.
  const [open, setOpen] = useState<PurchaseOrder | 'new' | null>(null)
  const [isChanging, setChanging] = useState(false)
  // Rows may be typed on the new order that is open beside the list.
  const show = (next: PurchaseOrder | 'new') => {
    // A true result stops the switch and leaves the open record as it is.
    if (runRecordGuards()) return
    // Otherwise the next order would open in the form instead of its detail.
    setChanging(false)
    setOpen(next)
  }
  const close = () => {
    setChanging(false)
    setOpen(null)
    void reload()
  }
  // Keys by order id give each order a fresh mount, so rows typed for one never show on another.
  const record =
    open === 'new' ? (
      <NewOrder online={online} onBack={close} onSaved={close} />
    ) : open && isChanging ? (
      <NewOrder
        key={open.id}
        existing={open}
        online={online}
        onBack={() => setChanging(false)}
        onSaved={(order) => {
          // A changed draft returns to its detail with the saved lines, whereas a new order
          // closes.
          setChanging(false)
          setOpen(order)
          void reload()
        }}
      />
    ) : (
      open && (
        <OrderDetail
          key={open.id}
          order={open}
          online={online}
          onBack={close}
          onChange={() => setChanging(true)}
          onBillFromOrder={onBillFromOrder}
          onChanged={() => void reload()}
        />
      )
    )
  // Orders already loaded stay listed when the connection goes.
  return (
    <ListAndRecord
      list={
        <DocFrame
          title={tr('Purchase orders')}
          onBack={onBack}
          online={online}
          action={{ label: tr('New order'), onPress: () => show('new') }}
        >
          {!online && !orders.data ? (
            <Note>{tr('Purchase orders are kept on the server. This needs a connection.')}</Note>
          ) : (
            <OrderList orders={orders} onOpen={show} />
          )}
        </DocFrame>
      }
      record={record}
      onClose={close}
    />
  )
}
