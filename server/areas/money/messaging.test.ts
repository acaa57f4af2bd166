/*
 * Tests what a shop sends to its customers and its own people: bills, receipts, alerts, reminders,
 * quotations and credit notes. Each test builds a shop through connectedShop(), which catches
 * outgoing messages in a list, moves India's time by hand and runs the clockwork when told to. Two
 * ways lead to a message: a change in the shop followed by tick(), and the reminder rules, where
 * evaluate queues and send-due sends. Most checks are on the exact texts, since one message too
 * many is as wrong as one that is missing. Amounts are easy to follow, because the oil that sell()
 * puts on a bill costs ₹100 without GST.
 */
import { expect, onTestFinished, test } from 'vitest'
import type {
  MessageTemplate,
  MessagingSettings,
  OutboxItem,
  RemindAllPreview,
} from '#/money/messaging/client'
import type { DueReminderPage, NotificationPreferences } from '#/money/reminders/client'
import type { Bill } from '../../core/bills/bills'
import { connectSender } from '../../core/messages/senders'
import { setOutbox } from '../../core/alerts/outbox'
import { setOff } from '../../core/expenses/setOff'
import { correctRate } from '../../core/notes/correctRate'
import type { Receipt } from '../../core/papers/receipts'
import { contacts } from '../../core/parties/parties'
import { payments } from '../../core/payments/payments'
import { testShop } from '../../demo/testShop'
import { runClockwork } from '../../frame/clockwork'
import { languageOf } from '#/i18n/languageOf'
import { AREAS } from '../table'

/**
 * The base that prefer() builds on: customer reminders on, no consent needed, no quiet hours, and
 * no digest. A test names just what differs.
 */
const ALERTS: NotificationPreferences = {
  ownerAlertsEnabled: true,
  staffAlertsEnabled: false,
  digestCadence: 'off',
  channels: ['in_app'],
  receivableRemindersEnabled: true,
  customerReminderConsentRequired: false,
  quietHoursStart: null,
  quietHoursEnd: null,
}
/**
 * Asks three days after the due day. Its text mixes both spellings of a placeholder, double braces
 * and {shop}, and both have to be filled.
 */
const RULE = {
  isEnabled: true,
  offsetKind: 'AFTER_DUE',
  offsetDays: 3,
  channel: 'whatsapp',
  templateBody: 'Namaste {{customerName}}, {{amountDue}} on {{invoiceNumber}}. {shop}',
}

/** A shop with its senders connected, what it sends, and a clock that is set by India's time. */
function connectedShop() {
  // 06:00 UTC is 11:30 in India, in the middle of a working day.
  const shop = testShop('kirana', '2026-11-14T06:00:00Z')
  connectSender(shop.shop, 'whatsapp_cloud')
  const sent: string[] = []
  // The outbox is shared by the whole process, so it is put back when the test ends; otherwise a
  // later test would write into this list.
  setOutbox((to, text) => sent.push(`${to} ${text}`))
  onTestFinished(() => setOutbox(() => {}))
  // A night is longer than a token lasts.
  const send: typeof shop.send = (...request) => shop.join(shop.shop).send(...request)
  const make = async (path: string, body: object) =>
    (await send<{ id: string }>(`POST ${path}`, body)).data
  // A promise that is awaited in sell(), so the product is made once, however many bills a test
  // writes. Its price makes a quantity of 9 a bill of ₹900.
  const productId = make('/products', {
    name: 'Oil',
    hsnCode: '1507',
    sellingPricePaise: 100_00,
    defaultGstRateBps: 0,
  }).then(({ id }) => id)
  return {
    ...shop,
    send,
    sent,
    // Takes a day and time without seconds or zone and reads them as India's.
    at: (time: string) => {
      shop.clock.now = Date.parse(`${time}:00+05:30`)
    },
    tick: () => runClockwork(shop.database, AREAS),
    // Leaving the phone out gives the usual number, while null means that there is none. An e-mail
    // address is made up in either case.
    customer: async (displayName: string, phone: string | null = '98250 10011') =>
      (await make('/contacts', { displayName, phone, email: `${displayName}@example.com` })).id,
    sell: async (contactId: string, quantity: string, day: string, more: object = {}) => {
      const lines = [{ productId: await productId, quantity }]
      // 06:00 UTC falls on the same day in India, so the day that is named is the day of the bill.
      const invoiceDate = `${day}T06:00:00.000Z`
      const { id } = await make('/invoices', { contactId, invoiceDate, lines, ...more })
      await send(`POST /invoices/${id}/issue`, {})
      return id
    },
    // Puts the whole payment on one bill. The payment is made without a contact.
    pay: async (invoiceId: string, rupees: number) => {
      const { id } = await make('/payments', { source: 'UPI', amountPaise: rupees * 100 })
      const allocations = [{ invoiceId, amountPaise: rupees * 100 }]
      await send(`POST /payments/${id}/allocate`, { allocations })
      return id
    },
    // Sends the full set each time, so what an earlier call changed goes back to its value in
    // ALERTS unless it is named again.
    prefer: (changes: Partial<NotificationPreferences>) =>
      send('PUT /notification-preferences', { ...ALERTS, ...changes }),
    run: async (what: 'evaluate' | 'send-due') =>
      (await send(`POST /payment-reminders/${what}`, {})).data,
    log: async () => (await send<{ items: OutboxItem[] }>('GET /messaging/outbox')).data.items,
  }
}

test('whoever scans the payment code at the till is told of no credit, and of no bill that was given up', async () => {
  const { send, customer, sent, clock, tick, pay } = connectedShop()
  await send('PUT /messaging/settings', {
    transactionAlerts: true,
    autoSend: { invoice: ['whatsapp'], alerts: ['whatsapp'] },
  })
  const asha = await customer('Asha')
  const { data: oil } = await send<{ id: string }>('POST /products', {
    name: 'Ghee',
    hsnCode: '0405',
    sellingPricePaise: 100_00,
    defaultGstRateBps: 0,
  })
  // Shows a code at the till: the bill is issued with untilPaid, then three minutes pass and the
  // clockwork runs. That is long enough for an ordinary bill to be sent.
  const showCode = async () => {
    const lines = [{ productId: oil.id, quantity: '1' }]
    const invoiceDate = new Date(clock.now).toISOString()
    const draft = { contactId: asha, invoiceDate, lines }
    const { data } = await send<{ id: string }>('POST /invoices', draft)
    await send(`POST /invoices/${data.id}/issue`, { untilPaid: true })
    clock.now += 3 * 60_000
    tick()
    return data.id
  }
  const givenUp = await showCode()
  const paid = await showCode()
  // Two bills were issued and WhatsApp is on for both kinds, yet nothing goes out while a code
  // waits for its money.
  expect(sent).toEqual([])
  await send(`POST /invoices/${givenUp}/withdraw`, {})
  await pay(paid, 100)
  // The third code moves the clock on for the second bill, whose money has come, and itself waits
  // as the others did.
  await showCode()
  // Apart from the thanks for the money, one message is left: that of bill 0002. Bill 0001 was
  // withdrawn and is told of to nobody.
  expect(sent.filter((text) => !text.includes('received'))).toEqual([
    expect.stringMatching(/Your bill \S+0002 is ₹100/),
  ])
  // Put on the customer's account in the end.
  clock.now += 30 * 60_000
  // Nobody paid the third within its 33 minutes, so now it counts as sold on credit and the
  // customer is told.
  tick()
  expect(sent.at(-1)).toMatch(/0003.*on credit/)
})

test('a quiet night: two windows hold a reminder back, and what was paid meanwhile is not asked for', async () => {
  const { app, send, sell, pay, customer, at, run, prefer, sent } = connectedShop()
  // The messaging settings and the notification preferences each have a window of their own: 21:00
  // to 07:00 and 22:00 to 08:30. A reminder has to be outside both.
  await send('PUT /messaging/settings', { quietStart: '21:00', quietEnd: '07:00' })
  await prefer({ quietHoursStart: '22:00', quietHoursEnd: '08:30' })
  await send('PUT /payment-reminders/rules', { rules: [RULE] })
  const [asha, kiran] = [await customer('Asha'), await customer('Kiran')]
  const lata = await customer('Lata')
  await sell(asha, '9', '2026-11-01')
  const paidAtNight = await sell(kiran, '2', '2026-11-02')
  await sell(lata, '3', '2026-11-03')
  const { data } = await send<{ url: string }>(
    `GET /notification-consents/contacts/${lata}/opt-out-link/whatsapp`,
  )
  const page = new URL(data.url).pathname

  // At half past nine the first window has begun and the second has not. Queuing goes on all the
  // same, as the quiet hours hold back the sending.
  at('2026-11-14T21:30')
  expect(await run('evaluate')).toMatchObject({ queued: 3, skipped: 0 })
  // A chat application has looked at the link, which says nothing for the customer.
  await app.request(page)
  // A second look at the same bills adds nothing to the queue.
  expect(await run('evaluate')).toMatchObject({ queued: 0, skipped: 0 })
  // Pressing the button is what opts Lata out. Her reminder is in the queue already, so it is at
  // sending that she must be left out.
  await app.request(page, { method: 'POST' })
  at('2026-11-14T21:35')
  expect(await run('send-due')).toMatchObject({ notSent: { quiet_hours: 2, opted_out: 1 } })
  // The first window is over, the second runs until 08:30, and the two that are left go on
  // waiting.
  at('2026-11-15T07:30')
  expect(await run('send-due')).toMatchObject({ sent: 0, notSent: { quiet_hours: 2 } })
  expect(sent).toEqual([])
  at('2026-11-15T08:32')
  // Kiran pays his ₹200 in the minutes between the end of the night and the sending.
  await pay(paidAtNight, 200)
  at('2026-11-15T08:35')
  // Kiran's and Lata's are no longer even looked at. Asha's is the one checked and the one sent,
  // for 9 × ₹100.
  expect(await run('send-due')).toEqual({ checked: 1, sent: 1, notSent: {} })
  expect(sent).toEqual([
    expect.stringMatching(/^\+919825010011 Namaste Asha, ₹900\.00 on \S+\. \w/),
  ])
})

test('a rule takes a bill once, and a customer is asked once a day', async () => {
  const { send, sell, customer, at, run, prefer, sent } = connectedShop()
  const rules = [RULE, { ...RULE, offsetDays: 7 }]
  await send('PUT /payment-reminders/rules', { rules })
  // Rules alone are not enough: until the preferences switch reminders on, evaluate says that it
  // is disabled.
  expect(await run('evaluate')).toMatchObject({ disabled: true, queued: 0 })
  await prefer({ customerReminderConsentRequired: true })
  const asha = await customer('Asha')
  await sell(asha, '1', '2026-11-01')
  await sell(asha, '2', '2026-11-10')
  // Her finance company is to pay this one.
  await sell(asha, '3', '2026-11-01', { tradeFields: { emiFinancer: 'Lender' } })
  // On the 14th her bills are 13 and 4 days old, so both fall under a rule, and both lack the
  // consent. The one of the finance company is not even counted as skipped.
  expect(await run('evaluate')).toMatchObject({ skipped: 2, reasons: { no_consent_record: 2 } })
  await send(`PUT /notification-consents/contacts/${asha}`, {
    channel: 'whatsapp',
    status: 'granted',
    source: 'shopkeeper_app',
    legalBasis: 'consent',
  })
  // The older bill is past both rules, and asked for by the later one alone.
  expect(await run('evaluate')).toMatchObject({ queued: 2, skipped: 0 })
  // Both are for one customer, so the second is held back for that day and stays in the queue.
  expect(await run('send-due')).toMatchObject({
    checked: 2,
    sent: 1,
    notSent: { rate_limited_for_contact_today: 1 },
  })
  at('2026-11-15T10:00')
  // The same rules saved again must not count as new ones, or both bills would be asked for a
  // second time.
  await send('PUT /payment-reminders/rules', { rules })
  expect(await run('evaluate')).toMatchObject({ queued: 0 })
  // This is the reminder that had to wait yesterday.
  expect(await run('send-due')).toMatchObject({ sent: 1 })
  at('2026-11-16T10:00')
  // On the 16th the newer bill is six days old: past the rule of three, which is used up, and
  // short of the one of seven.
  expect([await run('evaluate'), await run('send-due')]).toMatchObject([{ queued: 0 }, { sent: 0 }])
  expect(sent).toHaveLength(2)

  // Seven days past its own day, the newer bill is asked for again; stopped by hand, it stays stopped.
  at('2026-11-17T10:00')
  expect(await run('evaluate')).toMatchObject({ queued: 1 })
  // One waits and two are sent, which also tells that the reminders of both earlier days are kept
  // in the list.
  const { data } = await send<DueReminderPage>('GET /payment-reminders/due?status=QUEUED')
  expect(data).toMatchObject({ counts: { QUEUED: 1, SENT: 2 }, meta: { page: 1, totalPages: 1 } })
  await send(`POST /payment-reminders/due/${data.items[0]?.id}/cancel`, {})
  // Evaluating once more does not bring the cancelled one back.
  expect([await run('evaluate'), await run('send-due')]).toMatchObject([{ queued: 0 }, { sent: 0 }])
})

test('sends by itself what the shop has switched on, and the log says why something was skipped', async () => {
  const { send, sell, pay, customer, clock, tick, log, sent } = connectedShop()
  // Receipts are to go by SMS, which this shop has not connected. That is allowed, and has to show
  // in the log as the reason why nothing went.
  await send('PUT /messaging/settings', {
    autoSend: { invoice: ['email', 'whatsapp'], alerts: ['whatsapp'], receipt: ['sms'] },
    transactionAlerts: true,
  })
  const { data: settings } = await send<MessagingSettings>('GET /messaging/settings')
  expect(settings).toMatchObject({
    canEdit: true,
    activeWhatsApp: 'whatsapp_cloud',
    channels: { whatsapp: true, sms: false, email: true },
  })
  // One customer can be reached by both ways, the other by e-mail alone.
  const [asha, nobody] = [await customer('Asha'), await customer('No phone', null)]
  const bill = await sell(asha, '1', '2026-11-14')
  await sell(nobody, '1', '2026-11-14')
  const paymentId = await pay(bill, 100)
  tick()
  // Run at once, the clockwork sends nothing: a bill gets a moment in which it can still be put
  // right.
  expect(sent).toEqual([])
  clock.now += 60_000
  tick()
  // The second run finds everything done and adds no message.
  tick()
  expect(sent).toEqual([
    expect.stringMatching(
      /^Asha@example\.com Namaste Asha,.*₹100\.00\.\nView \/ download: http:\/\/\S+$/,
    ),
    expect.stringMatching(/^\+919825010011 Namaste Asha/),
    expect.stringMatching(/^No phone@example\.com /),
  ])
  // Makes one line of each entry, with the reason where something was skipped and the status where
  // it was not.
  const told = (await log()).map(({ kind, channel, partyName, status, reason }) =>
    [partyName, kind, channel, reason ?? status].join(' '),
  )
  // Seven entries for three messages. Asha had paid before the clock moved, so her sale alert is
  // left out as paid_in_full, and without a phone both WhatsApp messages are skipped while the
  // e-mail still goes.
  expect(told.toSorted()).toEqual([
    'Asha invoice email SENT',
    'Asha invoice whatsapp SENT',
    'Asha receipt sms sms_not_connected',
    'Asha sale_alert whatsapp paid_in_full',
    'No phone invoice email SENT',
    'No phone invoice whatsapp no_phone_on_party',
    'No phone sale_alert whatsapp no_phone_on_party',
  ])
  // The customer holds it now.
  await send(`POST /payments/${paymentId}/cancel`, {})
  // Its payment was cancelled just before, so what refuses the cancelling now is that the bill was
  // sent.
  const cancelled = await send(`POST /invoices/${bill}/cancel`, { reason: 'Typed wrong' })
  expect(cancelled.details).toMatchObject({ code: 'CANCEL_AFTER_SENT' })
})

test('tells of a bill on credit what it still asks for, and thanks for all of it', async () => {
  const { send, sell, pay, customer, clock, tick, sent } = connectedShop()
  const autoSend = { invoice: ['whatsapp'], alerts: ['whatsapp'] }
  await send('PUT /messaging/settings', { autoSend, transactionAlerts: true })
  // 14.8 × ₹100 = ₹1,480, of which ₹500 are paid before anything is sent.
  await pay(await sell(await customer('Asha'), '14.8', '2026-11-14'), 500)
  clock.now += 60_000
  tick()
  // Picks the amounts out of each text. The pattern has to end on a digit, so that the full stop
  // of a sentence is not taken along.
  const sums = sent.map((text) => text.match(/₹[\d,.]*\d/g))
  // The first text has the whole sum of the bill, and the second names the ₹980 that are left,
  // 1,480 - 500, twice.
  expect(sums).toEqual([['₹1,480.00'], ['₹980.00', '₹980.00']])
})

test('names first who is longest overdue, without what a finance company owes for others', async () => {
  const { send, sell, customer, prefer } = connectedShop()
  const [asha, kiran] = [await customer('Asha'), await customer('Kiran')]
  await sell(asha, '2', '2026-11-05')
  // The oldest bill of all, but a lender is to pay it. Counted as Asha's it would put her first.
  await sell(asha, '3', '2026-10-01', { tradeFields: { emiFinancer: 'Lender' } })
  await sell(kiran, '1', '2026-11-01')
  await prefer({})
  const { data } = await send<RemindAllPreview>('GET /messaging/remind-all')
  // Kiran's bill is of the 1st and Asha's own of the 5th, so he is named before her.
  expect(data.parties.map(({ name }) => name)).toEqual(['Kiran', 'Asha'])
})

test('an old balance is asked for with the bills, and by itself', async () => {
  const { send, sell, customer, prefer } = connectedShop()
  const [harsha, nobody] = [await customer('Harsha'), await customer('Old only')]
  for (const [id, rupees] of [
    [harsha, 3200],
    [nobody, 700],
  ] as const) {
    // The balance from before the shop used these books has a day of its own, and is overdue from
    // it as a bill would be.
    const old = { openingBalancePaise: rupees * 100, openingBalanceDate: '2026-11-02' }
    await send(`PATCH /contacts/${id}`, old)
  }
  await sell(harsha, '8.5', '2026-11-05')
  await prefer({})
  const { data } = await send<RemindAllPreview>('GET /messaging/remind-all')
  const [first, second] = data.parties
  // 3,200 from before and 8.5 × 100 = 850 on the bill make ₹4,050. The old balance adds to the sum
  // but not to the count of bills.
  expect(first).toMatchObject({ overduePaise: 4050_00, oldPaise: 3200_00, invoiceCount: 1 })
  // One sentence covers both, and the day in it is the older one, that of the old balance.
  expect(first?.message).toMatch(
    /₹4,050.00 on bill \S+ and the old balance was due on 02\/11\/2026/,
  )
  // Whoever has an old balance and no bill at all is listed, too.
  expect(second).toMatchObject({ overduePaise: 700_00, invoiceCount: 0 })
  expect(second?.message).toContain('₹700.00 of the old balance was due on 02/11/2026')
})

test('who sells to the shop, too, reads on the user’s own WhatsApp what he is owed', async () => {
  const { send, sell, customer, prefer } = connectedShop()
  const [asha, kiran] = [await customer('Asha'), await customer('Kiran')]
  // His old balance is among what he has to pay, and lowers nothing of what he is owed.
  await send(`PATCH /contacts/${kiran}`, { openingBalancePaise: 900_00, messageLang: 'gu' })
  for (const id of [asha, kiran]) await sell(id, '2', '2026-11-05')
  const lines = [{ description: 'Nuts', quantity: '1', unitCostPaise: 640_00, gstRateBps: 0 }]
  const bought = { billDate: '2026-11-06', billNumber: 'K-1', vendorName: 'Kiran', lines }
  // The purchase makes the shop owe him ₹640, while his own debt is the ₹900 and a bill of ₹200.
  await send('POST /purchases/bills', { ...bought, contactId: kiran })
  await prefer({})
  const { data } = await send<RemindAllPreview>('GET /messaging/remind-all')
  // The words are in the `text` part of the link. A missing link makes an address that cannot be
  // parsed, so the test then fails here.
  const textOf = (link: string | null | undefined) => new URL(link ?? '').searchParams.get('text')
  const ends = (text: string | null) => text?.split('\n').at(-1)
  const links = new Map(data.parties.map(({ contactId, waLink }) => [contactId, textOf(waLink)]))
  // The last line says in Gujarati that the shop has ₹640 to give him: the full sum, with nothing
  // set against what he owes.
  expect(ends(links.get(kiran) ?? null)).toBe('અમારે તમને આપવાના છે: ₹640.00.')
  // Asha sells nothing to the shop, so her link has the message as it is, without a line added.
  expect(links.get(asha)).toBe(data.parties.find(({ contactId }) => contactId === asha)?.message)
  // The link asked for by itself has to end with the same line as the one in the list.
  const { data: own } = await send<{ waLink: string }>('POST /messaging/remind-all/link', {
    contactId: kiran,
  })
  expect(ends(textOf(own.waLink))).toBe('અમારે તમને આપવાના છે: ₹640.00.')
})

test('who pays a part is told what is left, without what a finance company owes', async () => {
  const { send, sell, customer, clock, tick, sent } = connectedShop()
  const asha = await customer('Asha')
  await sell(asha, '1', '2026-11-14')
  await sell(asha, '3', '2026-11-14', { tradeFields: { emiFinancer: 'Lender' } })
  // Switched on after both bills, so it is the payment alone that brings a message.
  await send('PUT /messaging/settings', {
    transactionAlerts: true,
    autoSend: { alerts: ['whatsapp'] },
  })
  // The money is not put on any bill, and lowers what she owes all the same.
  await send('POST /payments', { source: 'UPI', amountPaise: 40_00, contactId: asha })
  clock.now += 60_000
  tick()
  // Her own bill of ₹100 less ₹40 leaves ₹60. With the ₹300 of the lender it would read ₹360.
  expect(sent).toEqual([expect.stringContaining('You now owe ₹60.00')])
})

test('reminds all once a day, by the first way that reaches them', async () => {
  const { send, sell, customer, clock, tick, prefer, sent, log } = connectedShop()
  const [asha, nobody] = [await customer('Asha'), await customer('No phone', null)]
  // Two bills for Asha and one for the customer without a phone, ₹100 each.
  for (const id of [asha, asha, nobody]) await sell(id, '1', '2026-11-01')
  await sell(asha, '3', '2026-11-01', { tradeFields: { emiFinancer: 'Lender' } })
  const preview = async () => (await send<RemindAllPreview>('GET /messaging/remind-all')).data
  const remind = () =>
    send<{ queued: number }>('POST /messaging/remind-all', {
      contactIds: [asha, nobody],
      estimateIds: [],
      channels: ['whatsapp'],
    })
  // Asking by hand obeys the same switch as the rules.
  expect((await remind()).details).toMatchObject({ code: 'REMINDERS_OFF' })
  await prefer({})
  // Her two bills stand as one entry of ₹200, and the lender's ₹300 are in neither sum. The other
  // customer is not blocked, since an e-mail address is there.
  expect(await preview()).toMatchObject({
    totalOverduePaise: 300_00,
    parties: [
      { name: 'Asha', invoiceCount: 2, overduePaise: 200_00, remindedToday: false },
      { name: 'No phone', invoiceCount: 1, blockedReason: null },
    ],
  })
  // Both were asked for, but by WhatsApp alone, and just one of them has a phone.
  expect((await remind()).data).toEqual({ queued: 1 })
  // It is in the queue and not yet sent, and already counts for today.
  expect((await remind()).data).toEqual({ queued: 0 })
  clock.now += 60_000
  tick()
  // Nor does having been sent open the way for a second one on the same day.
  expect((await remind()).data).toEqual({ queued: 0 })
  expect((await preview()).parties).toMatchObject([
    { remindedToday: true },
    { remindedToday: false },
  ])
  expect(sent).toEqual([expect.stringContaining('₹200.00')])
  // However often the button was pressed, each of the two has one entry in the log.
  expect((await log()).map(({ reason }) => reason)).toEqual(['no_phone_on_party', null])
})

test('whoever was named no day is late after a month, and nobody writes to them of a day', async () => {
  const { send, sell, customer, prefer, at, run, sent, shop } = connectedShop()
  await prefer({})
  at('2027-03-04T12:00')
  const day = '2027-03-04'
  const [nilesh, govind] = [await customer('Nilesh'), await customer('Govind')]
  await sell(nilesh, '18', day)
  // Govind was named a day, the 9th, while Nilesh was named none.
  await sell(govind, '7', day, { dueDate: '2027-03-09T00:00:00+05:30' })
  const late = async (on: string) => {
    at(`${on}T12:00`)
    const { data } = await send<{ rows: { name: string }[] }>('GET /insights/overdue-customers')
    return data.rows.map(({ name }) => name)
  }
  // The days on both sides of each border: the 9th is still Govind's day and he is late from the
  // 10th, and Nilesh is late from the 4th of April, a month after his bill.
  const days = ['2027-03-09', '2027-03-10', '2027-04-03', '2027-04-04']
  const seen: string[][] = []
  for (const one of days) seen.push(await late(one))
  expect(seen).toEqual([[], ['Govind'], ['Govind'], ['Nilesh', 'Govind']])

  // On this day Govind is late and Nilesh is not, yet both are in the list of those who can be
  // reminded.
  at('2027-03-10T12:00')
  const words = async (lang: string) => {
    // Set for both, so that the messages can be compared in one language at a time.
    for (const id of [nilesh, govind]) contacts(shop).change(id, { messageLang: lang as 'hi' })
    const { data } = await send<RemindAllPreview>('GET /messaging/remind-all')
    return data.parties.map(({ message }) => message.split('\n')[0])
  }
  const [noDay, dated] = await words('en')
  // Without an agreed day the text says that the bill is open and mentions no due date.
  expect(noDay).toMatch(/^Namaste Nilesh, ₹1,800.00 on bill \S+ is still open. Please pay/)
  expect(dated).toMatch(/ was due on 09\/03\/2027. Please pay/)
  // Hindi and Gujarati have wordings of their own for the same case, with no day in them either.
  expect((await words('hi'))[0]).toMatch(/के ₹1,800.00 अभी बाकी हैं। हो सके/)
  expect((await words('gu'))[0]).toMatch(/ના ₹1,800.00 હજી બાકી છે. અનુકૂળતાએ/)

  // A rule has the same words, until the shop writes its own.
  const standard =
    'Namaste {{customerName}}, {{amountDue}} on bill {{invoiceNumber}} was due on {{dueDate}}. Please pay when you can.'
  // The first is the standard text word for word, the second one that the shop wrote itself.
  const bodies = [standard, 'Dear {{customerName}}, it was due on {{dueDate}}.']
  for (const [index, templateBody] of bodies.entries()) {
    // A different number of days makes it another rule in the second round, so that the bills are
    // taken once more.
    const rules = [{ ...RULE, offsetDays: index + 1, templateBody }]
    await send('PUT /payment-reminders/rules', { rules })
    await run('evaluate')
    await run('send-due')
    // The second round needs a new day, as a customer is asked once a day.
    at('2027-03-11T12:00')
  }
  // The standard text gives way to the wording without a day. The shop's own is filled as it
  // stands, and its due date is then the day of the bill, 4 March.
  expect(sent.filter((text) => text.includes('Nilesh'))).toEqual([
    expect.stringMatching(/ is still open. Please pay when you can.$/),
    expect.stringMatching(/Dear Nilesh, it was due on 04\/03\/2027.$/),
  ])
})

test('writes to each customer in their own language, with a link to their account and no line of code', async () => {
  const { app, send, sell, customer, prefer, clock, tick, sent, shop } = connectedShop()
  await prefer({})
  await send('PUT /print-settings', { bankUpiId: 'shop@upi' })
  // The shop's phone is set to Gujarati, and that is what Kiran gets, for whom no language is set.
  await send('POST /devices/register', { deviceId: 'phone', platform: 'MOB', lang: 'gu' })
  const [asha, kiran] = [await customer('Asha'), await customer('Kiran')]
  contacts(shop).change(asha, { messageLang: 'hi' })
  const dueDate = '2026-11-05T06:00:00.000Z'
  for (const id of [asha, kiran]) await sell(id, '2', '2026-11-01', { dueDate })
  const preview = async () => (await send<RemindAllPreview>('GET /messaging/remind-all')).data
  const texts = (await preview()).parties.map(({ message }) => message)
  // Neither text may end with a colon or a dash, as it would if a line had been cut off where a
  // link or code belongs.
  expect(texts).toEqual([
    expect.stringMatching(/^नमस्ते Asha, .*₹200\.00.*[^:-]$/),
    expect.stringMatching(/^નમસ્તે Kiran, .*₹200\.00.*[^:-]$/),
  ])
  const links = () => shop.records('balanceLink').count()
  // Looking at the preview makes no links; they come into being when a message is to go out.
  expect(links()).toBe(0)

  const late = await send<{ rows: object[] }>('GET /insights/overdue-customers')
  expect(late.data.rows).toMatchObject([{ lang: 'hi' }, { lang: 'gu' }])
  const link = async () =>
    (await send<{ waLink: string }>('POST /messaging/remind-all/link', { contactId: asha })).data
  const text = new URL((await link()).waLink).searchParams.get('text') ?? ''
  // The pattern takes the address from the last line, after Hindi words for "your account". `[^]*`
  // also runs over line breaks, which a dot would not.
  const [, url = ''] = /^नमस्ते Asha[^]*\nआपका हिसाब: (http\S+)$/.exec(text) ?? []
  // The page behind the link opens without signing in and shows the same ₹200.
  expect(await (await app.request(new URL(url).pathname)).text()).toContain('₹200.00')

  // What goes out by itself leads to the same page, and what the shop wrote itself stays.
  const own = { body: 'Dear {party}: {pay_link}', providerTemplateName: null }
  // From here the shop has its own reminder, the same English words for everybody.
  await send('PUT /messaging/templates/reminder/whatsapp', own)
  await send('POST /messaging/remind-all', {
    contactIds: [asha, kiran],
    estimateIds: [],
    channels: ['whatsapp'],
  })
  clock.now += 60_000
  tick()
  // Asha's message has the very address that was made for her by hand above, so a link is made
  // once and used again.
  expect(sent).toEqual([
    `+919825010011 Dear Asha: ${url}`,
    expect.stringMatching(/Dear Kiran: http/),
  ])
  expect(links()).toBe(2)

  // Saved as it was shown, the standard text goes on speaking each language.
  const { data } = await send<{ items: MessageTemplate[] }>('GET /messaging/templates')
  const shown = data.items.find(({ kind, channel }) => kind === 'order' && channel === 'email')
  // An empty body takes the shop's own wording away and brings the standard back.
  await send('PUT /messaging/templates/reminder/whatsapp', { ...own, body: '' })
  // This one is saved exactly as the list showed it. Kept as the shop's own, it would fix the
  // order message to one language.
  await send('PUT /messaging/templates/order/email', { ...own, body: shown?.body })
  expect(shop.records('messageWording').count()).toBe(0)
})

test('asks once after a quotation that nobody has answered', async () => {
  const { send, customer, at, tick, sent } = connectedShop()
  const line = { quantity: '1', description: 'Fitting', hsnCode: '9954', gstRateBps: 0 }
  // Writes a quotation for ₹500 and marks it as sent, which starts the days of waiting.
  const offer = async (name: string) => {
    const contactId = await customer(name)
    const lines = [{ ...line, unitPricePaise: 500_00 }]
    const { data } = await send<{ id: string }>('POST /estimates', { contactId, lines })
    await send(`POST /estimates/${data.id}/send`, {})
    return data.id
  }
  const [open, accepted] = [await offer('Asha'), await offer('Kiran')]
  // An accepted quotation has its answer, and is not to be asked after.
  await send(`POST /estimates/${accepted}/accept`, {})
  const autoSend = { quotation: ['whatsapp'], order: ['whatsapp'] }
  // The automatic sending is switched on after the first two quotations, so neither of them goes
  // out by it.
  await send('PUT /messaging/settings', { quotationFollowUpDays: 3, autoSend })
  const waiting = async () =>
    (await send<RemindAllPreview>('GET /messaging/remind-all')).data.quotations
  expect(await waiting()).toEqual([])
  // Four days later the three are over.
  at('2026-11-18T11:00')
  expect(await waiting()).toMatchObject([{ estimateId: open, name: 'Asha', totalPaise: 500_00 }])
  const { contactId: asha } = (await send<{ contactId: string }>(`GET /estimates/${open}`)).data
  // With neither phone nor e-mail left, the quotation stays in the list, but with the reason why
  // nobody can be asked.
  await send(`PATCH /contacts/${asha}`, { phone: null, email: null })
  expect(await waiting()).toMatchObject([{ blockedReason: 'no_phone_on_party' }])
  await send(`PATCH /contacts/${asha}`, { phone: '9825010011' })
  const body = { contactIds: [], estimateIds: [open, accepted], channels: ['whatsapp'] }
  // Both quotations are handed in and one is queued: the accepted one is passed over.
  expect((await send('POST /messaging/remind-all', body)).data).toEqual({ queued: 1 })
  at('2026-11-18T11:02')
  tick()
  expect(sent).toEqual([expect.stringMatching(/quotation QT.*500\.00.*\/s\/\w{25}/s)])
  // Once asked about, it leaves the list.
  expect(await waiting()).toEqual([])

  // What the shop sends by itself goes out with the document.
  await offer('Lata')
  const contactId = await customer('Nisha')
  const lines = [{ ...line, unitPricePaise: 80_00 }]
  await send('POST /sales-orders', { contactId, lines })
  // Nisha would read that her mint costs nothing.
  const mint = { name: 'Mint', hsnCode: '0709', defaultGstRateBps: 0, sellingPricePaise: 0 }
  const { id: productId } = (await send<{ id: string }>('POST /products', mint)).data
  // An order in which nothing has a price is kept and not sent.
  await send('POST /sales-orders', { contactId, lines: [{ productId, quantity: '2' }] })
  at('2026-11-18T11:04')
  tick()
  // The first message is the one asked for by hand. After it come Lata's quotation and the first
  // of Nisha's two orders, and nothing for the mint.
  expect(sent.slice(1)).toEqual([
    expect.stringMatching(/Lata.*quotation.*500\.00.*\/s\/\w{25}/s),
    expect.stringMatching(/Nisha.*SO\/26-27\/0001/s),
  ])

  // Switched on, it asks by itself, and once.
  await send('PUT /messaging/settings', { quotationFollowUpAuto: true })
  // Lata's quotation is three days old on the 21st. Of these three runs, one may write to her, and
  // the one on the next day shows that she is not asked twice. Asha was asked by hand and is left
  // alone.
  for (const time of ['21T11:10', '21T11:12', '22T11:12']) {
    at(`2026-11-${time}`)
    tick()
  }
  expect(sent.slice(3)).toEqual([expect.stringMatching(/Lata.*looked at our quotation/s)])
})

test('sends a bill and a receipt from the number of the shop, when it is asked to', async () => {
  const { send, sell, pay, customer, shop, sent } = connectedShop()
  const bill = await sell(await customer('Asha'), '1', '2026-11-14')
  await pay(bill, 100)
  // It is the one payment in this shop, so the first in the list is the right one.
  const [payment] = payments(shop).list()
  const receipt = (await send<{ id: string }>(`POST /payments/${payment?.id}/receipt`, {})).data.id
  // Called twice, with the sender connected and then without, so that nothing but the sender
  // differs between the answers.
  const sendBoth = async () => [
    await send(`POST /billing-deliveries/documents/INVOICE/${bill}/send`, { channel: 'WHATSAPP' }),
    await send(`POST /payments/receipts/${receipt}/send-whatsapp`, {}),
  ]
  expect((await sendBoth()).map(({ status }) => status)).toEqual([200, 200])
  // Both go to the customer's number as it is written with the country code, though it was typed
  // without.
  expect(sent).toEqual([
    expect.stringMatching(/^\+919825010011 Invoice /),
    expect.stringMatching(/^\+919825010011 Receipt /),
  ])
  // Phones take this answer for a sign to open the user's own WhatsApp.
  connectSender(shop, 'whatsapp_cloud', false)
  expect((await sendBoth()).map(({ status }) => status)).toEqual([409, 409])
})

test('keeps the wording of the shop, and refuses words that nobody fills', async () => {
  const { send, sent } = connectedShop()
  const save = (body: string) =>
    send('PUT /messaging/templates/invoice/email', { body, providerTemplateName: null })
  // Both spellings are checked, and the refusal names all unknown words at once.
  expect((await save('Dear {{nobody}}, {who}')).error).toBe('Not a known word: {{nobody}} {who}')
  // Known words are taken in either spelling, even mixed in one text.
  await save('Dear {{customerName}}: {amount}, {{amountDue}} due')
  const wording = async () =>
    (
      await send<{ items: { kind: string; body: string; isDefault: boolean }[] }>(
        'GET /messaging/templates',
      )
    ).data.items
  // Saving changed one entry and left the others at their standard.
  expect((await wording()).filter(({ isDefault }) => !isDefault)).toHaveLength(1)
  // The changed one takes the place of its standard and does not come on top of it.
  expect(await wording()).toHaveLength(27)
  // A trial by a way that is not connected gives an ordinary answer with the reason, not an error.
  expect((await send('POST /messaging/test', { kind: 'invoice', channel: 'sms' })).data).toEqual({
    sent: false,
    reason: 'sms_not_connected',
  })
  await save('')
  // `isDefault && body` also demands that no standard text is empty.
  expect((await wording()).every(({ isDefault, body }) => isDefault && body)).toBe(true)
  expect(sent).toEqual([])
})

test('a credit note goes out with its link, and an e-mail under the name of the shop', async () => {
  const { shop, send, make, sell, customer, clock, tick } = connectedShop()
  const sent: unknown[][] = []
  // Keeps all that is handed to the outbox, as the sender's name and reply address come after the
  // text.
  setOutbox((...post) => sent.push(post))
  await send('PUT /messaging/settings', {
    autoSend: { credit_note: ['email'] },
    emailFromName: 'Asha Stores',
    emailReplyTo: 'shop@example.com',
    emailCc: ['book@example.com'],
  })
  const originalInvoiceId = await sell(await customer('Kiran'), '2', '2026-11-14')
  const { data: bill } = await send<{ lines: { id: string }[] }>(
    `GET /invoices/${originalInvoiceId}`,
  )
  // One of the two that were sold comes back, so the note is for ₹100.
  const lines = [{ originalInvoiceLineId: bill.lines[0]?.id, quantity: '1' }]
  const note = await make('/credit-notes', { originalInvoiceId, reason: 'Broken', lines })
  await send(`POST /credit-notes/${note.id}/issue`, {})
  clock.now += 60_000
  tick()
  const text = expect.stringMatching(/credit note CN\S+ of ₹100\.00 .*\/s\/\w{25}/s)
  const sender = { name: 'Asha Stores', replyTo: 'shop@example.com' }
  // The address for copies gets a message of its own, with the same text and sender.
  expect(sent).toEqual([
    ['Kiran@example.com', text, sender],
    ['book@example.com', text, sender],
  ])

  // So does one that puts the GST right.
  const paint = { name: 'Paint', hsnCode: '3209', defaultGstRateBps: 1800, sellingPricePaise: 1000 }
  const { id: productId } = await make('/products', paint)
  const { id: billId } = await make('/invoices', {
    contactId: await customer('Lata'),
    lines: [{ productId, quantity: '10', priceIncludesTax: false }],
  })
  const { data: painted } = await send<typeof bill>(`POST /invoices/${billId}/issue`, {})
  const lineId = painted.lines[0]!.id
  // At 18 % the tax was ₹18 and at 5 % it is ₹5, so the note that puts it right is for the ₹13
  // between.
  correctRate(shop, { billId, lineId, rateBps: 500, reason: 'Is chalk' })
  clock.now += 60_000
  tick()
  // Third in the list, after the two messages of the first note.
  expect(sent[2]).toEqual(['Lata@example.com', expect.stringContaining('of ₹13.00'), sender])
})

test('nobody is thanked for money when none came', async () => {
  const { shop, send, make, sell, pay, customer, log } = connectedShop()
  const lata = await customer('Lata')
  const originalInvoiceId = await sell(lata, '2', '2026-11-14')
  await pay(originalInvoiceId, 200)
  const { data: bill } = await send<{ lines: { id: string }[] }>(
    `GET /invoices/${originalInvoiceId}`,
  )
  const lines = [{ originalInvoiceLineId: bill.lines[0]?.id, quantity: '2' }]
  const note = await make('/credit-notes', { originalInvoiceId, reason: 'Broken', lines })
  await send(`POST /credit-notes/${note.id}/issue`, {})
  // The full ₹200 come back as credit in the shop and not as money.
  await send(`POST /store-credit/credit-notes/${note.id}/keep`, {})
  const autoSend = { receipt: ['email'], alerts: ['email'] }
  const invoiceId = await sell(lata, '2', '2026-11-14')
  // Switched on just before the two steps that are tested, so that the real payment above leaves
  // nothing in the log.
  await send('PUT /messaging/settings', { autoSend, transactionAlerts: true })
  await send('POST /store-credit/apply', { invoiceId, amountPaise: 100_00 })
  const damages = { category: 'Damages', amountPaise: 60_00, reference: 'Site 1' }
  // Damages of ₹60 that the shop owes her are set against the bill. No money moves here either.
  setOff(shop, { ...damages, contactId: lata, pays: { invoiceId } })
  const { data: paid } = await send(`GET /invoices/${invoiceId}`)
  // 100 from the credit and 60 set off make 160 paid on the bill, and the log stays empty although
  // receipts and alerts are both on.
  expect([paid, await log()]).toMatchObject([{ paidPaise: 160_00 }, []])
})

test('a bill of the wrong customer goes to the right one, and what was sent shows nothing any more', async () => {
  const { app, clock, send, make, sell, customer, tick, sent } = connectedShop()
  const autoSend = { invoice: ['email'], receipt: ['email'], order: ['email'] }
  await send('PUT /messaging/settings', { autoSend })
  const [lata, meena] = [await customer('Lata'), await customer('Meena')]
  const invoiceId = await sell(lata, '1', '2026-11-14')
  // She keeps back ₹10 as tax, so ₹90 of the ₹100 really came.
  const tax = { tdsPaise: 10_00, tdsSection: '194C' }
  const payment = { source: 'UPI', amountPaise: 100_00, contactId: lata, ...tax }
  const { id } = await make('/payments', payment)
  await make(`/payments/${id}/allocate`, { allocations: [{ invoiceId, amountPaise: 100_00 }] })
  // Asks for the receipt of the same payment each time, to see whose name it has now.
  const receivedFrom = async () =>
    (await send<Receipt>(`POST /payments/${id}/receipt`, {})).data.documentSnapshot.payerName
  expect(await receivedFrom()).toBe('Lata')
  const link = `/billing-deliveries/documents/INVOICE/${invoiceId}/share-link`
  // Made while the bill was still Lata's, so this address could be in her hands.
  const { data: old } = await send<{ shareUrl: string }>(`POST ${link}`, {})

  const why = { 'X-Edit-Reason': 'Wrong%20one' }
  // Changed before the clock has moved, so nothing has gone out to Lata yet.
  expect((await send(`PATCH /invoices/${invoiceId}`, { contactId: meena }, why)).status).toBe(200)
  const { data: bill } = await send<Bill>(`GET /invoices/${invoiceId}`)
  const lines = [{ productId: bill.lines[0]?.productId, quantity: '1' }]
  const order = await make('/sales-orders', { contactId: lata, lines })
  // The order is changed in the same way, also before its message is due.
  await send(`PATCH /sales-orders/${order.id}`, { contactId: meena })
  clock.now += 60_000
  tick()
  const toMeena = 'Meena@example.com Namaste Meena'
  // Bill, receipt and order each go to Meena, and Lata gets none of them, though all three began
  // as hers.
  expect(sent.map((text) => text.split(',')[0])).toEqual([toMeena, toMeena, toMeena])
  // The receipt names what was received, 100 - 10, not what was settled.
  expect(sent.filter((text) => text.includes('received ₹90.00'))).toHaveLength(1)
  // The payment went over to Meena with the bill, without being changed itself.
  expect(await receivedFrom()).toBe('Meena')
  // The earlier address stops, as it would show Lata what Meena bought. Asking again gives one
  // that opens.
  expect((await app.request(old.shareUrl)).status).toBe(404)
  const { data: next } = await send<{ shareUrl: string }>(`POST ${link}`, {})
  expect((await app.request(next.shareUrl)).status).toBe(200)
})

test('the shop’s own people hear of it: who is to, by which way, and how often', async () => {
  const { send, shop, join, at, tick, prefer, sent, database } = connectedShop()
  const [owner, staff] = [join(shop), join(shop, 'staff')]
  for (const [id, email] of [
    [owner.id, 'owner@example.com'],
    [staff.id, 'staff@example.com'],
  ] as const) {
    // Written straight into the table, since these two need addresses to be told apart by.
    database.run('UPDATE users SET email = :email WHERE id = :id', { id, email })
  }
  // A product with no stock and a reorder level of 5 is low from the start.
  const runOut = async (name: string) => {
    const item = { name, hsnCode: '0902', sellingPricePaise: 100_00, defaultGstRateBps: 0 }
    const { data } = await send<{ id: string }>('POST /products', item)
    await send(`PATCH /inventory-items/${data.id}`, { reorderLevel: '5' })
  }
  // Empties the list first, so that what comes back was sent in this step alone. It is sorted, so
  // the order in which the two are served does not matter.
  const tickAt = (time: string): string[] => {
    sent.length = 0
    at(time)
    // One of them a minute.
    for (const _person of [owner, staff]) tick()
    return sent.toSorted()
  }
  await runOut('Tea')
  // Tea is low already, but no preferences are saved yet that would send it by e-mail.
  expect(tickAt('2026-11-14T12:00')).toEqual([])
  await prefer({ staffAlertsEnabled: true, channels: ['in_app', 'email'] })
  expect(tickAt('2026-11-14T12:01')).toEqual([
    expect.stringMatching(/^owner.*Tea is running low/s),
    expect.stringMatching(/^staff.*Tea is running low/s),
  ])
  await runOut('Salt')
  // Within the hour, and at night, nobody is told anything; and nothing is told twice.
  expect([tickAt('2026-11-14T12:30'), tickAt('2026-11-14T23:30')]).toEqual([[], []])
  // The staff are not named here, so they fall back to off, and the alerts now come once a week.
  await prefer({ channels: ['email'], digestCadence: 'weekly' })
  // A Sunday, on which the weekly message does not come; the next day, Monday, it does.
  expect(tickAt('2026-11-15T09:00')).toEqual([])
  const [toOwner, ...others] = tickAt('2026-11-16T09:00')
  expect(toOwner).toMatch(/^owner.*Salt is running low/s)
  // Tea was told of on the first day and is not repeated, and the staff hear nothing.
  expect([toOwner?.includes('Tea'), others]).toEqual([false, []])
  // In the language of the phone that they used last.
  await send('POST /devices/register', { deviceId: 'phone', platform: 'MOB', lang: 'gu' })
  const { trf } = await languageOf('gu')
  await runOut('Sugar')
  // The next Monday. The words are looked up in the Gujarati list and not written out here, so the
  // test holds if the translation is changed.
  expect(tickAt('2026-11-23T09:00').join()).toContain(trf('{0} is running low', 'Sugar'))

  const listed = async (who = send) =>
    (await who<{ notifications: unknown[] }>('GET /notifications')).data.notifications.length
  // The app's own list is not among the chosen ways, so it is empty although there were alerts.
  expect(await listed()).toBe(0)
  await prefer({ ownerAlertsEnabled: false, staffAlertsEnabled: true })
  // The ways are back to the app alone. The owner has switched his off, and the staff see all
  // three: Tea, Salt and Sugar.
  expect([await listed(), await listed(join(shop, 'staff').send)]).toEqual([0, 3])
})
