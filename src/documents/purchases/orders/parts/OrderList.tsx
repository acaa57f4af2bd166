/*
 * Turns the load state of the purchase orders into rows, a skeleton, an error with a retry, an
 * empty notice or a refusal. It neither loads nor sorts: rows stand in the order the data came in.
 * Pressing a row hands the whole order to the caller, who decides what opens.
 */
import { getLang, tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { ScreenState } from '#/ui/compact/ScreenState'
import { whyFailed } from '#/ui/compact/whyFailed'
import { dateText } from '#/ui/dates'
import { DocRow } from '#/ui/doc/DocRow'
import { Note } from '#/ui/doc/Note'
import { isForbidden } from '#/ui/page/failures'
import type { LoadState } from '#/ui/page/useLoad'
import type { PurchaseOrder } from '#/documents/purchases/client'
import { OrderStatus } from './OrderStatus'

interface OrderListProps {
  /**
   * Without setData the list can ask for a reload but cannot alter what was loaded.
   */
  orders: Omit<LoadState<{ items: readonly PurchaseOrder[] }>, 'setData'>
  onOpen: (order: PurchaseOrder) => void
}

function aboutOrder({ orderNumber, lines, expectedDate }: PurchaseOrder): string {
  // Counts lines, not pieces: one line of 20 kettles reads "1 item".
  const count = lines.length === 1 ? tr('1 item') : trf('{0} items', lines.length)
  // The separator belongs to this part, so an order without a date ends cleanly after the count.
  const expected = expectedDate
    ? trf(' · expected {0}', dateText(expectedDate, getLang(), { year: false }))
    : ''
  return `${orderNumber} · ${count}${expected}`
}

/** The shop's orders to its suppliers, newest first. */
export function OrderList({ orders, onOpen }: OrderListProps) {
  const { data, error, loading, reload } = orders
  // Checked before the data, so a refusal hides even rows that were loaded earlier. Other errors
  // show only while there is no data.
  if (isForbidden(error)) return <Note whole>{whyFailed(error, tr('see purchase orders'))}</Note>
  const items = data?.items ?? []
  return (
    <ScreenState
      loading={loading && !data}
      error={data ? undefined : error}
      onRetry={() => void reload()}
      skeletonRows={4}
      isEmpty={items.length === 0}
      empty={{
        title: tr('No purchase orders'),
        body: tr(
          'A purchase order is what you told a supplier to send before they sent it. Plenty of shops never raise one — the bill arrives with the goods.',
        ),
      }}
    >
      <>
        {items.map((order) => (
          <DocRow
            key={order.id}
            title={order.vendorName}
            sub={aboutOrder(order)}
            right={<OrderStatus order={order} />}
            onPress={() => onOpen(order)}
          />
        ))}
        <Words tone="quiet">
          {tr(
            'Tap + to raise an order. When the goods come, open the order and write the bill from it — the bill is booked against that order as it is saved. An order with no bill against it can still be cancelled.',
          )}
        </Words>
      </>
    </ScreenState>
  )
}
