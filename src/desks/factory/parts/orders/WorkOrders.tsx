/*
 * Switches between the list of work orders and the page of one of them. The id held by useOverList
 * decides: null shows the list, an id shows that order, and leaving the page goes back to the
 * list.
 */
import { useInputs } from '#/desks/kit/Desk'
import { useOverList } from '#/desks/kit/useOverList'
import type { FactoryInputs } from '#/desks/factory/routes'
import { tr } from '#/i18n/tr'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { listWorkOrders, type WorkOrder } from '../../client'
import { dueWords, orderTag } from '../../rules/words'
import { withUnit } from '#/desks/kit/rules/withUnit'
import { OpenOrAll } from '../OpenOrAll'
import { NewOrder } from './NewOrder'
import { OrderPage } from './OrderPage'

/** Customers' orders for what the factory makes, or one of them. */
export function WorkOrders() {
  // An order can be asked for from outside: the work order report opens this desk with an orderId.
  const { orderId } = useInputs<FactoryInputs['factory']>()
  const { open, show, leave, around } = useOverList<string>('order', orderId)
  if (open === null) return <OrderList onOpen={show} />
  // The key makes React build a new page for another order, so nothing typed or loaded for the
  // last one is carried over.
  return around(<OrderPage key={open} id={open} onBack={leave} />)
}

/**
 * Two ways lead to onOpen: pressing a row, and saving a new order in the form.
 */
const OrderList = ({ onOpen }: { onOpen: (id: string) => void }) => (
  <OpenOrAll
    read={listWorkOrders}
    add={{ label: tr('New work order'), form: <NewOrder onOpen={onOpen} /> }}
    empty={{ of: 'bills', title: tr('No work orders yet.') }}
    renderEntry={(order) => (
      <OrderRow key={order.id} order={order} onPress={() => onOpen(order.id)} />
    )}
  />
)

/**
 * Without a due date the third part is empty and no due words are worked out.
 */
const OrderRow = ({ order, onPress }: { order: WorkOrder; onPress: () => void }) => (
  <DocRow
    title={dotted([order.number, order.productName])}
    sub={dotted([
      order.customerName,
      withUnit(order.quantity, order.unit),
      order.dueOn && dueWords(order, fmtDay(order.dueOn)),
    ])}
    tag={orderTag(order.status)}
    onPress={onPress}
  />
)
