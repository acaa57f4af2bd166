/*
 * Runs staff commission through the shop's routes, from issued bills to the monthly sheet and the
 * payouts. The helper opens a shop with a fixed clock, one labour item and one customer, and hands
 * out short calls to sell, read the sheet and pay. The first test follows rates, credit notes,
 * settlement and removal of a person, the second the expenses that pay a commission without the
 * settle route. Amounts given to the helpers are in rupees and are turned into paise there.
 */
import { expect, test } from 'vitest'
import type { StaffRule, StaffSheet } from '#/desks/jobs/people/client'
import type { Bill } from '#server/core/bills/bills'
import { testShop } from '#server/demo/testShop'
import type { Saved } from '#server/frame/records'

const MONTH = '2026-12'

async function open() {
  const server = testShop('automobile', '2026-12-24T05:00:00Z')
  const { make, send, clock } = server
  const contactId = (await make('/contacts', { displayName: 'Kiran', stateCode: '24' })).id
  const labour = { name: 'Labour', sacCode: '998714', defaultGstRateBps: 1800 }
  const serviceItemId = (await make('/service-items', labour)).id
  const put = async <Data extends { id: string }>(path: string, body: object) =>
    (await send<Data>(`PUT ${path}`, body)).data
  // With null for doneBy the lines carry no tradeFields at all, so the bill names nobody.
  const sell = async (
    doneBy: string | null,
    lines: readonly [quantity: string, rupees: number][],
  ) => {
    const bill = await make('/invoices', {
      contactId,
      invoiceDate: new Date(clock.now).toISOString(),
      lines: lines.map(([quantity, rupees]) => ({
        serviceItemId,
        quantity,
        unitPricePaise: rupees * 100,
        ...(doneBy && { tradeFields: { doneBy } }),
      })),
    })
    // The bill is issued as well as made, and the issued one is returned, because the credit note
    // needs its line ids.
    return (await send<Saved<Bill>>(`POST /invoices/${bill.id}/issue`, {})).data
  }
  const sheet = async (month = MONTH) =>
    (await send<StaffSheet>(`GET /staff/commission?month=${month}`)).data
  const pay = (staffId: string, rupees: number) => {
    // Every payout falls a minute after what went before it, so no two share a moment.
    clock.now += 60_000
    return send('POST /staff/commission/settle', { staffId, amountPaise: rupees * 100 })
  }
  return { ...server, put, sell, sheet, pay }
}

test('a mechanic earns on his own lines less what came back, and is owed it after he has left', async () => {
  const { put, sell, sheet, pay, make, send, clock } = await open()
  const { id: ravi } = await put('/staff', { name: 'Ravi' })
  const { id: imran } = await put('/staff', { name: 'Imran' })
  const own = { staffId: ravi, mode: 'PERCENT', rateBps: 1200 }
  const rule = await put<StaffRule>('/staff/rates', own)
  expect(rule).toEqual({ id: rule.id, ...own })
  // A rule without staffId is for whoever has none of his own, here Imran.
  await put('/staff/rates', { mode: 'FLAT', flatPaise: 15_00 })

  // The name is typed with a leading space and in capitals, and must still count for Ravi.
  const bill = await sell(' RAVI', [
    ['1', 1500],
    ['1', 900],
  ])
  await sell('Imran', [['4', 200]])
  await sell('Somebody', [['1', 700]])
  await sell(null, [['1', 5000]])
  // The 472 rupees include 18% GST, so 400 come off the sales. Ravi keeps 1500 + 900 - 400 = 2000,
  // and 12% of that is 240.
  const back = { originalInvoiceLineId: bill.lines[0]?.id, quantity: '1', amountPaise: 472_00 }
  const note = await make('/credit-notes', {
    originalInvoiceId: bill.id,
    reason: 'Part of it was not done',
    lines: [back],
  })
  await make(`/credit-notes/${note.id}/issue`, {})

  // The flat 15 rupees count by quantity, not by line: Imran's one line of 4 gives 60. Somebody is
  // not on the staff, so his sales show but earn nothing, and the bill without a name does not
  // appear.
  expect(await sheet()).toMatchObject({
    items: [
      { name: 'Imran', lines: 1, salesPaise: 800_00, commissionPaise: 60_00, duePaise: 60_00 },
      { name: 'Ravi', staffId: ravi, lines: 2, salesPaise: 2000_00, commissionPaise: 240_00 },
      { name: 'Somebody', staffId: null, salesPaise: 700_00, commissionPaise: 0 },
    ],
    totalCommissionPaise: 300_00,
    unknownNames: ['Somebody'],
  })
  expect((await pay(ravi, 240.01)).error).toBe('Only ₹240.00 of commission is due to Ravi.')
  await pay(ravi, 140)

  clock.now += 60_000
  await send(`DELETE /staff/${ravi}`)
  await send(`DELETE /staff/rates/${rule.id}`)
  const raviNow = async () => (await sheet()).items.find(({ staffId }) => staffId === ravi)
  // Neither the person nor his rule exists now, yet 240 - 140 = 100 rupees stay due.
  expect(await raviNow()).toMatchObject({ duePaise: 100_00 })
  // Adding the same name again, whatever its case and spaces, brings back the old id and with it
  // the old debt.
  expect((await put('/staff', { name: 'ravi ' })).id).toBe(ravi)
  expect(await raviNow()).toMatchObject({ duePaise: 100_00 })
  expect((await sheet('2026-11')).items).toEqual([])
  expect((await send('GET /staff/commission?month=2026-13')).status).toBe(400)
  expect((await pay(imran, 60)).error).toBeUndefined()
})

test('a commission that is typed as an expense is paid, and due again once that is cancelled', async () => {
  const { put, sell, sheet, send } = await open()
  const { id: staffId } = await put('/staff', { name: 'Imran' })
  await put('/staff/rates', { staffId, mode: 'PERCENT', rateBps: 800 })
  await sell('Imran', [['1', 26_500]])
  // The vendor's name is what ties an expense to a person, so the default is written unlike the
  // name on the staff.
  const spend = (rupees: number, category: string, vendorName = 'imran ', paysDebt = true) =>
    send('POST /finance/expenses', {
      taxablePaise: rupees * 100,
      gstRateBps: 0,
      expenseDate: `${MONTH}-24`,
      paymentSource: 'CASH',
      category,
      vendorName,
      paysDebt,
    })
  const due = async () => (await sheet()).totalDuePaise / 100
  await spend(300, 'Tea', 'imran', false)
  await spend(900, 'Commission', 'Somebody')
  // Of 26,500 rupees 8% is 2120. Neither the expense that pays no debt nor the one to Somebody has
  // lowered it.
  expect(await due()).toBe(2120)
  // The first sum pays exactly what is due, the second 380 rupees more, and the due stops at 0
  // both times.
  for (const rupees of [2120, 2500]) {
    await spend(rupees, 'Salaries')
    expect(await due()).toBe(0)
    await spend(50, 'Commission')
    expect(await due()).toBe(0)
    const { data } = await send<{ items: { id: string; totalPaise: number }[] }>(
      'GET /finance/expenses',
    )
    // With GST at 0 the total equals the sum typed, and no other expense here has the same total.
    const paid = data.items.find(({ totalPaise }) => totalPaise === rupees * 100)
    await send(`POST /finance/expenses/${paid?.id}/void`, { reason: 'Wrong' })
    // The 50 rupees typed while nothing was due are not cancelled, yet the whole 2120 is due
    // again, so they did not count towards it.
    expect(await due()).toBe(2120)
  }
})
