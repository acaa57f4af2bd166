/*
 * Shows what a finished exchange came to and offers what is still to be done: paying the customer
 * back, receiving a payment, or leaving. The split of the returned goods comes from `result` and
 * stays as it is, while the amount to pay follows the new bill, which is read again after a
 * payment.
 */
import { formatPaise } from '#/billing/units'
import { Line } from '#/desks/kit/Line'
import { useDesk } from '#/desks/kit/Desk'
import { Stack } from '#/desks/kit/Stack'
import { PayBackCard } from '#/documents/sales/credit/parts/PayBackCard'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { useLoad } from '#/ui/page/useLoad'
import { type ExchangeResult, getServerBill } from './client'

interface DoneProps {
  result: ExchangeResult
  customer: string
}

/** What was made, by the figures of the server. */
export function Done({ result, customer }: DoneProps) {
  const { back, open, leads } = useDesk()
  const { creditNote, invoice, returnedPaise, movedPaidPaise, refundDuePaise, freedPaise } = result
  // The value of the returned goods falls into four parts, of which the result names three; the
  // rest came off the old bill. With 1,000 returned, 600 moved, 100 to refund and 50 freed, 250 is
  // left.
  const offOldPaise = returnedPaise - movedPaidPaise - refundDuePaise - freedPaise
  // Read again whenever this screen is back: the payment is taken on another one.
  const { data: bill } = useLoad(() => getServerBill(invoice.id), [invoice.id])
  // Until the bill has been read, the balance in the result stands in. A balance of 500 with 20
  // not asked for leaves 480 to pay.
  const toPayPaise = bill
    ? bill.balanceDuePaise - (bill.notAskedPaise ?? 0)
    : result.balanceDuePaise
  const payment = {
    name: 'recordPayment',
    direction: 'in',
    prefill: { invoiceId: invoice.id, amountPaise: toPayPaise, party: customer },
  } as const
  // A refund takes the place of the line for the customer's payment; without one that line shows
  // even at zero. The payment button also needs `leads` to accept the route.
  return (
    <>
      <Card>
        <Line
          first
          title={tr('Goods back (credit note)')}
          sub={creditNote.creditNoteNumber ?? undefined}
          right={formatPaise(returnedPaise)}
        />
        <Line
          title={tr('New bill')}
          sub={invoice.invoiceNumber ?? undefined}
          right={formatPaise(result.newBillPaise)}
        />
        {movedPaidPaise !== 0 && (
          <Line
            title={tr('Already paid, moved to the new bill')}
            right={formatPaise(movedPaidPaise)}
          />
        )}
        {offOldPaise > 0 && (
          <Line
            title={tr('Not paid yet: comes off the old bill')}
            right={formatPaise(offOldPaise)}
          />
        )}
        {freedPaise > 0 && <Line title={tr('Paid on account')} right={formatPaise(freedPaise)} />}
        {refundDuePaise > 0 ? (
          <Line title={tr('Give back to the customer')} right={formatPaise(refundDuePaise)} />
        ) : (
          <Line title={tr('Customer pays now')} right={formatPaise(toPayPaise)} />
        )}
      </Card>
      {refundDuePaise > 0 && <PayBackCard noteId={creditNote.id} customer={customer} />}
      <Stack>
        {toPayPaise > 0 && leads(payment) && (
          <Btn label={tr('Receive payment')} onPress={() => open(payment)} />
        )}
        <Btn kind={toPayPaise > 0 ? 'ghost' : undefined} label={tr('Done')} onPress={back} />
      </Stack>
    </>
  )
}
