/*
 * Shows one work order from a single load: its facts, its job cost, its dispatches and, while it
 * is open, the ways to end it. The parts get the same loaded order, so their figures belong to the
 * same moment. Closing and cancelling go to the server by id and are offered to an OPEN order with
 * a connection. Leaving the page is left to the parent through onBack.
 */
import { qtyText } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Stack } from '#/desks/kit/Stack'
import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { cancelWorkOrder, closeWorkOrder, getWorkOrder, type WorkOrderDetail } from '../../client'
import { orderTag } from '../../rules/words'
import { withUnit } from '#/desks/kit/rules/withUnit'
import { Dispatches } from './Dispatches'
import { JobCost } from './JobCost'

/** One order: what is made and sent of it, what it costs, and what can be done with it. */
export function OrderPage({ id, onBack }: { id: string; onBack: () => void }) {
  // The id is the dependency, so another id loads another order.
  const load = useLoad(() => getWorkOrder(id), [id])
  const { online } = useConnection()
  // The back button stands outside Answer, so one can return to the list while the order is
  // loading or when it fails to load.
  return (
    <>
      <BtnRow>
        <Btn flex={1} kind="ghost" label={tr('All work orders')} onPress={onBack} />
      </BtnRow>
      <Answer load={load}>
        {(order) => (
          <>
            <Section>{dotted([order.number, order.productName])}</Section>
            <Facts order={order} />
            <JobCost order={order} />
            <Dispatches order={order} />
            {order.status === 'OPEN' && online && <EndOrder id={id} />}
          </>
        )}
      </Answer>
    </>
  )
}

function Facts({ order }: { order: WorkOrderDetail }) {
  const { balance, unit, runs, customerRef, notes, cancelReason } = order
  // False when the order is not overdue, so that dotted gets a word to put after the status just
  // for a late one.
  const late = order.overdue && tr('Late')
  // Pairs of label and quantity, in the order in which they are shown. The label is also the React
  // key of its row, so two labels must not be translated to the same text. Without "as const" each
  // pair would be typed as a loose array, and label and quantity could not be told apart by type.
  const amounts = [
    [tr('Ordered'), balance.ordered],
    [tr('Made'), balance.made],
    [tr('Sent'), balance.dispatched],
    [tr('Still to make'), balance.toMake],
    [tr('Still to send'), balance.toSend],
    [tr('Made, not yet sent'), balance.inHand],
  ] as const
  // A cancelled run stays in the list and is marked inside the brackets. For a run PE/26-27/0007
  // whose quantity reads 200 this gives "PE/26-27/0007 (200)", or "PE/26-27/0007 (200,
  // Cancelled)".
  const runWords = runs.map(({ number, quantity, status }) => {
    const cancelled = status === 'CANCELLED' ? `, ${tr('Cancelled')}` : ''
    return `${number} (${qtyText(quantity)}${cancelled})`
  })
  // Due date, customer reference, notes and cancel reason take no room when they are empty; the
  // six amounts are shown whatever they are.
  return (
    <Card gap={4}>
      <KV label={tr('Customer')} value={order.customerName} />
      <KV label={tr('Status')} value={dotted([orderTag(order.status).label, late])} />
      {order.dueOn ? <KV label={tr('Due on')} value={fmtDay(order.dueOn)} /> : null}
      {customerRef ? <KV label={tr('Customer order no.')} value={customerRef} /> : null}
      {amounts.map(([label, quantity]) => (
        <KV key={label} label={label} value={withUnit(quantity, unit)} />
      ))}
      {notes ? <Words>{notes}</Words> : null}
      {cancelReason ? <Words>{trf('Cancelled: {0}', cancelReason)}</Words> : null}
      {runs.length > 0 && <Words>{`${tr('Production entries:')} ${runWords.join(', ')}`}</Words>}
      <Words>
        {tr(
          'Make the goods in Production: pick this work order on the entry, and its material and wastage count in the job cost.',
        )}
      </Words>
    </Card>
  )
}

/**
 * Closing asks one question and sends no reason; cancelling passes the typed reason on, with 3 and
 * 240 given as its limits. OrderPage decides when these two may be seen, so anyone using this
 * elsewhere has to repeat the test for OPEN and online.
 */
const EndOrder = ({ id }: { id: string }) => (
  <>
    <BtnRow>
      <DeedButton
        label={tr('Close the order')}
        asks={tr('Close this work order? Nothing more can be posted on it.')}
        sends={`POST /manufacturing/work-orders/${id}/close`}
        doing={tr('take work orders')}
        send={(keyed) => closeWorkOrder(id, keyed)}
      />
    </BtnRow>
    <Stack>
      <CancelWithReason
        sends={`POST /manufacturing/work-orders/${id}/cancel`}
        label={tr('Cancel the order')}
        question={tr('Why is this work order cancelled?')}
        least={3}
        most={240}
        doing={tr('take work orders')}
        send={(reason, keyed) => cancelWorkOrder(id, reason, keyed)}
      />
    </Stack>
  </>
)
