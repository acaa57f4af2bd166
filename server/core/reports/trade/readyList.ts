import { orderStepLabel } from '#/documents/orders/sales/rules/orderWords'
import { orderStepOf, orderToDeliver } from '#/documents/orders/rules/orderSteps'
import { stateTag } from '#/desks/jobs/orders/rules/stepWords'
import { isJobOpen } from '#/desks/jobs/rules/jobSteps'
import { jobs } from '../../jobs/jobs'
import { orders } from '../../orders/salesOrders'
import { contacts } from '../../parties/parties'
import { type Report, type Row, table } from './table'

/** What an optician's customers wait for, by the day on which they were told to come. */
export const readyList: Report = (shop) => {
  const party = (id: string) => {
    const contact = contacts(shop).find(id)
    return { customer: contact?.displayName ?? null, phone: contact?.phone ?? null }
  }
  const ordered = orders(shop)
    .list({ where: { status: 'draft', invoiceId: null } })
    .filter(({ status, workStep }) => orderToDeliver(status, orderStepOf(workStep)))
    .map((order): Row => ({
      ...party(order.contactId),
      item: order.itemName,
      dueOn: order.deliveryDueDate,
      status: orderStepLabel(orderStepOf(order.workStep), 'optical'),
    }))
  const handedIn = jobs(shop)
    .list()
    .filter(({ status }) => isJobOpen(status))
    .map((job): Row => ({
      ...party(job.contactId),
      item: job.itemName,
      dueOn: job.dueDate ?? null,
      status: stateTag(job.status).label,
    }))
  return table({
    columns: ['dueOn', 'customer', 'phone', 'item', 'status'],
    rows: [...ordered, ...handedIn].toSorted((a, b) =>
      String(a.dueOn ?? '9999').localeCompare(String(b.dueOn ?? '9999')),
    ),
  })
}
