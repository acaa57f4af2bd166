/*
 * Checks on which day a bill falls due, running each case through the routes of a test shop whose
 * clock the tests set. Contacts, products and bills are made and changed by requests, and the
 * outcome is then read back from the list of open bills, the printed paper, the dues in all or the
 * reminders that went out. The day may come from the customer's terms, from a day that was typed,
 * from the day the goods are ready or from instalments, and the cases set these against each
 * other.
 */
import { expect, onTestFinished, test } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import { testShop } from '../../demo/testShop'
import { setOutbox } from '../alerts/outbox'
import { openBills } from '../figures/dues'
import { owedInAll } from '../figures/owedInAll'
import { paperOf } from '../papers/paperOf'
import { bills } from './bills'

test('a bill is due by the terms of its customer, whatever it was made of', async () => {
  const { make, send, join, shop, clock } = testShop('kirana', '2027-01-02T06:30:00Z')
  const party = { displayName: 'Asha', stateCode: '24', paymentTermsDays: 20 }
  const { id: contactId } = await make('/contacts', party)
  const item = { name: 'Tea', hsnCode: '0902', defaultGstRateBps: 0, sellingPricePaise: 100_00 }
  const { id: productId } = await make('/products', item)
  const goods = { contactId, lines: [{ productId, quantity: '1' }] }
  const order = await make('/sales-orders', goods)
  const challan = await make('/delivery-challans', { ...goods, reason: 'SUPPLY_ON_APPROVAL' })
  await make(`/delivery-challans/${challan.id}/dispatch`, {})
  const billOf = async (path: string) =>
    (await send<{ invoiceId: string }>(`POST ${path}/convert-to-invoice`, {})).data.invoiceId
  // The drafts wait until the fifth.
  const made = [
    await billOf(`/sales-orders/${order.id}`),
    await billOf(`/delivery-challans/${challan.id}`),
  ]
  clock.now = Date.parse('2027-01-05T20:00:00+05:30')
  const later = join(shop).send
  const invoiceDate = new Date(clock.now).toISOString()
  const write = (more: object) =>
    later<{ id: string }>('POST /invoices', { ...goods, invoiceDate, ...more })
  const typed = (await write({})).data
  const atOnce = (await write({ dueDate: invoiceDate })).data
  // Issuing dates the waiting drafts anew, and the due day has to follow. It can, because
  // createDraft stores the input without the day that it reckoned, so issueBill finds none and
  // reckons from the new date.
  for (const id of [...made, typed.id, atOnce.id]) await later(`POST /invoices/${id}/issue`, {})
  // What is agreed later counts for later bills.
  await later(`PATCH /contacts/${contactId}`, { paymentTermsDays: 5 })

  const paperSays = (id: string) =>
    paperOf(shop, bills(shop).get(id)).tradePairs.filter(([label]) => label === 'Due date')
  const due = new Map(openBills(shop).map(({ id, dueDay }) => [id, dueDay]))
  // Twenty days from 5 January is the 25th. Counted from 2 January, when the first two drafts were
  // made, it would be the 22nd.
  for (const id of [...made, typed.id]) {
    expect([due.get(id), paperSays(id)]).toEqual(['2027-01-25', [['Due date', '25-01-2027']]])
  }
  // The typed day wins over the twenty days of the terms. As it is the bill's own day, the paper
  // has no row for it.
  expect([due.get(atOnce.id), paperSays(atOnce.id)]).toEqual([indiaDay(clock.now), []])
})

test('a bill that was written for somebody else is due by the terms of its own customer', async () => {
  const { make, send, shop } = testShop('kirana', '2027-01-02T06:30:00Z')
  const person = async (paymentTermsDays: number | null) =>
    (await make('/contacts', { displayName: 'Asha', stateCode: '24', paymentTermsDays })).id
  const [atOnce, week, month] = [await person(null), await person(7), await person(30)]
  const item = { name: 'Tea', hsnCode: '0902', defaultGstRateBps: 0, sellingPricePaise: 100_00 }
  const lines = [{ productId: (await make('/products', item)).id, quantity: '1' }]
  // Issues a bill for one customer, then moves it to another. The lookup asks for the open bills
  // of the new customer, so a bill that did not move gives undefined and not a day.
  const dueAfterMove = async (from: string, to: string, dueDate?: string) => {
    const { id } = await make('/invoices', { contactId: from, lines, dueDate })
    await make(`/invoices/${id}/issue`, {})
    await send(`PATCH /invoices/${id}`, { contactId: to }, { 'X-Edit-Reason': 'x' })
    return openBills(shop, to).find((bill) => bill.id === id)?.dueDay
  }
  expect(await dueAfterMove(atOnce, week)).toBe('2027-01-09')
  // The 30 days gave 1 February. That equals what dueOf reckons for the bill before the change, so
  // it is taken as the old customer's day and dropped, and 7 days from 2 January give the 9th.
  expect(await dueAfterMove(month, week)).toBe('2027-01-09')
  // Here the old day is dropped and nothing replaces it, since the new customer has no terms: the
  // bill is due on its own day.
  expect(await dueAfterMove(month, atOnce)).toBe('2027-01-02')
  // 1 March is not what the 30 days would have given, so it counts as typed and outlives the move.
  expect(await dueAfterMove(month, week, '2027-03-01T06:30:00Z')).toBe('2027-03-01')
})

test('nobody pays the rest of their glasses before these are ready', async () => {
  const { make, send, shop } = testShop('retail', '2027-02-08T06:30:00Z')
  const person = async (paymentTermsDays: number | null) =>
    (await make('/contacts', { displayName: 'Noor', stateCode: '24', paymentTermsDays })).id
  const [noor, onCredit] = [await person(null), await person(15)]
  const frame = { name: 'Frame', hsnCode: '9003', defaultGstRateBps: 0, sellingPricePaise: 100_00 }
  const lines = [{ productId: (await make('/products', frame)).id, quantity: '1' }]
  const ready = (readyOn: string | null) => ({ tradeFields: { readyOn } })
  const dueDay = (id: string) => openBills(shop).find((bill) => bill.id === id)?.dueDay

  const bill = async (contactId: string, dueDate?: string) => {
    const { id } = await make('/invoices', { contactId, lines, dueDate, ...ready('2027-02-12') })
    // Whoever opens the draft sends back the day that it has.
    const sent = { contactId, lines, dueDate: bills(shop).get(id).dueDate }
    // With a contact, a date and lines the change passes isWhole, so it replaces the stored input
    // and is not merged into it. The due day that it carries is then all that the draft knows of
    // one.
    const { invoiceDate } = bills(shop).get(id)
    await send(`PATCH /invoices/${id}`, { ...sent, invoiceDate, ...ready('2027-02-14') })
    await make(`/invoices/${id}/issue`, {})
    const days = [dueDay(id)]
    // The order matters, as each change builds on the one before: readiness moves, then the
    // customer, then readiness is taken away.
    for (const change of [ready('2027-02-25'), { contactId: onCredit }, ready(null)]) {
      await send(`PATCH /invoices/${id}`, change, { 'X-Edit-Reason': 'x' })
      days.push(dueDay(id))
    }
    return days.map((day) => day?.slice(5))
  }
  // The credit of 15 days from 8 February ends on the 23rd. Moving to that customer leaves the
  // 25th, the later of the two, and the 23rd shows only once no ready day is left.
  expect(await bill(noor)).toEqual(['02-14', '02-25', '02-25', '02-23'])
  // Ready on the 14th, the bill still waits for the 23rd, because the longer credit wins.
  expect(await bill(onCredit)).toEqual(['02-23', '02-25', '02-25', '02-23'])
  // The 10th lies before the glasses are ready, but somebody typed it, so no later change touches
  // it.
  expect(await bill(noor, '2027-02-10T06:30:00Z')).toEqual(['02-10', '02-10', '02-10', '02-10'])
})

test('of a bill in instalments only those that are due are asked for, each by itself', async () => {
  const { make, join, shop, clock } = testShop('kirana', '2027-01-02T06:30:00Z')
  const send = <Data>(route: string, body?: object) => join(shop).send<Data>(route, body)
  const party = { displayName: 'Asha', email: 'asha@example.com', paymentTermsDays: 7 }
  const { id: contactId } = await make('/contacts', party)
  const item = { name: 'Fridge', hsnCode: '8418', defaultGstRateBps: 0, sellingPricePaise: 9000_00 }
  const { id: productId } = await make('/products', item)
  const lines = [{ productId, quantity: '1' }]
  const { id } = await make('/invoices', { contactId, lines, tradeFields: { instalments: '3' } })
  await send(`POST /invoices/${id}/issue`, {})
  await send('PUT /notification-preferences', {
    ownerAlertsEnabled: true,
    staffAlertsEnabled: true,
    digestCadence: 'off',
    channels: [],
    receivableRemindersEnabled: true,
    customerReminderConsentRequired: false,
    quietHoursStart: null,
    quietHoursEnd: null,
  })
  const templateBody = '{{amountDue}} was due on {{dueDate}}'
  const rule = { isEnabled: true, offsetKind: 'AFTER_DUE', offsetDays: 3, channel: 'email' }
  await send('PUT /payment-reminders/rules', { rules: [{ ...rule, templateBody }] })
  const sent: string[] = []
  setOutbox((_to, text) => sent.push(text))
  // The outbox is shared beyond this test, so it must stop writing into this array when the test
  // ends, even if it fails.
  onTestFinished(() => setOutbox(() => {}))
  // The last text is whatever went out latest, on this day or an earlier one. A day without a
  // reminder therefore repeats the old text.
  const on = async (day: string) => {
    clock.now = Date.parse(`${day}T12:00:00+05:30`)
    await send('POST /payment-reminders/evaluate', {})
    await send('POST /payment-reminders/send-due', {})
    const [owed] = owedInAll(shop)
    return [owed?.owedPaise, owed?.overduePaise, sent.at(-1)]
  }
  // The week that the customer has for other bills is over.
  expect(await on('2027-01-20')).toEqual([9000_00, 0, undefined])
  // A third of ₹9,000 fell due on 2 February, and three days later the rule asks for that part
  // alone.
  expect(await on('2027-02-05')).toEqual([9000_00, 3000_00, '₹3,000.00 was due on 02/02/2027'])
  const { data: paid } = await send<{ id: string }>('POST /payments', {
    source: 'UPI',
    amountPaise: 3000_00,
    contactId,
  })
  const allocations = [{ invoiceId: id, amountPaise: 3000_00 }]
  await send(`POST /payments/${paid.id}/allocate`, { allocations })
  // The payment covers the first instalment, so nothing is overdue until 2 March. The text is left
  // out here because it would still be that of the 5th.
  expect((await on('2027-02-06')).slice(0, 2)).toEqual([6000_00, 0])
  expect(await on('2027-03-05')).toEqual([6000_00, 3000_00, '₹3,000.00 was due on 02/03/2027'])
  // Four days were evaluated and two texts went out, so neither instalment was asked for twice.
  expect(sent).toHaveLength(2)
})
