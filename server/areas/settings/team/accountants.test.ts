import { expect, onTestFinished, test } from 'vitest'
import type { CaGrant, CaLookup } from '#/settings/team/accountant/client'
import type { CaProposal } from '#/settings/team/rules/suggestions'
import type { GstFlag } from '#/tax/returns/client'
import { setOutbox } from '#server/core/alerts/outbox'
import { testShop } from '#server/demo/testShop'
import type { Role } from '#server/frame/shop'

const REKHA = { icaiMembershipNo: '412345' }

/** A shop, and what reaches its accountants by e-mail. */
function openWithOutbox(start?: string) {
  const server = testShop('retail', start)
  const mails: string[] = []
  setOutbox((_, text) => mails.push(text))
  onTestFinished(() => setOutbox(() => {}))
  const act = async (deed: string, more: Record<string, string> = {}): Promise<string> => {
    const address = /http:\/\/[^/]+(\S+)/.exec(
      mails.findLast((text) => text.includes('http')) ?? '',
    )
    const form = new FormData()
    for (const [name, value] of Object.entries({ deed, ...more })) form.set(name, value)
    const answer = await server.app.request(address?.[1] ?? '', { method: 'POST', body: form })
    return answer.text()
  }
  const { send } = server
  const invite = async (more: object = {}) =>
    (
      await send<CaGrant>('POST /ca-portal/requests', {
        ...REKHA,
        accessLevel: 'review-gst',
        ...more,
      })
    ).data
  return { ...server, mails, act, invite }
}

test('a corrected rate is suggested, approved twice, and charged once', async () => {
  const { make, send, act, invite, clock } = openWithOutbox()
  const { id: productId } = await make('/products', {
    name: 'Heater',
    hsnCode: '8516',
    sellingPricePaise: 6400_00,
    defaultGstRateBps: 500,
  })
  const { id: contactId } = await make('/contacts', { displayName: 'Asha' })
  const { id } = await make('/invoices', {
    contactId,
    invoiceDate: '2026-12-22T06:00:00Z',
    lines: [{ productId, quantity: '1', gstRateBps: 500 }],
  })
  await send(`POST /invoices/${id}/issue`, {})
  const bill = async () =>
    (
      await send<{ balanceDuePaise: number; debitedPaise: number; lines: { id: string }[] }>(
        `GET /invoices/${id}`,
      )
    ).data
  const line = `${id} ${(await bill()).lines[0]?.id}`
  await invite()
  await act('suggest', { line, percent: '18', text: 'too early' })
  await act('accept')
  expect(await act('suggest', { line, percent: '5', text: 'the same' })).toContain('role="alert"')
  await act('suggest', { line, percent: '18', text: 'A heater is taxed at 18%.' })

  const waiting = async () =>
    (await send<{ items: CaProposal[] }>('GET /gst-review/proposals')).data.items
  const [proposal, ...others] = await waiting()
  expect([proposal, others]).toMatchObject([
    {
      kind: 'DEBIT',
      submittedRateBps: 500,
      correctedRateBps: 1800,
      deltaTotalTaxPaise: 832_00,
      engineAgreed: true,
      proposedByName: 'Rekha Iyer',
    },
    [],
  ])
  clock.now += 60_000
  for (const press of ['first', 'again']) {
    const answer = await send(
      `POST /gst-review/proposals/${proposal?.id}/approve`,
      {},
      { 'Idempotency-Key': press },
    )
    expect(answer.status).toBe(200)
  }
  expect(await bill()).toMatchObject({ balanceDuePaise: 7552_00, debitedPaise: 832_00 })
  expect(await waiting()).toEqual([])
  const notes = await send<{ items: { id: string; totalPaise: number }[] }>(
    'GET /sales-debit-notes',
  )
  expect(notes.data.items.map(({ totalPaise }) => totalPaise)).toEqual([832_00])
  expect((await send('GET /gst-review/flags')).data).toMatchObject({ items: [] })
  const range = 'from=2026-12-01&to=2026-12-31'
  expect((await send(`GET /billing-reports/tax-summary?${range}`)).data).toMatchObject({
    netTaxPaise: 1152_00,
  })
  // As if it had been billed so from the start.
  const { data: gstr1 } = await send('GET /billing-reports/gstr-1-export?period=122026')
  expect(gstr1).toMatchObject({
    b2cs: [{ txval: 6400, rt: 18, camt: 576 }],
    hsn: { hsn_b2c: [{ hsn_sc: '8516', qty: 1, txval: 6400, rt: 18 }] },
  })

  // The other way round it is a credit note, and the bill is what it was.
  await act('suggest', { line, percent: '5', text: 'It was a spare part after all.' })
  const [back] = await waiting()
  expect(back).toMatchObject({ kind: 'CREDIT', deltaTotalTaxPaise: -832_00, engineAgreed: false })
  await send(`POST /gst-review/proposals/${back?.id}/approve`, {})
  expect((await bill()).balanceDuePaise).toBe(6720_00)
})

test('access is asked for, taken, and ends by itself', async () => {
  const { send, act, invite, join, shop, clock, mails } = openWithOutbox('2027-01-12T06:00:00Z')
  const find = async (query: string) =>
    (await send<CaLookup>(`GET /ca-portal/lookup?${query}`)).data
  expect(await find('icaiMembershipNo=999999')).toEqual({ found: false })
  expect(await find('membershipNo=412345&professionalType=cs')).toEqual({ found: false })
  expect(await find('email=dipti%40accounts.example')).toMatchObject({
    found: true,
    professionalType: 'unlicensed',
    supervisedBy: null,
  })

  const { id } = await invite({ expiryAt: '2027-10-20T06:00:00.000Z' })
  // Sent again after a lost answer, it is the same invitation.
  expect((await invite({ expiryAt: '2027-10-20T06:00:00.000Z' })).id).toBe(id)
  await act('accept')
  const manage = async (action: string, body: object = {}) =>
    (await send<CaGrant>(`POST /ca-portal/requests/${id}/${action}`, body)).data
  expect((await manage('extend', { months: 6 })).expiryAt?.slice(0, 10)).toBe('2028-01-13')

  await manage('pause', { reason: 'On leave' })
  expect(mails.at(-1)).toMatch(/paused your access: On leave$/)
  expect(await act('write', { text: 'Hello' })).toContain('has paused your access')
  await manage('resume')
  expect(await act('ask', { text: '<b>Send the bank statement</b>' })).toContain('&lt;b&gt;Send')
  expect((await send('GET /ca-chat/threads')).data).toEqual({
    threads: [{ grantId: id, unread: 1 }],
  })

  clock.now = Date.parse('2028-01-14T06:00:00Z')
  const later = await join(shop).send('GET /ca-portal/requests')
  expect(later.data).toMatchObject([{ status: 'expired' }])
  expect(await act('write', { text: 'Still there?' })).toContain('Your access has ended')
})

test('a rule that the shop sets aside is told to its accountants, with day and reason', async () => {
  const { send, shop, act, invite, join } = openWithOutbox()
  const reason = 'The licence is being renewed <now>'
  await send(`PATCH /businesses/${shop.id}`, { ruleOverride: { code: 'FSSAI_MISSING', reason } })
  await invite()
  const page = await act('accept')
  expect(page).toContain('<b>2026-12-22</b> Against the rule that a food business prints')
  expect(page).toContain('The licence is being renewed &lt;now&gt;')

  const asked = async (role: Role) =>
    (await join(shop, role).send<{ items: GstFlag[] }>('GET /gst-review/flags')).data.items
  expect(await asked('ca')).toMatchObject([{ reason, rule: { day: '2026-12-22' } }])
  expect(await asked('owner')).toEqual([])
})
