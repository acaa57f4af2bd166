/*
 * Drives the daily report through its HTTP routes and the minute-by-minute clockwork, with a fake
 * clock and an outbox that keeps messages in memory. The first test fixes who gets the report,
 * when it goes out and what figures it holds across three mornings, so its steps build on each
 * other and cannot be reordered. The second test compares the samples one member gets under two
 * record scopes.
 */
import { expect, test } from 'vitest'
import type { DailyReport } from '#/books/reports/client'
import { setOutbox } from '#server/core/alerts/outbox'
import { bills } from '#server/core/bills/bills'
import { creditBill } from '#server/demo/testCredit'
import { testShop } from '#server/demo/testShop'
import { chooseAccess } from '#server/frame/access'
import { runClockwork } from '#server/frame/clockwork'
import { AREAS } from '../../table'

test('the report goes out once each morning, to those who were chosen and still want it', async () => {
  const { shop, owner, join, database, clock, make } = testShop('kirana', '2026-12-22T06:00:00Z')
  const [cashier, manager] = [join(shop, 'staff'), join(shop, 'admin')]
  for (const { id } of [owner, cashier, manager]) {
    database.run('UPDATE users SET email = :email WHERE id = :id', { id, email: `${id}@x.in` })
  }
  const sent: string[] = []
  let last = ''
  setOutbox((to, text) => {
    last = text
    sent.push(`${to} ${text}`)
  })
  // Takes a wall-clock time in India, runs the clockwork once and returns the ids of those written
  // to. The addresses were set to the user id before the @, so splitting there gives the id back.
  // Emptying sent makes each call report its own messages alone.
  const at = (time: string) => {
    clock.now = Date.parse(`${time}+05:30`)
    runClockwork(database, AREAS)
    return sent.splice(0).map((line) => line.split('@')[0])
  }

  const chosen = { enabled: true, recipientUserIds: [owner.id, cashier.id] }
  expect((await manager.send('PUT /insights/daily-report', chosen)).status).toBe(403)
  await owner.send('PUT /insights/daily-report', chosen)
  // Switched on at 11:30 in India, after that day's sending time, so nothing goes out before the
  // next morning.
  expect(at('2026-12-22T12:00')).toEqual([])

  const product = { name: 'Bucket', hsnCode: '3924', sellingPricePaise: 100_00 }
  const productId = (await make('/products', { ...product, defaultGstRateBps: 0 })).id
  const contactId = (await make('/contacts', { displayName: 'Asha' })).id
  const lines = [{ productId, quantity: '2' }]
  const bill = await make('/invoices', { contactId, invoiceDate: '2026-12-22T06:00:00Z', lines })
  await owner.send(`POST /invoices/${bill.id}/issue`, {})

  expect(at('2026-12-23T07:59')).toEqual([])
  // Done by hand instead of through at(), because the texts are needed here and not just the ids.
  clock.now = Date.parse('2026-12-23T08:00+05:30')
  runClockwork(database, AREAS)
  expect(sent).toHaveLength(2)
  expect(sent[0]).toContain(
    'Sales ₹200.00 on 1 bill | Money collected ₹0.00 | Customers owe ₹200.00',
  )
  // The splice also empties the outbox, or the next at() would count these two messages again.
  expect(sent.splice(0)[0]).toContain('Top items: Bucket ₹200.00')
  expect(at('2026-12-23T08:01')).toEqual([])

  await creditBill(join(shop).send, bills(shop).get(bill.id), 0.5)
  // Their sessions have ended over night.
  await join(shop, 'staff').send('PUT /insights/daily-report/me', { receive: false })
  // The server was off at 8.
  expect(at('2026-12-24T11:30')).toEqual([owner.id])
  // A day with half of the ₹200.00 bill returned and no new bill has sales below zero: 0 - 100 =
  // -₹100.00.
  expect(last).toContain('Sales -₹100.00 on 0 bills | Returns taken off ₹100.00 | Money')
  // Read after the sending on the 24th, yet lastSentOn is the 23rd, the day that report was about.
  expect((await join(shop).send<DailyReport>('GET /insights/daily-report')).data).toMatchObject({
    enabled: true,
    canEdit: true,
    lastSentOn: '2026-12-23',
    members: [{ chosen: false }, { userId: owner.id, chosen: true }, { optedOut: true }],
  })
  expect((await join(shop, 'staff').send('POST /insights/daily-report/sample', {})).status).toBe(
    403,
  )
})

test('who sees only their own records has a sample of their own sales', async () => {
  const { shop, make, join, database } = testShop()
  const contact = await make('/contacts', { displayName: 'Asha' })
  const bucket = {
    name: 'Bucket',
    hsnCode: '3924',
    defaultGstRateBps: 0,
    sellingPricePaise: 100_00,
  }
  const lines = [{ productId: (await make('/products', bucket)).id, quantity: '1' }]
  const bill = { contactId: contact.id, invoiceDate: '2026-12-21T06:00:00Z', lines }
  const { id } = await make('/invoices', bill)
  await make(`/invoices/${id}/issue`, {})
  const texts: string[] = []
  setOutbox((_, text) => texts.push(text))
  for (const scope of ['ALL', 'OWN'] as const) {
    const meena = join(shop, 'admin', 'meena')
    database.run(`UPDATE users SET email = 'meena@example.in' WHERE id = :id`, { id: meena.id })
    // The bill was made by the owner, so the same member counts 1 bill under ALL and 0 under OWN.
    chooseAccess(shop, meena.id, { recordScope: scope })
    expect((await meena.send('POST /insights/daily-report/sample', {})).status).toBe(200)
  }
  expect(texts.map((text) => /on (\d) bill/.exec(text)?.[1])).toEqual(['1', '0'])
})
