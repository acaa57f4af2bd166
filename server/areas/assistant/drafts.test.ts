/*
 * Checks the drafts that the assistant prepares for a shop: who may decide them, what they are
 * made from, and when they change or go away. Some tests put drafts into the store directly; the
 * others set up bills, challans and stock, allow kinds in the guardrails, move the clock and run
 * the clockwork that prepares them. The order matters, because nothing is drafted before its kind
 * is allowed. Reading the drafts through the route also brings them up to date, while reading the
 * store shows them as they were left.
 */
import { expect, test } from 'vitest'
import { describePayload } from '#/assistant/drafts/rules/describePayload'
import {
  AGENT_PROPOSAL_KINDS,
  type AgentGuardrails,
  type AgentProposal,
} from '#/assistant/drafts/rules/proposals'
import { type Proposal, proposals } from '../../core/agent/proposals'
import { keepConsent } from '../../core/consents'
import { recordingOf } from '../../core/guide/recordings'
import { orderFromStore, quoted } from '../../core/onlineStore/orders'
import { testShop } from '../../demo/testShop'
import { runClockwork } from '../../frame/clockwork'
import { AREAS } from '../table'

const DRAFT: Proposal = {
  kind: 'invoice_draft',
  status: 'PENDING',
  expiresAt: '2026-12-30T00:00:00.000Z',
  valuePaise: 900_00,
  summary: 'The order of Kiran Patel',
  payload: { lines: [] },
}

test('a draft is decided once, in time, and what is worth much by the owner', async () => {
  const { shop, send, join } = testShop()
  // One draft for each fate: 900_00 lies below the limit of 1000_00 set further down, 2000_00 lies
  // above it, and the last has expired by the shop's clock.
  const [first, large, stale] = [
    DRAFT,
    { ...DRAFT, valuePaise: 2000_00 },
    { ...DRAFT, expiresAt: '2026-12-20T00:00:00.000Z' },
  ].map((draft) => proposals(shop).add(draft).id)
  const [cashier, viewer] = [join(shop, 'sales'), join(shop, 'viewer')]
  const approve = (id: string | undefined) => `POST /agent/proposals/${id}/approve`

  const limits = { allowedKinds: ['invoice_draft'], reviewAbovePaise: 1000_00 }
  expect((await cashier.send('PUT /agent/guardrails', limits)).status).toBe(403)
  const { data: kept } = await send<AgentGuardrails>('PUT /agent/guardrails', limits)
  // The level was not sent, so it keeps the value it had, while the two fields that were sent are
  // replaced.
  expect(kept).toEqual({ autonomyLevel: 'DRAFT', ...limits })

  expect((await viewer.send(approve(first), {})).status).toBe(403)
  expect((await cashier.send(approve(large), {})).details?.['code']).toBe('OWNER_DECIDES')
  expect((await cashier.send(approve(stale), {})).details?.['code']).toBe('EXPIRED')
  expect((await cashier.send(approve(first), {})).data).toMatchObject({ status: 'APPROVED' })
  // Even the owner cannot turn round a decision that a cashier has made.
  expect((await send(`POST /agent/proposals/${first}/reject`, {})).details?.['code']).toBe(
    'DECIDED',
  )
  expect((await send(approve(large), {})).status).toBe(200)

  proposals(shop).add({ ...DRAFT, kind: 'purchase_draft' })
  const seen = async ({ send: ask }: Pick<typeof cashier, 'send'>) =>
    (await ask<{ data: AgentProposal[] }>('GET /agent/proposals?pageSize=25')).data.data.length
  // The three drafts of bills stay listed after they were decided or ran out. The purchase is the
  // fourth, and the sales role does not see it.
  expect([await seen({ send }), await seen(cashier)]).toEqual([4, 3])
})

test('a recording says its words, any other sound asks to be typed, and a spoken bill is a draft', async () => {
  const { shop, app, owner, make, send } = testShop()
  await make('/products', {
    name: 'Chawal',
    unit: 'KGS',
    sellingPricePaise: 60_00,
    hsnCode: '1006',
  })
  // A sound travels as a file in a form, so it goes to the app directly with the owner's token,
  // and not through the `send` that the other calls use.
  const hear = async (sound: Uint8Array) => {
    const form = new FormData()
    form.set('file', new File([Buffer.from(sound)], 'voice.m4a', { type: 'audio/m4a' }))
    const answer = await app.request('/api/v1/voice/transcribe', {
      method: 'POST',
      body: form,
      headers: { Authorization: `Bearer ${owner.token}` },
    })
    return (await answer.json()) as { data?: { transcript: string }; details?: { code: string } }
  }
  const said = { transcript: 'Do kilo chawal 55 ke bhav', languageCode: 'hi-IN' }
  // The same recording is refused before consent and heard after it, which shows that consent
  // alone made the difference.
  expect((await hear(recordingOf(said))).details?.code).toBe('AI_CONSENT')
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  expect((await hear(Buffer.from('wind'))).details?.code).toBe('NO_WORDS')
  const { data: heard } = await hear(recordingOf(said))
  expect(heard).toEqual({ ...said, asSpoken: null })
  // The spoken price of 55_00 has to win over the 60_00 of the item, while the goods are still
  // matched to the item by name.
  expect(
    (await send('POST /agent/ask', { message: heard?.transcript, app: 'android' })).data,
  ).toMatchObject({
    kind: 'draft',
    draft: {
      transcript: said.transcript,
      lines: [
        { quantity: '2', spokenUnit: 'kilo', spokenPricePaise: 55_00, match: { name: 'Chawal' } },
      ],
    },
  })
  // A question sent by the same route is answered and makes no draft.
  expect((await send('POST /agent/ask', { message: 'kiska kitna baaki hai' })).data).toMatchObject({
    kind: 'answer',
  })
})

test('what is owed and what runs low is drafted within the owner’s limits, once a week, and told', async () => {
  const { shop, send, make, database, clock, join } = testShop('kirana', '2026-11-14T06:00:00Z')
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 100_00, defaultGstRateBps: 0 }
  const productId = (await make('/products', { ...tea, unit: 'PCS' })).id
  await send(`PATCH /inventory-items/${productId}`, { reorderLevel: '5' })
  const contactId = (await make('/contacts', { displayName: 'Asha', stateCode: '24' })).id
  const bill = await make('/invoices', { contactId, lines: [{ productId, quantity: '2' }] })
  await send(`POST /invoices/${bill.id}/issue`, {})
  // Runs the clockwork twice at the same moment, so a draft that was made again on the second run
  // would show in the list. The reader signs in anew each time, since days have passed.
  const day = async (days: number): Promise<string[]> => {
    clock.now += days * 86_400_000
    for (const _minute of [1, 2]) runClockwork(database, AREAS)
    const { data } = await join(shop).send<{ data: AgentProposal[] }>('GET /agent/proposals')
    return data.data.map(({ summary }) => summary).toSorted()
  }
  const allow = (limits: Partial<AgentGuardrails>) =>
    join(shop).send('PUT /agent/guardrails', limits)
  // Three days late and below the reorder level, yet nothing is drafted, as no kind is allowed so
  // far.
  expect(await day(3)).toEqual([])
  await allow({ allowedKinds: ['reminder_draft'], autonomyLevel: 'DRAFT_AND_NOTIFY' })
  const reminder = (days: number) => `Remind Asha of ₹200.00, ${days} days late.`
  // The bill is 2 pieces at 100_00, and 3 days plus 1 make it 4 days late. A day later one
  // reminder is listed with 5 days, not a second beside the first.
  expect(await day(1)).toEqual([reminder(4)])
  await allow({ allowedKinds: ['reminder_draft', 'purchase_draft'] })
  expect(await day(1)).toEqual([reminder(5), 'Running low, to buy: 1'])
  const { data } = await join(shop).send<{ notifications: { title: string }[] }>(
    'GET /notifications',
  )
  expect(data.notifications.map(({ title }) => title)).toContain(
    'The assistant has prepared 2 drafts',
  )
  await allow({ autonomyLevel: 'SUGGEST_ONLY' })
  // Nine days are more than a week, and still no further draft has joined the two under
  // SUGGEST_ONLY.
  expect(await day(9)).toHaveLength(2)
})

test('each kind that the owner may allow is prepared from what the shop has', async () => {
  const { shop, send, make, database, clock, join } = testShop('kirana', '2026-11-14T06:00:00Z')
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 100_00, defaultGstRateBps: 0 }
  // As its supplier calls it.
  const productId = (await make('/products', { ...tea, aliases: 'CTC leaf' })).id
  const contactId = (await make('/contacts', { displayName: 'Asha', stateCode: '24' })).id
  const lines = [{ productId, quantity: '3' }]
  const challan = await make('/delivery-challans', { contactId, reason: 'LINE_SALE', lines })
  await send(`POST /delivery-challans/${challan.id}/dispatch`, {})
  // Sent out like the first challan, but for an exhibition: it does not appear among the drafts to
  // be billed.
  const demo = await make('/delivery-challans', { contactId, reason: 'EXHIBITION', lines })
  await send(`POST /delivery-challans/${demo.id}/dispatch`, {})
  // 10 at 20_00 and the leaf at 20_00 make 220_00, and with 5% tax the ₹231.00 of the payment
  // draft. The leaf is known by the alias of the tea, so only the papad is proposed as a new item.
  const papad = { description: 'Rice papad', hsnCode: '1905', quantity: '10', unitCostPaise: 20_00 }
  await make('/purchases/bills', {
    vendorName: 'Shree Foods',
    billNumber: '41',
    billDate: '2026-11-14',
    lines: [
      { ...papad, gstRateBps: 500 },
      { ...papad, description: 'CTC leaf', hsnCode: '0902', quantity: '1', gstRateBps: 500 },
    ],
  })
  await send('PUT /store/settings', {
    slug: 'mehta',
    displayName: 'Mehta',
    isLive: true,
    acceptsOrders: true,
  })
  await send('PUT /store/catalogue', { items: [{ productId, isVisible: true }] })
  const kiran = { customerName: 'Kiran', customerPhone: '9825010011' }
  // The buyer is not among the contacts, so one confirmed order leads to two drafts: one for the
  // customer and one for the bill.
  const order = orderFromStore(shop, 'one', kiran, quoted(shop, new Map([[productId, '2']])))
  await send(`POST /store/orders/${order.id}/confirm`, {})

  await send('PUT /agent/guardrails', { allowedKinds: AGENT_PROPOSAL_KINDS })
  clock.now += 86_400_000
  runClockwork(database, AREAS)
  const drafts = async () =>
    (await join(shop).send<{ data: AgentProposal[] }>('GET /agent/proposals')).data.data
  expect((await drafts()).map(({ kind, summary }) => `${kind}: ${summary}`).toSorted()).toEqual([
    'contact_draft: Kiran ordered online, and is not among your customers.',
    'invoice_draft: DC/26-27/0001 for Asha is not billed yet.',
    'invoice_draft: WEB-1 for Kiran is not billed yet.',
    'item_draft: Rice papad came from Shree Foods, and is not among your items.',
    'payment_draft: Pay ₹231.00 to Shree Foods, due on 14 Nov 2026.',
  ])
  const bill = (await drafts()).find(({ summary }) => summary.includes('Asha'))
  // 3 pieces at 100_00.
  expect(bill?.valuePaise).toBe(300_00)
  expect(describePayload(bill?.payload)).toMatchObject({
    kind: 'invoice',
    customer: 'Asha',
    lines: [{ name: 'Tea', quantity: '3 PCS', matched: true }],
  })
})

test('nothing is drafted that is on its way or not for sale, and what was done waits no longer', async () => {
  const { shop, make, send, database, clock, join } = testShop('contractor', '2026-11-14T06:00:00Z')
  const goods = { hsnCode: '2523', sellingPricePaise: 400_00, defaultGstRateBps: 0 }
  const productId = (await make('/products', { name: 'Cement', ...goods })).id
  await send(`PATCH /inventory-items/${productId}`, { reorderLevel: '5' })
  const contactId = (await make('/contacts', { displayName: 'Asha', stateCode: '24' })).id
  const project = {
    contactId,
    name: 'House',
    contractValuePaise: 9_00_000_00,
    startOn: '2026-01-05',
  }
  const contractProjectId = (await make('/contract-projects', project)).id
  const lines = [{ productId, quantity: '10' }]
  // The challan names a project, so its goods go to a site and are not proposed for billing.
  const toSite = { contactId, reason: 'OTHER', contractProjectId, lines }
  const challan = await make('/delivery-challans', toSite)
  await send(`POST /delivery-challans/${challan.id}/dispatch`, {})
  const bill = await make('/invoices', { contactId, lines: [{ productId, quantity: '1' }] })
  await send(`POST /invoices/${bill.id}/issue`, {})
  const [vendorName, billDate] = ['Shree Cement', '2026-11-14']
  const cost = { description: 'Cement', quantity: '10', unitCostPaise: 300_00, gstRateBps: 0 }
  // There is no cement in stock against a level of 5, but 10 are on order, and so no purchase is
  // drafted until that order is cancelled below.
  const order = await make('/purchase-orders', { vendorName, lines: [{ productId, ...cost }] })
  const owed = { vendorName, billDate, lines: [{ ...cost, description: 'Freight' }] }
  const bought = await make('/purchases/bills', owed)

  await send('PUT /agent/guardrails', { allowedKinds: AGENT_PROPOSAL_KINDS })
  clock.now += 4 * 86_400_000
  runClockwork(database, AREAS)
  const today = join(shop).send
  const drafts = async (ask = today) =>
    (await ask<{ data: AgentProposal[] }>('GET /agent/proposals')).data.data
      .map(({ summary }) => summary)
      .toSorted()
  expect(await drafts()).toEqual([
    'Pay ₹3,000.00 to Shree Cement, due on 14 Nov 2026.',
    'Remind Asha of ₹400.00, 4 days late.',
  ])
  // The sales role is told whom to remind, but not what the shop has to pay.
  expect(await drafts(join(shop, 'sales').send)).toEqual(['Remind Asha of ₹400.00, 4 days late.'])
  await today('POST /payments', { source: 'CASH', amountPaise: 400_00, contactId })
  await today(`POST /purchases/bills/${bought.id}/payments`, { mode: 'UPI', amountPaise: 1000_00 })
  // Read from the store, so the draft still says 3,000 after 1,000 were paid. Agreeing to it has
  // to fail, because the sum that was read is no longer the sum that is owed.
  const [read] = proposals(shop).list({ where: { kind: 'payment_draft' } })
  expect((await today(`POST /agent/proposals/${read?.id}/approve`, {})).details).toEqual({
    code: 'DRAFT_CHANGED',
  })
  await today('PUT /agent/guardrails', { autonomyLevel: 'DRAFT_AND_NOTIFY' })
  const { notifications } = (
    await today<{ notifications: { title: string }[] }>('GET /notifications')
  ).data
  expect(notifications.map(({ title }) => title)).toContain('The assistant has prepared a draft')
  // The reminder is gone with the payment of 400_00, and the other draft now says what is left:
  // 3,000 less 1,000.
  expect(await drafts()).toEqual(['Pay ₹2,000.00 to Shree Cement, due on 14 Nov 2026.'])

  await today(`POST /purchase-orders/${order.id}/cancel`, { reason: 'Too dear' })
  clock.now += 86_400_000
  runClockwork(database, AREAS)
  // With the order cancelled, nothing is on its way any more, and the next run drafts the
  // purchase.
  expect(proposals(shop).list({ where: { kind: 'purchase_draft' } })).toHaveLength(1)
})

test('what runs low is drafted at the cost of a piece, whatever it was packed in', async () => {
  const { shop, make, send, database, clock } = testShop('kirana', '2026-11-14T06:00:00Z')
  const soap = { name: 'Soap', hsnCode: '3401', sellingPricePaise: 30_00, defaultGstRateBps: 0 }
  const productId = (await make('/products', soap)).id
  await send(`PATCH /inventory-items/${productId}`, { reorderLevel: '30' })
  // A box of 24 for 480_00 makes 20_00 a piece. With 24 received and a level of 30, 6 pieces are
  // missing, worth 120_00; the price of the box would give 2,880_00.
  const box = { unit: 'BOX', unitFactor: '24', quantity: '1', unitCostPaise: 480_00 }
  const { id } = await make('/purchases/bills', {
    vendorName: 'Shree Soaps',
    billDate: '2026-11-14',
    lines: [{ productId, description: 'Soap', gstRateBps: 0, ...box }],
  })
  await send(`POST /purchases/bills/${id}/receive`, {})
  await send('PUT /agent/guardrails', { allowedKinds: ['purchase_draft'] })
  clock.now += 86_400_000
  runClockwork(database, AREAS)
  expect(proposals(shop).list()).toMatchObject([
    { valuePaise: 120_00, payload: { supplier: 'Shree Soaps', items: 'Soap: 6 PCS' } },
  ])
})
