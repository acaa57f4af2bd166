/*
 * Shows the sales orders either as a filtered list or, for trades that fit what they sell, as a
 * day-wise schedule. The chosen view and filter live in state here, while the orders come from the
 * parent's load. `filterOrders` works out the rows to draw, and the chips below feed each choice
 * back into the same filter.
 */
import { useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { DocActions } from '#/sell/issued/share/DocActions'
import { useTradeView } from '#/trade/useTradeView'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import type { LoadState } from '#/ui/page/useLoad'
import { useToday } from '#/ui/useToday'
import { ListRows } from '#/documents/sales/parts/ListRows'
import type { SalesOrder } from '#/documents/orders/client'
import { ORDER_STEPS, orderStepOf } from '#/documents/orders/rules/orderSteps'
import { customerOf, numberOf, orderDoc } from '../rules/orderDoc'
import { dueCountsOf, filterOrders, isOpenOrder, type OrderFilter } from '../rules/orderFilter'
import { orderStepLabel, statusOf } from '../rules/orderWords'
import { dueText } from './dueText'
import { OrderDays } from './OrderDays'
import { useWordTrade } from './useWordTrade'

interface OrderListProps {
  /**
   * `setData` is left out because this list only reads; changes to orders are made elsewhere.
   */
  list: Omit<LoadState<{ items: readonly SalesOrder[] }>, 'setData'>
  onOpen: (id: string) => void
  onNew: () => void
}

export function OrderList({ list, onOpen, onNew }: OrderListProps) {
  const trade = useWordTrade()
  const tradeView = useTradeView()
  const { ready, profile } = tradeView
  const today = indiaDay(useToday())
  const [view, setView] = useState<'list' | 'days'>('list')
  const [filter, setFilter] = useState<OrderFilter>({ due: 'all', step: 'all', sort: 'newest' })
  // Merges one choice into the filter, so picking a step keeps the due day and the sorting.
  const change = (changes: Partial<OrderFilter>) => setFilter((now) => ({ ...now, ...changes }))
  // Empty until the load is done. The chips stay away then, and `ListRows` still gets the load
  // state to show.
  const orders = list.data?.items ?? []
  // False until the trade's profile is ready, so the schedule cannot appear before it is known to
  // apply.
  const hasDays = ready && profile.header.includes('fittingOn')
  const shown = filterOrders(orders, filter, today)
  const views = hasDays && orders.length > 0 && (
    <Chips
      options={[
        ['list', tr('List')],
        ['days', tr('Day-wise schedule')],
      ]}
      value={view}
      onChange={setView}
    />
  )
  // The schedule gets all the orders, not `shown`, since the filter chips are not on that view.
  // The full condition is tested again so that a remembered "days" falls back to the list when the
  // view chips are gone.
  if (hasDays && view === 'days' && orders.length > 0) {
    return (
      <>
        {views}
        <OrderDays rows={orders} today={today} onOpen={onOpen} />
      </>
    )
  }
  // When a filter leaves nothing, a note says so. The invitation to write a first order is for a
  // shop with no orders, and would be untrue here. `of` is a text of the three choices, such as
  // "all,all,newest", and changes with any of them.
  return (
    <>
      {views}
      {orders.length > 0 && (
        <Filters orders={orders} today={today} filter={filter} onChange={change} />
      )}
      {orders.length > 0 && shown.length === 0 ? (
        <Note>{tr('No orders in this list.')}</Note>
      ) : (
        <ListRows
          list={{ ...list, data: list.data && { items: shown } }}
          of={Object.values(filter).join()}
          empty={{
            title: tr('No sales orders yet'),
            body: tr('Take down what a customer orders now, and make the bill when the goods go.'),
            actionLabel: tr('+ New order'),
            onAction: onNew,
          }}
          renderRow={(order) => (
            <DocRow
              key={order.id}
              title={customerOf(order)}
              sub={dotted([
                numberOf(order),
                fmtDay(order.orderDate),
                dueText(order),
                order.itemName,
              ])}
              // Fewer would cut off the goods on a narrow phone.
              subLines={4}
              amount={formatPaise(order.totalPaise)}
              tag={statusOf(order, trade)}
              onPress={() => onOpen(order.id)}
              right={<DocActions variant="dots" doc={orderDoc(order, dueText(order), tradeView)} />}
            />
          )}
        />
      )}
    </>
  )
}

interface FiltersProps {
  orders: readonly SalesOrder[]
  today: string
  filter: OrderFilter
  onChange: (changes: Partial<OrderFilter>) => void
}

function Filters({ orders, today, filter, onChange }: FiltersProps) {
  const trade = useWordTrade()
  // Counted over all the orders and not the filtered ones, so the numbers on the chips hold still
  // while choices change.
  const due = dueCountsOf(orders, today)
  // Uses the same test as the step filter in `filterOrders`: an order billed for good is not
  // counted, whatever step it stopped at.
  const countAt = (step: string) =>
    orders.filter((order) => isOpenOrder(order) && orderStepOf(order.workStep) === step).length
  return (
    <>
      {due.overdue + due.today + due.week > 0 && (
        <Chips
          options={[
            ['all', tr('All')],
            ['overdue', trf('Overdue ({0})', due.overdue)],
            ['today', trf('Due today ({0})', due.today)],
            ['week', trf('Next 7 days ({0})', due.week)],
          ]}
          value={filter.due}
          onChange={(chosen) => onChange({ due: chosen })}
        />
      )}
      <Chips
        options={[
          ['all', tr('All')] as const,
          ...ORDER_STEPS.map(
            (step) => [step, `${orderStepLabel(step, trade)} (${countAt(step)})`] as const,
          ),
        ]}
        value={filter.step}
        onChange={(step) => onChange({ step })}
      />
      <Chips
        options={[
          ['newest', tr('Newest first')],
          ['deliverBy', tr('Deliver by')],
        ]}
        value={filter.sort}
        onChange={(sort) => onChange({ sort })}
      />
    </>
  )
}
