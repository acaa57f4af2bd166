import { formatPaise } from '#/billing/units'
import { Line } from '#/desks/kit/Line'
import { useDesk } from '#/desks/kit/Desk'
import { PayBackCard } from '#/documents/sales/credit/parts/PayBackCard'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import type { ExchangeResult } from './client'

interface DoneProps {
  result: ExchangeResult
  customer: string
}

/** What was made, by the figures of the server. */
export function Done({ result, customer }: DoneProps) {
  const { back } = useDesk()
  const { creditNote, invoice, movedPaidPaise, refundDuePaise, balanceDuePaise } = result
  return (
    <>
      <Card>
        <Line
          first
          title={tr('Goods back (credit note)')}
          sub={creditNote.creditNoteNumber ?? undefined}
          right={formatPaise(result.returnedPaise)}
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
        {refundDuePaise > 0 ? (
          <Line title={tr('Give back to the customer')} right={formatPaise(refundDuePaise)} />
        ) : (
          <Line title={tr('Customer pays now')} right={formatPaise(balanceDuePaise)} />
        )}
      </Card>
      {refundDuePaise > 0 && <PayBackCard noteId={creditNote.id} customer={customer} />}
      <Btn label={tr('Done')} onPress={back} />
    </>
  )
}
