/*
 * Plays out a shop's team at work through its routes: who did what in the log, invitations,
 * access, templates, own-record scope, and work sent after a right was taken away. Each test
 * builds its shop with testShop, adds members with join where it needs them, and checks statuses
 * or what is read back. Order matters within a test, since later answers rest on earlier requests.
 * Where time counts, a test moves clock.now by hand. Money is in paise, so 500_00 is ₹500.
 */
import { expect, onTestFinished, test } from 'vitest'
import { activityPhrase } from '#/settings/team/rules/activityWords'
import type { NotificationPage } from '#/settings/account/alerts/client'
import { setOutbox } from '#server/core/alerts/outbox'
import { testShop } from '#server/demo/testShop'
import { chooseAccess } from '#server/frame/access'
import { keepActivity } from '#server/frame/activity'
import { Shop } from '#server/frame/shop'

const DAY_MS = 86_400_000

interface Entry {
  type: string
  detail: string | null
  summary: string
  reason?: string
  subject: string | null
  amountPaise: number | null
  actorUserId: string
}

test('the log tells each change once, in words, with who made it', async () => {
  const { owner, join, shop, send } = testShop()
  const meena = join(shop, 'staff', 'meena')
  const { data: party } = await meena.send<{ id: string }>('POST /contacts', {
    displayName: 'Asha',
  })
  const money = { source: 'UPI', amountPaise: 500_00, contactId: party.id }
  // One key on two sends makes the second a repeat. It must still answer with the payment's id,
  // which the cancelling below needs, and the log must show one payment, not two.
  const key = { 'Idempotency-Key': 'once' }
  await meena.send('POST /payments', money, key)
  const { data: payment } = await meena.send<{ id: string }>('POST /payments', money, key)
  await meena.send('DELETE /contacts/none')
  await send(`POST /payments/${payment.id}/cancel`, { reason: ' Typed twice ' })
  await send(`DELETE /contacts/${party.id}`)
  await send(`PUT /businesses/team-members/${meena.id}/record-scope`, {
    recordScope: 'OWN',
    billAnyCustomer: false,
  })

  const { data } = await send<Entry[]>('GET /businesses/team-activity')
  // Logins would mix with the changes, so they are dropped. A type without a phrase falls back to
  // the summary of its row, and a row without a subject shows its amount.
  const told = data
    .filter(({ type }) => type !== 'LOGIN')
    .map(({ type, detail, summary, subject, amountPaise, actorUserId }) => [
      actorUserId === owner.id ? 'owner' : 'meena',
      activityPhrase(type, detail) ?? summary,
      subject ?? amountPaise,
    ])
  // The seven requests above come to five rows, newest first: the repeated payment and the
  // deletion of a contact that does not exist add none.
  expect(told).toEqual([
    ['owner', 'changed what someone can do', meena.id],
    ['owner', 'deleted a customer or supplier', 'Asha'],
    ['owner', 'cancelled a payment', 500_00],
    ['meena', 'recorded a payment', 500_00],
    ['meena', 'created a customer or supplier', 'Asha'],
  ])
  // The reason was sent with a space at each end and comes back trimmed. Rows without one vanish
  // from the flattened list.
  expect(data.flatMap(({ reason }) => reason ?? [])).toEqual(['Typed twice'])
  expect((await meena.send('GET /businesses/team-activity')).status).toBe(403)
})

test('a year of sales leaves the invitation in the log, and each sale is one row', async () => {
  const { make, send, shop, clock } = testShop()
  const invitation = {
    email: 'ravi@shop.example',
    role: 'staff',
    accessPreset: 'x',
    accessBoxes: [],
  }
  await make('/businesses/team-invitations', invitation)
  const { id: contactId } = await make('/contacts', { displayName: 'Asha' })
  const bill = {
    contactId,
    lines: [
      {
        description: 'Tea',
        hsnCode: '0902',
        quantity: '1',
        unitPricePaise: 100_00,
        gstRateBps: 500,
      },
    ],
  }
  // Takes one bill from draft to money: make, issue, pay, allocate. The payment is capped at the
  // total, so 999_00 pays this bill of one ₹100 item in full and 40_00 pays a part. minutesLater
  // moves the clock between issuing and paying, and it stays moved afterwards.
  async function sell(paise: number, minutesLater = 0): Promise<void> {
    const { id } = await make('/invoices', bill)
    const { data: issued } = await send<{ totalPaise: number }>(`POST /invoices/${id}/issue`, {})
    clock.now += minutesLater * 60_000
    const amountPaise = Math.min(paise, issued.totalPaise)
    const payment = await make('/payments', { source: 'UPI', amountPaise })
    const allocations = [{ invoiceId: id, amountPaise }]
    await send(`POST /payments/${payment.id}/allocate`, { allocations })
  }
  for (let sale = 0; sale < 9; sale++) await sell(999_00)
  await sell(40_00)
  await sell(999_00, 20)

  const { data } = await send<Entry[]>('GET /businesses/team-activity')
  const told = data.map(({ type, detail, summary }) => activityPhrase(type, detail) ?? summary)
  // The last sale takes the first three rows, as its money came 20 minutes after the bill and is
  // told apart from it. The part payment and the full payment before it take one row each, though
  // every sale sends four requests.
  expect(told.slice(0, 5)).toEqual([
    'used a payment on bills',
    'recorded a payment',
    'issued a bill',
    'issued a bill and took part of the money',
    'issued a bill and took the money',
  ])
  expect(told.filter((phrase) => phrase === 'issued a bill and took the money')).toHaveLength(9)
  expect(told).toContain('invited someone')

  // Those of more days than anybody reads.
  const [sale] = data.filter(({ type }) => type === 'INVOICE_ISSUED')
  for (let row = 0; row < 3000; row++) keepActivity(shop, sale!.actorUserId, sale!)
  const later = (await send<Entry[]>('GET /businesses/team-activity')).data
  // Of more than 3000 sale rows, 2000 come back. The invitation is older than all of them and
  // still comes, so a flood of sales does not push it out.
  expect(later.filter(({ type }) => type === 'INVOICE_ISSUED')).toHaveLength(2000)
  expect(later.map(({ type }) => activityPhrase(type))).toContain('invited someone')
})

test('the log has words of its own for what an address tells badly', async () => {
  const { make, send } = testShop()
  const { id } = await make('/bank-accounts', { name: 'Old bank', type: 'BANK' })
  await send(`POST /bank-accounts/${id}/deactivate`, {})
  const { data } = await send<Entry[]>('GET /businesses/team-activity')
  const told = data.map(({ type, detail, summary }) => activityPhrase(type, detail) ?? summary)
  expect(told.slice(0, 2)).toEqual(['closed a bank account', 'added a bank account'])
})

test('nobody restricts the owner, and only the owner makes or changes an admin', async () => {
  const { owner, join, shop } = testShop()
  const [admin, other, ravi] = [join(shop, 'admin'), join(shop, 'admin', 'x'), join(shop, 'staff')]
  const give = async (by: typeof owner, to: string, role: string) =>
    (
      await by.send(`PUT /businesses/team-members/${to}/access`, {
        preset: 'custom',
        role,
        boxes: ['billing.write'],
      })
    ).status
  // The calls run one after another, as each is awaited in its place. The owner's access is
  // refused with 409; an admin gets 403 for touching another admin and for making one, but may set
  // ravi to sales; the owner may turn an admin into staff.
  expect([
    await give(admin, owner.id, 'staff'),
    await give(admin, other.id, 'staff'),
    await give(admin, ravi.id, 'admin'),
    await give(admin, ravi.id, 'sales'),
    await give(owner, other.id, 'staff'),
  ]).toEqual([409, 403, 403, 200, 200])
  const { data } = await ravi.send<{ role: string; myBoxes: string[] }[]>('GET /businesses/me')
  // Of the boxes, billing.write alone was sent. Three read boxes come along with it: billing,
  // contacts and catalog.
  expect(data).toMatchObject([
    { role: 'sales', myBoxes: ['billing.read', 'billing.write', 'contacts.read', 'catalog.read'] },
  ])
})

test('who is invited joins with what was chosen, by the last link, and is out at once when removed', async () => {
  const { database, join, owner } = testShop()
  // A second shop on the same database, so that one user can belong to both. Removal from the
  // first must leave this one alone.
  const other = new Shop(database, 'shop-2')
  other.records('business').add({ countryCode: 'IN', legalName: 'Other' }, 'shop-2')
  const kiran = join(other, 'owner', 'kiran')
  database.run('UPDATE users SET email = :email WHERE id = :id', {
    email: 'kiran@example.in',
    id: kiran.id,
  })
  const mails: string[] = []
  // Collects the mail texts in the order sent. The outbox is shared beyond this test, so it is
  // swapped for one that does nothing at the end; otherwise later mails would go on filling this
  // list.
  setOutbox((_, text) => mails.push(text))
  onTestFinished(() => setOutbox(() => {}))
  const invited = await owner.send<{ id: string; inviteUrl: string }>(
    'POST /businesses/team-invitations',
    {
      email: 'Kiran@example.in',
      role: 'staff',
      accessPreset: 'custom',
      accessBoxes: ['gst.file'],
      language: 'en',
    },
  )
  // Sending again makes a new link and ends the first, while it stays one invitation. The language
  // is that of the mail, which is why one text begins with Join and the other does not.
  const again = await owner.send<{ inviteUrl: string }>(
    `POST /businesses/team-invitations/${invited.data.id}/resend`,
    { language: 'hi' },
  )
  expect(mails.map((text) => text.startsWith('Join '))).toEqual([true, false])
  expect(mails[1]).toContain('से जुड़ें')
  const accept = ({ inviteUrl }: { inviteUrl: string }) =>
    kiran.send<{ accessToken: string }>('POST /auth/team-invitations/accept', {
      token: inviteUrl.split('token=')[1],
    })
  // The old link is tried first, while the invitation is still open. After a successful join, a
  // 404 would not show that the resend had ended it.
  expect((await accept(invited.data)).status).toBe(404)
  const { accessToken } = (await accept(again.data)).data
  // Sends the token that accepting gave, so the request is made inside the joined shop. The same
  // token must get 401 once the member is removed.
  const inShop = (route: string) =>
    kiran.send<{ myBoxes: string[] }[]>(route, undefined, {
      Authorization: `Bearer ${accessToken}`,
    })
  // The shop that was entered last stands first.
  expect((await inShop('GET /businesses/me')).data).toMatchObject([
    { myBoxes: ['gst.read', 'gst.file'] },
    {},
  ])
  expect((await owner.send('GET /businesses/team-invitations')).data).toMatchObject([
    { status: 'accepted', resendCount: 1, accessPreset: 'custom' },
  ])

  const remove = () => owner.send(`POST /businesses/team-members/${kiran.id}/deactivate`, {})
  expect([(await remove()).status, (await remove()).status]).toEqual([200, 200])
  expect((await inShop('GET /businesses/me')).status).toBe(401)
  expect((await owner.send('GET /businesses/team-members')).data).toMatchObject([
    { role: 'owner', isActive: true },
    { userId: kiran.id, isActive: false },
  ])
  // Their other shop, and the login to it, is theirs.
  expect((await kiran.send('GET /auth/me')).data).toMatchObject({ email: 'kiran@example.in' })
})

test('money that somebody took before they left is booked once, though the owner sends it on', async () => {
  const { owner, join, shop, make } = testShop()
  const meena = join(shop, 'staff', 'meena')
  const { id: contactId } = await make('/contacts', { displayName: 'Asha' })
  // Device and key stay the same whoever sends, which makes the owner's payment a repeat of the
  // first and gives the same answer, with no second ₹500 booked.
  const onTill = { 'X-Device-Id': 'till', 'Idempotency-Key': 'till.1' }
  const pay = (by: typeof owner) =>
    by.send('POST /payments', { source: 'CASH', amountPaise: 500_00, contactId }, onTill)
  const first = await pay(meena)
  // Its answer got lost. Who is in the shop sends it on themselves.
  await owner.send(`POST /businesses/team-members/${meena.id}/deactivate`, {})
  expect((await pay(owner)).data).toEqual(first.data)
})

test('a template counts once the owner has approved it', async () => {
  const { join, shop, owner } = testShop()
  const admin = join(shop, 'admin')
  const template = { name: 'Night till', baseRole: 'staff', permissions: ['billing.write'] }
  const { data } = await admin.send<{ id: string }>(
    'POST /businesses/team-role-templates',
    template,
  )
  const approve = `POST /businesses/team-role-templates/${data.id}/approve`
  expect((await admin.send(approve, {})).status).toBe(403)
  expect((await admin.send('GET /businesses/team-role-templates')).data).toMatchObject([
    { ...template, status: 'pending' },
  ])
  await owner.send(approve, {})
  expect((await admin.send('GET /businesses/team-role-templates')).data).toMatchObject([
    { status: 'approved' },
  ])
})

test('with only their own, lists and totals hold what each has sold, and the owner’s hold all', async () => {
  const { shop, make, owner, join } = testShop()
  // ₹1 each and no tax, so a bill's total in rupees equals its quantity.
  const { id: productId } = await make('/products', {
    name: 'Ghee',
    hsnCode: '0405',
    sellingPricePaise: 1_00,
    defaultGstRateBps: 0,
  })
  const { id: contactId } = await make('/contacts', { displayName: 'Walk-in customer' })
  const cashier = (name: string) => {
    const client = join(shop, 'staff', name)
    chooseAccess(shop, client.id, {
      boxes: ['billing.write', 'reports.read', 'security.read'],
      recordScope: 'OWN',
    })
    return client
  }
  const [meena, ravi] = [cashier('meena'), cashier('ravi')]
  // Meena sells 472 + 315 = 787 and ravi 826, together 1613. His bill lies between hers, so the
  // totals must go by seller and not by order.
  for (const [{ send }, rupees] of [
    [meena, 472],
    [ravi, 826],
    [meena, 315],
  ] as const) {
    const { data } = await send<{ id: string }>('POST /invoices', {
      contactId,
      invoiceDate: '2026-12-22T06:00:00Z',
      lines: [{ productId, quantity: String(rupees) }],
    })
    await send(`POST /invoices/${data.id}/issue`, {})
  }
  // Adds up the listed bills and sets the sum beside the dashboard's own total, so both ways of
  // reading must keep to the same scope.
  const seenBy = async ({ send }: typeof owner) => {
    const list = await send<{ items: { totalPaise: number }[] }>('GET /invoices')
    const { data } = await send<{ sales: { currentPaise: number } }>(
      'GET /billing-reports/dashboard?from=2026-12-22&to=2026-12-22',
    )
    const listed = list.data.items.reduce((sum, { totalPaise }) => sum + totalPaise, 0)
    return [listed, data.sales.currentPaise]
  }
  expect([await seenBy(meena), await seenBy(ravi), await seenBy(owner)]).toEqual([
    [787_00, 787_00],
    [826_00, 826_00],
    [1613_00, 1613_00],
  ])
  const log = await meena.send<Entry[]>('GET /businesses/team-activity')
  expect(new Set(log.data.map(({ actorUserId }) => actorUserId))).toEqual(new Set([meena.id]))
})

test('what was sold while somebody might still sell is taken, and nothing that they sell later', async () => {
  const { shop, make, owner, join, clock } = testShop()
  const meena = join(shop, 'staff', 'meena')
  const { id: productId } = await make('/products', {
    name: 'Ghee',
    hsnCode: '0405',
    sellingPricePaise: 500_00,
    defaultGstRateBps: 0,
  })
  const { id: contactId } = await make('/contacts', { displayName: 'Walk-in customer' })
  // The recorded time goes with both requests, as she may no longer make or issue a bill when they
  // arrive. A refused draft returns at once, since there is no id to issue.
  const sell = async (recordedAt: string) => {
    const at = { 'X-Recorded-At': recordedAt }
    const body = {
      contactId,
      invoiceDate: recordedAt,
      lines: [{ productId, quantity: '1' }],
    }
    const { data, status } = await meena.send<{ id: string }>('POST /invoices', body, at)
    if (status !== 200) return status
    return (await meena.send(`POST /invoices/${data.id}/issue`, {}, at)).status
  }
  // The right ends at 06:20 and both sales arrive at 06:40. The one recorded at 06:10 is taken and
  // the one of 06:30 refused, so the recorded time decides and not the arrival.
  clock.now = Date.parse('2026-12-22T06:20:00Z')
  const looks = { preset: 'viewer', role: 'viewer', boxes: ['billing.read'] }
  await owner.send(`PUT /businesses/team-members/${meena.id}/access`, looks)
  clock.now = Date.parse('2026-12-22T06:40:00Z')
  expect([await sell('2026-12-22T06:10:00Z'), await sell('2026-12-22T06:30:00Z')]).toEqual([
    200, 403,
  ])
  // Without a recorded time the present counts, and by now she is a viewer.
  const body = { contactId, lines: [{ productId, quantity: '1' }] }
  expect((await meena.send('POST /invoices', body)).status).toBe(403)
})

test('a right that was taken away counts for 30 days, and the owner hears of money that goes out by it', async () => {
  const { shop, make, owner, join, clock } = testShop('services')
  const { id: contactId } = await make('/contacts', { displayName: 'Asha' })
  const tent = { name: 'Tent', sacCode: '997329', sellingPricePaise: 900_00 }
  const { id: serviceItemId } = await make('/service-items', tent)
  const rental = await make('/rentals', {
    contactId,
    rateBasis: 'DAY',
    graceHours: 0,
    outAt: '2026-12-22T06:00:00Z',
    dueBackAt: '2026-12-22T18:00:00Z',
    lines: [{ serviceItemId, quantity: '1' }],
  })
  await owner.send(`POST /rentals/${rental.id}/deposit`, { amountPaise: 3_000_00, source: 'CASH' })
  const meena = join(shop, 'accountant', 'meena')
  clock.now += 60_000
  // A minute after she joined and a minute before her access changes, so the recorded moment lies
  // inside the time when she had the right.
  const recorded = { 'X-Recorded-At': new Date(clock.now).toISOString() }
  clock.now += 60_000
  const cashier = { preset: 'cashier', role: 'staff', boxes: ['payments.write', 'billing.write'] }
  await owner.send(`PUT /businesses/team-members/${meena.id}/access`, cashier)
  // Each call asks for ₹500 of the ₹3,000 deposit with the same early recorded time. Enough is
  // left for a second one, so a lack of money cannot be why that is refused.
  const takeOut = async () => {
    const sent = { amountPaise: 500_00, source: 'CASH' }
    const { send } = join(shop, 'staff', 'meena')
    return (await send(`POST /rentals/${rental.id}/return-deposit`, sent, recorded)).status
  }
  const told = async () =>
    (await join(shop).send<NotificationPage>('GET /notifications')).data.notifications.flatMap(
      ({ title }) => (title.includes('₹500.00') ? title : []),
    )
  // 29 days after the change the money still goes out and the notice appears. Two days more make
  // 31, past the limit of 30: the answer is 409, and the count stays 1 because nothing went out.
  clock.now += 29 * DAY_MS
  expect([await takeOut(), await told()]).toEqual([
    200,
    ['user-meena-shop-1 paid out ₹500.00 and may no longer do that'],
  ])
  clock.now += 2 * DAY_MS
  expect([await takeOut(), (await told()).length]).toEqual([409, 1])
})

test('the owner hears of prices and deleted items from a phone whose member may no longer change them', async () => {
  const { shop, make, owner, join, clock } = testShop()
  const { id } = await make('/products', { name: 'Soap', sellingPricePaise: 50_00 })
  const asha = await make('/contacts', { displayName: 'Asha' })
  const ravi = join(shop, 'admin', 'ravi')
  const recorded = { 'X-Recorded-At': new Date(clock.now).toISOString() }
  clock.now += 60_000
  await owner.send(`PATCH /businesses/team-members/${ravi.id}/role`, { role: 'staff' })
  const { send } = join(shop, 'staff', 'ravi')
  const statuses: number[] = []
  // The item must still be there for the price and stock lines, so its deletion comes last.
  for (const [route, body] of [
    [`PATCH /products/${id}`, { sellingPricePaise: 1_00 }],
    // An address that was missing is still theirs to fill in.
    [`PATCH /contacts/${asha.id}`, { billingAddress: { city: 'Anand' } }],
    [`PATCH /contacts/${asha.id}`, { creditLimitPaise: 5_000_00 }],
    ['POST /stock-movements', { productId: id, type: 'OPENING', quantityDelta: '5' }],
    ['POST /stock-movements', { productId: id, type: 'ADJUSTMENT', quantityDelta: '-5' }],
    [`DELETE /products/${id}`, {}],
  ] as const) {
    statuses.push((await send(route, body, recorded)).status)
  }
  expect(statuses).toEqual([200, 200, 200, 200, 403, 200])
  const { notifications } = (await join(shop).send<NotificationPage>('GET /notifications')).data
  const told = {
    title: 'user-ravi-shop-1 sent a change that they may no longer make',
    body: 'Soap',
  }
  // Of the five changes taken, three are told: the price, the credit limit and the deletion. The
  // new address and the opening stock pass without a notice. Soap, Asha, Soap reads the same from
  // both ends, so this does not settle the order of the list.
  expect(notifications.filter(({ category }) => category === 'TEAM')).toMatchObject([
    told,
    { ...told, body: 'Asha' },
    told,
  ])
})
