/*
 * Lists the work orders of a fixed span with their progress and cost, under a line that counts the
 * open and late ones and gives the total. The counts and the total come with the answer and are
 * not added up from the rows. Pressing a row opens that order on the factory desk.
 */
import { Answer } from '#/desks/kit/Answer'
import { useDesk } from '#/desks/kit/Desk'
import { useCostText } from '#/desks/kit/useCostText'
import { tr, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { DocRow } from '#/ui/doc/DocRow'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { type OrderReportRow, workOrderReport } from '../../client'
import { lastDays } from '../../rules/lastDays'
import { orderTag } from '../../rules/words'
import { withUnit } from '#/desks/kit/rules/withUnit'

/**
 * The same span whichever days are chosen in the report above it.
 */
const DAYS = 90

/** The orders of the last months, each with what it cost. */
export function WorkOrderReport() {
  // No dependencies are given, as the span does not change while the screen is open.
  const load = useLoad(() => workOrderReport(lastDays(DAYS)))
  // The orderId passed along is what WorkOrders reads to show that order in place of its list.
  const { open } = useDesk()
  const costText = useCostText()
  return (
    <>
      <Section>{tr('Work orders report')}</Section>
      <Answer load={load} rows={3}>
        {({ items, openCount, overdueCount, totalCostPaise }) =>
          items.length === 0 ? (
            <EmptyState of="bills" title={tr('No work orders in these dates.')} />
          ) : (
            <>
              <Note>
                {trf(
                  '{0} open, {1} late. Total job cost {2}.',
                  openCount,
                  overdueCount,
                  costText(totalCostPaise),
                )}
              </Note>
              {items.map((order) => (
                <OrderRow
                  key={order.id}
                  order={order}
                  onPress={() => open({ name: 'factory', initial: 'orders', orderId: order.id })}
                />
              ))}
            </>
          )
        }
      </Answer>
    </>
  )
}

/**
 * Unlike the row in the list of orders, this one tells how far the order has come and what it
 * cost, and has no due date.
 */
function OrderRow({ order, onPress }: { order: OrderReportRow; onPress: () => void }) {
  const { balance, unit } = order
  const costText = useCostText()
  // The amount is the cost of the whole order; the cost of one stands last among the smaller
  // words. Those have five parts, so they are given up to four lines.
  return (
    <DocRow
      title={dotted([order.number, order.productName])}
      sub={dotted([
        order.customerName,
        `${tr('Ordered')} ${withUnit(balance.ordered, unit)}`,
        `${tr('Made')} ${withUnit(balance.made, unit)}`,
        `${tr('Sent')} ${withUnit(balance.dispatched, unit)}`,
        `${tr('Cost of one')} ${costText(order.perUnitPaise)}`,
      ])}
      subLines={4}
      amount={costText(order.totalCostPaise)}
      tag={orderTag(order.status)}
      onPress={onPress}
    />
  )
}
