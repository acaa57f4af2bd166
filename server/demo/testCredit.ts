import type { Bill } from '../core/bills/bills'
import type { Client } from '../frame/testServer'

type Billed = Pick<Bill, 'lines'> & { id: string }

/** Credits a share of a bill, or all of it; the answer lowers the note or raises it. */
export async function creditBill(send: Client['send'], { id, lines }: Billed, share = 1) {
  const noteOf = (part: number) => ({
    originalInvoiceId: id,
    reason: 'Came back',
    lines: lines.map(({ id: originalInvoiceLineId, quantity }) => ({
      originalInvoiceLineId,
      quantity: (Number(quantity) * part).toFixed(3),
    })),
  })
  const { data, error } = await send<{ id: string }>('POST /credit-notes', noteOf(share))
  if (error) throw new Error(error)
  const issued = await send(`POST /credit-notes/${data.id}/issue`, {})
  if (issued.error) throw new Error(issued.error)
  return (part: number) =>
    send(`PATCH /credit-notes/${data.id}`, noteOf(part), { 'X-Edit-Reason': 'Wrong' })
}
