/*
 * Plays one story of a demo transporter through its requests: receipts are booked, moved,
 * cancelled, billed and credited, and the lorry reports are read in between. Each expectation
 * rests on the state that the steps above it left behind, so a step cannot be moved or dropped on
 * its own. The helpers read a report and cut its receipt numbers down to the running number.
 */
import { expect, it } from 'vitest'
import type { TradeReport } from '#/books/reports/client'
import type { Bill } from '#server/core/bills/bills'
import { creditBill } from '#server/demo/testCredit'
import { transporter } from '#server/demo/testTransporter'
import type { Saved } from '#server/frame/records'

it('tells of lorry receipts what the desk knows', async () => {
  const { write, move, send, sender } = await transporter()
  const read = async (key: string, query = '') => {
    const { data } = await send<TradeReport>(`GET /insights/trade/${key}?${query}`)
    return data
  }
  // Only the last five characters of lrNo are compared, so a number that ends in 00002 reads as 2
  // whatever stands before it.
  const numbers = async (key: string, query?: string) =>
    (await read(key, query)).rows.map(({ lrNo }) => Number(String(lrNo).slice(-5)))

  const advance = { advancePaise: 2_000_00, paidAtBookingMode: 'CASH' } as const
  const first = (await write({ lrDate: '2026-11-20', packages: 40, ...advance })).data
  const second = (await write({ vehicleNo: 'GJ 01 AB 1234', weightKg: '750.5' })).data
  await write({ billTo: 'CONSIGNEE', toPlace: 'Surat' })
  const gone = (await write()).data
  await move(first.id, { status: 'DELIVERED' })
  await move(second.id, { status: 'IN_TRANSIT' })
  await move(gone.id, { status: 'CANCELLED', reason: 'Booked twice' })

  // The cancelled receipt 4 keeps its place in the register, but the totals below count only 2 and
  // 3: 2 × 12_000_00 = 24_000_00.
  expect(await numbers('lrRegister', 'from=2026-12-01&to=2026-12-31')).toEqual([2, 3, 4])
  expect(await numbers('lrRegister', 'from=2026-11-01&to=2026-12-31&q=patel+surat')).toEqual([3])
  const december = await read('lrRegister', 'from=2026-12-01&to=2026-12-31')
  expect(december.totals).toEqual({ packages: 0, freightPaise: 24_000_00 })
  expect(await numbers('lrPending')).toEqual([2, 3])
  expect((await read('lrTransit')).rows).toMatchObject([{ lrNo: second.number, days: 0 }])
  // Delivery does not end the wait for a bill: receipt 1 is here although it has left lrPending.
  expect(await numbers('lrUnbilled')).toEqual([1, 2, 3])

  const { data } = await send<{ invoiceId: string }>('POST /consignment-notes/freight-bill', {
    ids: [first.id],
  })
  // A draft that was forgotten must not hide what was never billed.
  expect(await numbers('lrUnbilled')).toEqual([1, 2, 3])
  await send(`POST /invoices/${data.invoiceId}/issue`, {})
  expect(await numbers('lrUnbilled')).toEqual([2, 3])
  const period = `from=2026-11-01&to=2026-12-31&q=${sender.id}`
  // Receipt 3 is billed to its consignee, so the sender's statement leaves it out.
  expect(await numbers('lrStatement', period)).toEqual([1, 2])
  expect((await read('lrMonthly', period)).rows).toEqual([
    { month: '2026-11', lrs: 1, packages: 40, freightPaise: 12_000_00, unbilledPaise: 0 },
    { month: '2026-12', lrs: 1, packages: 0, freightPaise: 12_000_00, unbilledPaise: 12_000_00 },
  ])
  // The freight bill has its GST on it, and the advance has paid a part.
  expect((await read('lrOutstanding')).rows).toMatchObject([
    { customer: 'Shree Cement', unbilledPaise: 12_600_00, owedPaise: 10_600_00 },
    { customer: 'Patel Traders', unbilledPaise: 12_600_00, owedPaise: 0 },
  ])

  expect((await read('gtaInward')).rows).toEqual([])
  // With this GSTIN on the contact, the next freight bill comes under reverse charge and so into
  // gtaInward.
  await send(`PATCH /contacts/${sender.id}`, { gstin: '24AAACC1206D1ZM' })
  const reverse = await send<{ invoiceId: string }>('POST /consignment-notes/freight-bill', {
    ids: [second.id, (await write()).data.id],
  })
  await send(`POST /invoices/${reverse.data.invoiceId}/issue`, {})
  expect((await read('gtaInward')).rows).toMatchObject([
    { kind: 'Your freight bill', beforeGstPaise: 24_000_00, gstPaise: 1_200_00 },
  ])
  // One bill for two receipts is owed once.
  expect((await read('lrOutstanding')).totals).toMatchObject({
    owedPaise: 10_600_00 + 24_000_00,
    unbilledPaise: 12_600_00,
  })
  await creditBill(
    send,
    (await send<Saved<Bill>>(`GET /invoices/${reverse.data.invoiceId}`)).data,
    0.25,
  )
  // A quarter was credited: 24_000_00 × 0.75 = 18_000_00, and the GST of 1_200_00 falls to 900_00
  // with it.
  expect((await read('gtaInward')).totals).toEqual({ beforeGstPaise: 18_000_00, gstPaise: 900_00 })
})
