/*
 * Drives service reminders and vehicle history by requests against a test shop whose clock stands
 * on 14 November 2026. openGarage makes one customer and one item; its visit drafts and issues a
 * bill for a vehicle, and its due reads the reminder list. Each test builds up visits in order, so
 * an expectation rests on the bills and marks sent before it.
 */
import { expect, test } from 'vitest'
import type { ServiceDueReply, VehicleHistory } from '#/desks/vehicles/garage/client'
import { type Bill, bills } from '#server/core/bills/bills'
import { creditBill } from '#server/demo/testCredit'
import { testShop } from '#server/demo/testShop'
import { chooseAccess } from '#server/frame/access'
import type { Saved } from '#server/frame/records'

async function openGarage() {
  const server = testShop('automobile', '2026-11-14T06:00:00Z')
  const { make, send } = server
  const buyer = await make('/contacts', { displayName: 'Asha', phone: '9825012345' })
  const oil = await make('/products', {
    name: 'Engine oil',
    hsnCode: '2710',
    defaultGstRateBps: 1800,
    sellingPricePaise: 450_00,
    negativeStockPolicy: 'ALLOW',
  })
  // The fields are spread last, so a test can set a reading or the next service, or replace the
  // make. What comes back is the id of the issued bill, the one a mark has to name.
  const visit = async (day: string, vehicleRegNo: string, fields: object) => {
    const bill = await make('/invoices', {
      contactId: buyer.id,
      invoiceDate: `${day}T06:00:00Z`,
      tradeFields: { vehicleRegNo, vehicleMake: 'Maruti', ...fields },
      lines: [{ productId: oil.id, quantity: '1' }],
    })
    return (await make(`/invoices/${bill.id}/issue`, {})).id
  }
  const due = async (days: number) =>
    (await send<ServiceDueReply>(`GET /auto/service-due?days=${days}`)).data.items
  return { ...server, buyer, visit, due }
}

test('a vehicle is due by its day or by its km, until it comes again', async () => {
  const { buyer, visit, due, send } = await openGarage()
  const byDay = await visit('2026-08-10', 'GJ-23 ab 4521', { nextServiceDate: '2026-11-10' })
  await visit('2026-05-01', 'GJ07X1', { kmReading: '10000' })
  await visit('2026-08-09', 'GJ07X1', { kmReading: '14000', nextServiceKm: '18000' })
  await visit('2026-08-10', 'GJ01Z9', { nextServiceDate: '2027-01-10' })

  // 40 km a day for 100 days: the next 4,000 take as many.
  expect(await due(7)).toMatchObject([
    { regNo: 'GJ23AB4521', dueBy: 'date', overdue: true, mark: null, customerPhone: '9825012345' },
    { regNo: 'GJ07X1', dueBy: 'km', dueOn: '2026-11-17', kmEstimated: true, kmLeft: 4000 },
  ])
  // GJ07X1 is due on the 17th, three days ahead: inside 7 days but outside 0. GJ01Z9, due in
  // January, is in neither list.
  expect(await due(0)).toHaveLength(1)
  // Whoever has another number by now is called there.
  await send(`PATCH /contacts/${buyer.id}`, { phone: '9898011111' })
  expect(await due(0)).toMatchObject([{ customerName: 'Asha', customerPhone: '9898011111' }])

  const mark = { regNo: 'GJ23AB4521', invoiceId: byDay, status: 'REMINDED' }
  await send('PUT /auto/service-due/mark', mark)
  // Sent twice on purpose: the second request changes the same mark and counts on to 2 instead of
  // adding another.
  await send('PUT /auto/service-due/mark', mark)
  expect((await due(0))[0]?.mark).toMatchObject({ status: 'REMINDED', remindCount: 2 })
  await send('PUT /auto/service-due/mark', { ...mark, status: 'CLEARED' })
  expect((await due(0))[0]?.mark).toBeNull()

  // This visit names no next service, and still ends the reminder that the bill of August had set.
  await visit('2026-11-12', 'GJ23AB4521', { kmReading: '30000' })
  expect(await due(0)).toEqual([])
  // Of two bills on one day the later one tells when to come again.
  await visit('2026-11-13', 'GJ05K77', { nextServiceDate: '2026-11-14' })
  await visit('2026-11-13', 'GJ05K77', { nextServiceDate: '2027-05-14' })
  // Nobody is called for a bill that was written for the wrong number.
  const wrong = await visit('2026-11-13', 'GJ05K78', { nextServiceDate: '2026-11-14' })
  await creditBill(send, (await send<Saved<Bill>>(`GET /invoices/${wrong}`)).data)
  expect((await due(7)).map(({ regNo }) => regNo)).toEqual(['GJ07X1'])
  // Small letters and a dash still find the vehicle. The newest bill comes first, with its reading
  // as a number.
  const history = (await send<VehicleHistory>('GET /auto/vehicle-history?regNo=gj23-ab4521')).data
  expect(history).toMatchObject({
    make: 'Maruti',
    bills: [{ kmReading: 30_000 }, { nextServiceDate: '2026-11-10', lines: [{ quantity: '1' }] }],
  })
})

test('who sees only their own calls nobody whom a colleague has served since', async () => {
  const { visit, due, shop, join, make, buyer } = await openGarage()
  const man = join(shop, 'staff')
  chooseAccess(shop, man.id, { recordScope: 'OWN' })
  const next = { nextServiceDate: '2026-11-10' }
  const ids = [
    await visit('2026-08-10', 'GJ01A1', next),
    await visit('2026-08-10', 'GJ01A2', next),
    await visit('2026-08-10', 'GJ01A3', next),
  ]
  // The first three bills become his; GJ01B1 stays with the owner and must not show in his list.
  for (const id of ids) bills(shop).change(id, { salespersonUserId: man.id })
  await visit('2026-08-10', 'GJ01B1', next)
  const his = async () =>
    (await man.send<ServiceDueReply>('GET /auto/service-due?days=0')).data.items.map(
      ({ regNo }) => regNo,
    )
  expect(await his()).toEqual(['GJ01A1', 'GJ01A2', 'GJ01A3'])
  // Neither this bill nor the job below is his, yet both take their vehicle off his list, so he
  // does not call someone who has just been in.
  await visit('2026-11-12', 'GJ01A1', {})
  const job = { contactId: buyer.id, itemName: 'Swift', problem: 'Service', serialNo: 'GJ01A2' }
  await make('/job-orders', job)
  expect(await his()).toEqual(['GJ01A3'])
  expect((await due(0)).map(({ regNo }) => regNo)).toEqual(['GJ01A3', 'GJ01B1'])
})
