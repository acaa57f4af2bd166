/*
 * Checks who may do and see what, by sending requests as members with different roles, ready-made
 * jobs and chosen boxes. The first tests walk the whole route table, so a new route is covered
 * without being listed here. The later ones follow single members through bills, contacts, costs
 * and the changes pulled by a phone. Access is set on a member who has already joined, and
 * requests sent after that are answered by the new rights, so the order of setting up and asking
 * matters.
 */
import { expect, test } from 'vitest'
import type { ProfitInsight } from '#/books/reports/client'
import { isQueuedWrite } from '#/net/keep/paths'
import { ACCESS_PRESETS } from '#/settings/team/rules/accessPresets'
import type { Bill } from '../core/bills/bills'
import { testShop } from '../demo/testShop'
import { accessOf, chooseAccess } from '../frame/access'
import { isAllowed } from '../frame/rights'
import { routesOf } from '../frame/routes'
import { ROLES } from '../frame/shop'
import { AREAS } from './table'

const MEMBER_ROUTES = routesOf(AREAS).flatMap((route) => (route.open ? [] : [route]))

/**
 * Only these codes count as a refusal by rights. The requests name records that do not exist and
 * send empty bodies, so other errors are expected and say nothing about access.
 */
const REFUSED = ['NOT_ALLOWED', 'LOOK_ONLY']

/** Everybody that a shop can have: each role as it is, and each ready-made job. */
function everybody({ shop, join }: ReturnType<typeof testShop>) {
  const roles = ROLES.map((role) => ({ name: role, role, client: join(shop, role) }))
  const jobs = ACCESS_PRESETS.map(({ id, role, boxes }) => {
    const client = join(shop, role, `job-${id}`)
    // The boxes of the job are set on top of the role with which the member joined.
    chooseAccess(shop, client.id, { preset: id, boxes })
    return { name: id, role, client }
  })
  return [...roles, ...jobs]
}

test('each role and each job is answered exactly where its boxes say', async () => {
  const server = testShop()
  const wrong: string[] = []
  for (const { name, role, client } of everybody(server)) {
    const access = accessOf(server.shop, client.id, role)
    for (const { method, path, answer } of MEMBER_ROUTES) {
      const { status, details } = await client.send(
        `${method} ${path.replace('/api/v1', '').replace(/\{\w+\}/g, 'none')}`,
        method === 'GET' ? undefined : {},
      )
      // Neither a lost sign-in nor a crash is a fit answer for anyone, whatever their rights.
      if (status === 401 || status >= 500) wrong.push(`${name}: ${status} ${method} ${path}`)
      const refused = REFUSED.includes(String(details?.code))
      // Only a refusal is passed over below. A write that gets through for a viewer still goes on
      // to the comparison with the rights.
      const looks = (role === 'viewer' || role === 'ca') && method !== 'GET'
      // Who only looks may be refused what only reads by its name.
      if (looks && refused && answer.right.to !== 'everyMember') continue
      // The two must differ. Both true means refused in spite of the right, and both false means
      // let through without it.
      if (refused === isAllowed(answer.right, access)) wrong.push(`${name}: ${method} ${path}`)
    }
  }
  // The faults are gathered first, so that one run names them all instead of stopping at the
  // first.
  expect(wrong).toEqual([])
})

test('whatever phones send later counts by the rights of the day on which it was written', () => {
  const records = ['contacts', 'products'].flatMap((kind) => [
    `POST /${kind}`,
    `PATCH /${kind}/x`,
    `DELETE /${kind}/x`,
    `POST /${kind}/x/restore`,
  ])
  const others = [
    'PUT /products/x/image',
    'POST /stock-movements',
    'PATCH /inventory-items/x',
    'POST /invoices',
    'PATCH /invoices/x',
    'POST /invoices/x/issue',
    'POST /payments',
    'POST /payments/x/allocate',
  ]
  // Routes written by hand that count as sent later, besides those that isQueuedWrite knows.
  const ofPhones = new Set([...records, ...others])
  const refused = MEMBER_ROUTES.flatMap(({ method, path, answer: { right } }) => {
    const plain = path.replace('/api/v1', '').replace(/\{\w+\}/g, 'x')
    // Deleting answers true when the route was listed and crosses it off in the same step. What
    // remains matches no member route, such as a path that was renamed. A route that isQueuedWrite
    // already knows is never crossed off, so listing it here as well fails the test.
    const isLater = isQueuedWrite(method, plain) || ofPhones.delete(`${method} ${plain}`)
    // A right that hangs on boxes has to be marked evenLater, as the boxes may have changed
    // between writing and sending.
    return isLater && right.to === 'boxes' && !right.evenLater ? [`${method} ${plain}`] : []
  })
  expect([refused, [...ofPhones]]).toEqual([[], []])
})

test('no address, however odd, breaks an answer, nor does a member who sees only their own', async () => {
  const { shop, join } = testShop()
  const meena = join(shop, 'admin', 'meena')
  chooseAccess(shop, meena.id, { recordScope: 'OWN', billAnyCustomer: true })
  // 1e99 is a valid, finite number, so it passes a plain check for numbers, but it is far beyond
  // what dates and page offsets can hold.
  const odd = ['days', 'limit', 'page', 'basePaise', 'month']
    .map((name) => `${name}=1e99`)
    .join('&')
  const broken: string[] = []
  for (const { method, path } of MEMBER_ROUTES) {
    if (method !== 'GET') continue
    const at = path.replace('/api/v1', '').replace(/\{\w+\}/g, 'none')
    // Three rounds for each address: without a query, with huge numbers, and with dates that
    // cannot be read beside negative counts.
    for (const query of ['', `?${odd}`, `?since=x&from=x&to=x&on=x&days=-1e99&limit=-1`]) {
      const { status } = await meena.send(`GET ${at}${query}`)
      // Turning an odd query down is fine. Only a failure of the server itself counts.
      if (status >= 500) broken.push(`${status} ${at}${query}`)
    }
  }
  expect(broken).toEqual([])
})

/** What people of a shop expect of each other. */
test.each([
  ['cashier', 'POST /invoices', true],
  ['cashier', 'POST /invoices/none/cancel', false],
  ['cashier', 'PATCH /contacts/none', true],
  ['pharmacist', 'PATCH /contacts/none', false],
  ['stock_keeper', 'POST /stock-movements', true],
  ['stock_keeper', 'GET /payments', false],
  ['accountant', 'POST /payments/none/cancel', true],
  ['accountant', 'PATCH /products/none', false],
  ['manager', 'PATCH /products/none', true],
  ['manager', 'GET /businesses/team-members', false],
  ['cashier', 'POST /data/exports', false],
  ['accountant', 'POST /data/exports', true],
  ['captain', 'POST /restaurant/sync', true],
  ['captain', 'GET /products', true],
  ['captain', 'GET /invoices', false],
  ['viewer', 'GET /invoices', true],
  ['viewer', 'POST /pos/held-bills', false],
  ['viewer', 'POST /devices/register', true],
  ['pharmacist', 'POST /pos-counter-sessions', true],
  ['stock_keeper', 'POST /agent/guide/ask', false],
] as const)('a %s: %s is %s', async (id, route, expected) => {
  // A new shop for each row, so no row depends on what another one wrote.
  const { shop, join } = testShop()
  const { role, boxes } = ACCESS_PRESETS.find((preset) => preset.id === id)!
  const client = join(shop, role, id)
  chooseAccess(shop, client.id, { preset: id, boxes })
  const { status } = await client.send(route, route.startsWith('GET') ? undefined : {})
  // Only 403 means that the right is missing. A 404 for the record 'none' or a complaint about the
  // empty body comes from a member who was let in.
  expect(status !== 403).toBe(expected)
})

/**
 * What a phone gets when it asks for changes. The two parts of nextCursor go back as since and
 * sinceId to fetch what came later, and the key of the scope differs between members with
 * different sight.
 */
interface Pulled {
  scope: { key: string; streams: string[]; recordScope: string }
  changes: Record<string, { id: string; displayName?: string; phone?: string }[]>
  nextCursor: { since: string; sinceId: string }
}

test('a return on a colleague’s bill leaves the reports to whoever took it back', async () => {
  const { shop, make, join } = testShop()
  const meena = join(shop, 'admin', 'meena')
  const asha = await make('/contacts', { displayName: 'Asha' })
  const soap = await make('/products', { name: 'Soap', hsnCode: '3401', defaultGstRateBps: 1800 })
  const draft = await make('/invoices', {
    contactId: asha.id,
    lines: [{ productId: soap.id, quantity: '3', unitPricePaise: 100_00 }],
  })
  await make(`/invoices/${draft.id}/issue`, {})
  // Read while meena still sees all bills, because the credit note has to name the line of the
  // bill it takes back.
  const [line] = (await meena.send<Bill>(`GET /invoices/${draft.id}`)).data.lines
  const { data: note } = await meena.send<{ id: string }>('POST /credit-notes', {
    originalInvoiceId: draft.id,
    reason: 'Broken',
    lines: [{ originalInvoiceLineId: line?.id, quantity: '1' }],
  })
  await meena.send(`POST /credit-notes/${note.id}/issue`, {})
  // Comes after the credit note, since from here on the owner's bill is hidden from her.
  chooseAccess(shop, meena.id, { recordScope: 'OWN' })

  const refused: string[] = []
  for (const { method, path } of MEMBER_ROUTES) {
    const at = path.replace('/api/v1', '')
    // Addresses with a gap need a record, so only lists and reports are asked for.
    if (method !== 'GET' || at.includes('{')) continue
    const { error } = await meena.send(`GET ${at}`)
    // A report that follows her credit note to its bill would fail with this text, as the bill is
    // not hers to see.
    if (error === 'Invoice not found') refused.push(at)
  }
  expect(refused).toEqual([])
  const { data } = await meena.send<ProfitInsight>('GET /insights/profit')
  // Her part is the return of one soap at 100_00, without tax. The sale of three for 300_00
  // belongs to the owner and stays out, which leaves the sum below zero.
  expect(data.totals.salesPaise).toBe(-100_00)
})

test('who sees only their own finds nothing else in lists, sums and on their phone', async () => {
  const { shop, make, send, join } = testShop()
  const meena = join(shop, 'sales', 'meena')
  chooseAccess(shop, meena.id, { recordScope: 'OWN' })
  const soap = await make('/products', { name: 'Soap', hsnCode: '3401', defaultGstRateBps: 1800 })
  // The owner makes this contact too, yet meena is expected to see it and to bill it, unlike Asha.
  const walkIn = await make('/contacts', { displayName: 'Walk-in customer' })
  // Gives Asha an address besides her phone, so that the check for hidden fields has something to
  // find.
  const pune = { gstin: '27AAKFS4821M1ZQ', stateCode: '27', billingAddress: { city: 'Pune' } }
  const asha = await make('/contacts', { displayName: 'Asha', phone: '9800000001', ...pune })
  const hers = (await meena.send<{ id: string }>('POST /contacts', { displayName: 'Kiran' })).data
  const bill = (contactId: string) => ({
    contactId,
    invoiceDate: '2026-12-22T06:00:00Z',
    lines: [{ productId: soap.id, quantity: '1', unitPricePaise: 10_00 }],
  })
  const ownersBill = await make('/invoices', bill(asha.id))
  const { data: hersToo } = await meena.send<{ id: string }>('POST /invoices', bill(hers.id))
  // Without a cursor both parameters are empty, which asks for everything from the beginning.
  const pull = async (after?: Pulled['nextCursor']) =>
    (
      await meena.send<Pulled>(
        `GET /sync/changes?since=${after?.since ?? ''}&sinceId=${after?.sinceId ?? ''}`,
      )
    ).data
  // Sorted because the order of the rows is no part of the test. A stream that is missing counts
  // as empty.
  const ids = (rows: { id: string }[] = []) => rows.map(({ id }) => id).toSorted()

  const first = await pull()
  expect(first.scope.recordScope).toBe('OWN')
  expect(ids(first.changes.invoices)).toEqual([hersToo.id])
  expect(ids(first.changes.contacts)).toEqual([hers.id, walkIn.id].toSorted())
  const { items, pagination } = (
    await meena.send<{ items: { id: string }[]; pagination: { total: number } }>('GET /invoices')
  ).data
  // The total is checked along with the rows, as a count of 2 would give away the bill she may not
  // see.
  expect([ids(items), pagination.total]).toEqual([[hersToo.id], 1])
  const status = async (route: string, body?: object) => (await meena.send(route, body)).status
  // Records of others are answered as not found rather than as forbidden, which would tell her
  // that they exist. Billing a hidden contact ends the same way, and only the walk-in customer
  // goes through.
  expect([
    await status(`GET /invoices/${ownersBill.id}`),
    await status(`PATCH /invoices/${ownersBill.id}`, { notes: 'mine' }),
    await status(`GET /trust/history/invoice/${ownersBill.id}`),
    await status('POST /invoices', bill(asha.id)),
    await status('POST /invoices', bill(walkIn.id)),
  ]).toEqual([404, 404, 404, 404, 200])

  // By name only, until they bill them.
  chooseAccess(shop, meena.id, { billAnyCustomer: true })
  const named = await pull()
  expect(named.scope.key).not.toBe(first.scope.key)
  const ashaIn = ({ changes }: Pulled) => changes.contacts?.find(({ id }) => id === asha.id)
  expect(ashaIn(named)).toMatchObject({ displayName: 'Asha', stateCode: '27' })
  const told = Object.keys(ashaIn(named) ?? {})
  // Matched by parts of the names, so that related fields such as a billing address are caught
  // too. The check before has proved that the contact is there, so an empty list does mean hidden
  // fields.
  expect(told.filter((field) => /phone|address|opening|credit/i.test(field))).toEqual([])
  // Now 403 instead of 404, as she knows the contact by name. The empty phone is what her copy
  // would send back, and saving it would wipe a number she cannot see.
  expect(await status(`PATCH /contacts/${asha.id}`, { displayName: 'Asha', phone: '' })).toBe(403)
  // She owes the owner, and is not said to owe nothing.
  const ledger = () => status(`GET /contacts/${asha.id}/ledger`)
  expect(await ledger()).toBe(403)
  expect(await status('POST /messaging/remind-all/link', { contactId: asha.id })).toBe(403)
  expect(await status('POST /invoices', bill(asha.id))).toBe(200)
  // Uses the cursor from before the bill. The contact has to come again, now with its phone,
  // although nobody has edited it: the bill alone opened it to her.
  expect(ashaIn(await pull(named.nextCursor))?.phone).toBe('9800000001')
  expect(await ledger()).toBe(200)

  // A bill made in somebody's name is theirs.
  await send('POST /invoices', { ...bill(asha.id), salespersonUserId: meena.id })
  // The cursor leaves out her two earlier bills, for Kiran and for the walk-in customer. The two
  // that remain are her own for Asha and the one the owner made in her name.
  expect(ids((await pull(named.nextCursor)).changes.invoices)).toHaveLength(2)
})

test('who may not see what goods cost finds no cost anywhere, and empties none', async () => {
  const { shop, make, send, join } = testShop()
  const ravi = join(shop, 'staff')
  // This box lets ravi edit products but does not show him what they cost.
  chooseAccess(shop, ravi.id, { boxes: ['catalog.write'] })
  const soap = { name: 'Soap', sellingPricePaise: 10_00, purchasePricePaise: 7_00 }
  const { id } = await make('/products', soap)
  const seen = await ravi.send(`GET /products/${id}`)
  const pulled = await ravi.send<Pulled>('GET /sync/changes')
  expect(seen.data).toMatchObject({ sellingPricePaise: 10_00, purchasePricePaise: null })
  expect(pulled.data.changes.products).toMatchObject([{ purchasePricePaise: null }])
  // By this a phone that had the costs until now reads everything anew.
  const owners = await send<Pulled>('GET /sync/changes')
  expect(pulled.data.scope.key).not.toBe(owners.data.scope.key)

  // Sends back the null that ravi was given for the cost, as a phone saving its whole copy would.
  // The name has to change while the 7_00 stays.
  await ravi.send(`PATCH /products/${id}`, { name: 'Soap 100 g', purchasePricePaise: null })
  const after = await send(`GET /products/${id}`)
  expect(after.data).toMatchObject({ name: 'Soap 100 g', purchasePricePaise: 7_00 })
})

test('what only the server writes is not taken from whoever sends it along', async () => {
  const { shop, make, send, join } = testShop()
  const ravi = join(shop, 'staff')
  chooseAccess(shop, ravi.id, { boxes: ['contacts.edit', 'billing.write'] })
  const { id } = await make('/contacts', { displayName: 'Asha' })
  // Deleting has a right of its own.
  await ravi.send(`PATCH /contacts/${id}`, { displayName: 'Asha Patel', isActive: false })
  const { data: party } = await send(`GET /contacts/${id}`)
  expect(party).toMatchObject({ displayName: 'Asha Patel', isActive: true })

  const soap = await make('/products', { name: 'Soap', hsnCode: '3401', defaultGstRateBps: 0 })
  // The origin and the booking day are sent along with an otherwise ordinary bill, which has to be
  // accepted without them.
  const { data: bill } = await ravi.send('POST /invoices', {
    contactId: id,
    lines: [{ productId: soap.id, quantity: '1', unitPricePaise: 10_00 }],
    origin: 'MANDI',
    bookedOn: '2020-05-01',
  })
  await make(`/invoices/${String(bill['id'])}/issue`, {})
  // Reads the balance as the owner. It is undefined, not 0, when the account has no row by that
  // day.
  const sales = async (asOf: string) => {
    const { data } = await send<{ rows: { code: string; creditPaise: number }[] }>(
      `GET /accounting/trial-balance?asOf=${asOf}`,
    )
    return data.rows.find(({ code }) => code === '4000')?.creditPaise
  }
  // Had the booking day in 2020 been taken over, the 10_00 would already stand in the balance of
  // March 2026.
  expect([await sales('2026-03-31'), await sales('2026-12-22')]).toEqual([undefined, 10_00])
})
