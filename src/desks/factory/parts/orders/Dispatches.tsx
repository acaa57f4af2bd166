/*
 * Lists what was sent on a work order and, while the order is open, offers a form to send more.
 * Each dispatch still in force can be billed from its challan, and it can be cancelled if the
 * order is open and there is a connection. `Dispatches` passes the whole order to `SendGoods`,
 * which checks the typed quantity against the order's balance. Bills that may already cover the
 * goods raise a warning there, but they don't stop the sending.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { ChallanBill } from '#/desks/kit/ChallanBill'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Line } from '#/desks/kit/Line'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { dispatchTextProblem } from '#/desks/jobwork/rules/quantities'
import { Stack } from '#/desks/kit/Stack'
import { alreadyWords } from '#/documents/rules/billedAlready'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import { cancelWorkOrderDispatch, dispatchWorkOrder, type WorkOrderDetail } from '../../client'
import { DISPATCH } from '../../rules/boxes'
import { withUnit } from '#/desks/kit/rules/withUnit'

/** The goods of an order that were sent, each time on a delivery challan. */
export function Dispatches({ order }: { order: WorkOrderDetail }) {
  const { id, unit, status, dispatches } = order
  // Governs only the cancel action; the cards, the billing and the send form don't look at it
  // here.
  const { online } = useConnection()
  // Once the order is closed or cancelled, its dispatches stay listed and can still be billed, but
  // cancelling and sending are gone.
  const isOpen = status === 'OPEN'
  return (
    <>
      <Section>{tr('Dispatch')}</Section>
      {dispatches.map((one) => (
        <Card key={one.id}>
          <Line
            first
            title={withUnit(one.quantity, unit)}
            sub={dotted([
              fmtDay(one.dispatchedOn),
              one.challanNumber,
              one.vehicleNo,
              one.status === 'CANCELLED' ? tr('Cancelled') : tr('Delivery challan'),
            ])}
          />
          {one.status === 'DISPATCHED' && (
            <ChallanBill challanId={one.id} invoiceId={one.invoiceId} />
          )}
          {isOpen && online && one.status === 'DISPATCHED' && (
            <Stack>
              <CancelWithReason
                sends={`POST /manufacturing/work-orders/${id}/dispatches/${one.id}/cancel`}
                label={tr('Cancel this dispatch')}
                question={tr(
                  'Why is this dispatch cancelled? The challan is cancelled and the goods come back to stock.',
                )}
                least={3}
                most={240}
                doing={tr('send goods')}
                send={(reason, keyed) => cancelWorkOrderDispatch(id, one.id, reason, keyed)}
              />
            </Stack>
          )}
        </Card>
      ))}
      {isOpen && <SendGoods order={order} />}
      <Words>
        {tr(
          'Sending makes a delivery challan and takes the goods out of stock. Make the bill from that challan. An e-way bill is made on the government portal; this app only keeps the number. Making it from here is Available after registration.',
        )}
      </Words>
    </>
  )
}

/**
 * `billed` is optional on the order, so it defaults to an empty list and the length check below
 * holds either way.
 */
function SendGoods({ order: { id, balance, billed = [] } }: { order: WorkOrderDetail }) {
  // `sends` names the same route that `dispatchWorkOrder` posts to; if one changes, the other has
  // to follow.
  const form = useDeskForm({
    sends: `POST /manufacturing/work-orders/${id}/dispatch`,
    fields: DISPATCH,
    doing: tr('send goods'),
    // Runs on the quantity as text, against `balance.toSend`. With 50 left, typing 60 gives the
    // message that it is more than is left to send. A null quantity raises no problem here.
    check: ({ quantity }) => {
      const problem = quantity === null ? null : dispatchTextProblem(balance.toSend, quantity)
      // `dispatchTextProblem` answers with untranslated words, so they are translated only when
      // there are some; an empty result passes through as it is.
      return problem && tr(problem)
    },
    send: (dispatch, keyed) => dispatchWorkOrder(id, dispatch, keyed),
    // The challan number may be null or absent in the answer, and the form is then told an empty
    // text.
    tell: ({ challanNumber }) => challanNumber ?? '',
  })
  return (
    <Card>
      <Boxes of={form} names={['quantity', 'vehicleNo', 'ewayBillNumber', 'notes']} />
      {billed.length > 0 && (
        <Words tone="warning">
          {[
            ...alreadyWords({ billed, sent: [] }),
            tr(
              'If they were for this order, don’t send them again. Close the order once all are gone.',
            ),
          ].join(' ')}
        </Words>
      )}
      <FormFoot form={form} label={tr('Send and make challan')} />
    </Card>
  )
}
