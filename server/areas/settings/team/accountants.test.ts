/*
 * Plays an accountant's access from end to end on a demo server: invitation, acceptance, suggested
 * rates, downloads, pause, expiry and erasure. The shop acts through requests of its members, the
 * accountant only through the address found in the latest mail with a link. A new invitation
 * therefore moves all later deeds to its own page. Time passes only when a test sets the clock,
 * and amounts are worked out by hand in the expectations.
 */
import { expect, onTestFinished, test } from 'vitest'
import type { CaGrant, CaLookup } from '#/settings/team/accountant/client'
import type { CaProposal } from '#/settings/team/rules/suggestions'
import type { GstFlag } from '#/tax/returns/client'
import type { TrialBalance } from '#/books/accounting/client'
import { grants } from '#server/core/accountants/grants'
import { setOutbox } from '#server/core/alerts/outbox'
import type { Business } from '#server/core/business/business'
import { eraseAccount, eraseBusiness } from '#server/core/farewell/erase'
import { issueTicket } from '#server/core/signIn/tickets'
import { userWithEmail } from '#server/core/signIn/users'
import { businessOfTrade } from '#server/demo/seedShop'
import { testShop } from '#server/demo/testShop'
import { type Role, Shop } from '#server/frame/shop'
import { derivedToken } from '#server/frame/tokens'

const REKHA = { icaiMembershipNo: '412345' }

/** A demo shop, and what reaches its accountants by e-mail. */
function openWithOutbox(start?: string) {
  const server = testShop('retail', start)
  const { database, owner } = server
  database.run("UPDATE users SET email = 'owner@demo.shop' WHERE id = :id", { id: owner.id })
  const mails: string[] = []
  setOutbox((to, text) => mails.push(`${to} ${text}`))
  // The outbox is shared by the whole module, so it is emptied of this test's collector, or later
  // mails would still land here.
  onTestFinished(() => setOutbox(() => {}))
  // Takes the latest mail that has a link and cuts off scheme and host, leaving the path. Mails
  // without a link are passed over; if there is none at all, the address is empty.
  const address = (): string =>
    /http:\/\/[^/]+(\S+)/.exec(mails.findLast((text) => text.includes('http')) ?? '')?.[1] ?? ''
  const act = async (deed: string, more: Record<string, string> = {}): Promise<string> => {
    // Posts the form without any session, as the page does for the accountant. The answer is the
    // whole page, including the sentence about a refusal.
    const form = new FormData()
    for (const [name, value] of Object.entries({ deed, ...more })) form.set(name, value)
    const answer = await server.app.request(address(), { method: 'POST', body: form })
    return answer.text()
  }
  // What is passed in more wins over the defaults, and a field set to undefined drops out of the
  // request. Another sender can be given once the clock has moved.
  const invite = async (more: object = {}, send = server.send) =>
    (
      await send<CaGrant>('POST /ca-portal/requests', {
        ...REKHA,
        accessLevel: 'review-gst',
        ...more,
      })
    ).data
  return { ...server, mails, address, act, invite }
}

test('a corrected rate is suggested, approved twice, and charged once', async () => {
  const { make, send, app, act, address, invite, clock } = openWithOutbox()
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
  // The form names a line by the id of the bill, a space and the id of the line.
  const line = `${id} ${(await bill()).lines[0]?.id}`
  await invite()
  // The invitation is not accepted yet, so this must leave nothing behind; the single proposal
  // found further down proves it.
  await act('suggest', { line, percent: '18', text: 'too early' })
  await act('accept')
  // The line was billed at 5% already, and a suggestion that changes nothing is refused with an
  // alert on the page.
  expect(await act('suggest', { line, percent: '5', text: 'the same' })).toContain('role="alert"')
  const suggested = await act('suggest', {
    line,
    percent: '18',
    text: 'A heater is taxed at 18%.',
  })
  expect(suggested).toContain('The shop has not decided yet.')
  const pageFor = async (asked: string) => (await app.request(`${address()}?${asked}`)).text()
  // Part of the number is enough to find the bill, and the form keeps the chosen period.
  const found = await pageFor('period=2026-12&bill=001')
  expect(found).toContain(`value="${line}"`)
  expect(found).toContain('name="period" value="2026-12"')
  // The query holds '<b>17' once decoded. It has to come back escaped, and no line may be offered.
  const missing = await pageFor('bill=%3Cb%3E17')
  expect(missing).toContain('There is no bill &lt;b&gt;17.')
  expect(missing).not.toContain(`value="${line}"`)
  await act('write', { text: 'Please look at the heater.' })
  const alerts = await send<{ notifications: { title: string }[] }>('GET /notifications')
  expect(alerts.data.notifications.map(({ title }) => title)).toEqual(
    expect.arrayContaining(['Rekha Iyer suggests another GST rate', 'Rekha Iyer wrote to you']),
  )

  const waiting = async () =>
    (await send<{ items: CaProposal[] }>('GET /gst-review/proposals')).data.items
  // One proposal and an empty rest: neither the early suggestion nor the one with the same rate
  // was kept. The tax goes from 5% to 18% of 6400, which is 13% or 832 rupees more.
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
  // The two presses carry different keys, so the idempotency key cannot be what holds back the
  // second. Approving itself has to notice that the proposal is settled, and still answer 200.
  for (const press of ['first', 'again']) {
    const answer = await send(
      `POST /gst-review/proposals/${proposal?.id}/approve`,
      {},
      { 'Idempotency-Key': press },
    )
    expect(answer.status).toBe(200)
  }
  // The bill was 6400 plus 5%, so 6720; with the 832 of the debit note 7552 is due.
  expect(await bill()).toMatchObject({ balanceDuePaise: 7552_00, debitedPaise: 832_00 })
  expect(await waiting()).toEqual([])
  const notes = await send<{ items: { id: string; totalPaise: number }[] }>(
    'GET /sales-debit-notes',
  )
  // A single note, although approval was pressed twice.
  expect(notes.data.items.map(({ totalPaise }) => totalPaise)).toEqual([832_00])
  expect((await send('GET /gst-review/flags')).data).toMatchObject({ items: [] })
  const range = 'from=2026-12-01&to=2026-12-31'
  // 18% of 6400 is 1152: the 320 of the bill and the 832 of the note together.
  expect((await send(`GET /billing-reports/tax-summary?${range}`)).data).toMatchObject({
    netTaxPaise: 1152_00,
  })
  // As if it had been billed so from the start.
  const { data: gstr1 } = await send('GET /billing-reports/gstr-1-export?period=122026')
  // The note is not shown apart: one row at 18% with the full value, of whose 1152 tax half, 576,
  // is central. The quantity stays 1 and is not counted again for the note.
  expect(gstr1).toMatchObject({
    b2cs: [{ txval: 6400, rt: 18, camt: 576 }],
    hsn: { hsn_b2c: [{ hsn_sc: '8516', qty: 1, txval: 6400, rt: 18 }] },
  })

  // The other way round it is a credit note, and the bill is what it was.
  await act('suggest', { line, percent: '5', text: 'It was a spare part after all.' })
  // From 18% back to 5% the same 832 is taken off. The engine does not agree, since it holds 18%
  // to be right for a heater.
  const [back] = await waiting()
  expect(back).toMatchObject({ kind: 'CREDIT', deltaTotalTaxPaise: -832_00, engineAgreed: false })
  await send(`POST /gst-review/proposals/${back?.id}/approve`, { note: 'The dealer agreed' })
  // 7552 less 832 gives the 6720 of the beginning.
  expect((await bill()).balanceDuePaise).toBe(6720_00)
  // The latest entry comes first, and the note given on approval is kept as its reason.
  expect((await send<object[]>('GET /businesses/team-activity')).data[0]).toMatchObject({
    subject: expect.stringMatching(/\d · Heater$/),
    reason: 'The dealer agreed',
  })
})

test('whether a rate is right for shoes goes by what a pair was sold for, also once some came back', async () => {
  const { make, send, act, invite } = openWithOutbox()
  const shoe = async (name: string, sellingPricePaise: number, defaultGstRateBps: number) => {
    const item = { name, sellingPricePaise, defaultGstRateBps, hsnCode: '64039990' }
    return { productId: (await make('/products', item)).id, quantity: '12' }
  }
  const { id: contactId } = await make('/contacts', { displayName: 'Asha' })
  const { id } = await make('/invoices', {
    contactId,
    invoiceDate: '2026-12-22T06:00:00Z',
    lines: [await shoe('School shoe', 640_00, 500), await shoe('Riding boot', 3_000_00, 1800)],
  })
  const { data: bill } = await send<{ lines: { id: string }[] }>(`POST /invoices/${id}/issue`, {})
  const [ofSchool, ofRiding] = bill.lines.map((line) => line.id)
  // Nine of twelve pairs go back, leaving 9000 of 36000 rupees. Spread over the twelve billed
  // pairs that would be 750 each and could pass for a cheap shoe; the boots were sold at 3000.
  const back = await make('/credit-notes', {
    originalInvoiceId: id,
    reason: 'Too small',
    lines: [{ originalInvoiceLineId: ofRiding, quantity: '9' }],
  })
  expect((await send(`POST /credit-notes/${back.id}/issue`, {})).error).toBeUndefined()
  await invite()
  await act('accept')
  // Each suggestion goes against the rate that was billed, and the engine has to stand by the
  // billed one both times.
  await act('suggest', { line: `${id} ${ofSchool}`, percent: '18', text: 'Leather' })
  await act('suggest', { line: `${id} ${ofRiding}`, percent: '5', text: 'Shoes' })
  const { data } = await send<{ items: CaProposal[] }>('GET /gst-review/proposals')
  // The latest suggestion comes first, so the boots stand before the school shoes.
  expect(
    data.items.map(({ itemName, engineAgreed, engineRateBps }) => [
      itemName,
      engineAgreed,
      engineRateBps,
    ]),
  ).toEqual([
    ['Riding boot', false, 1800],
    ['School shoe', false, 500],
  ])
})

test('access is asked for, taken, and ends by itself', async () => {
  const { send, act, invite, join, shop, clock, mails } = openWithOutbox('2027-01-12T06:00:00Z')
  const find = async (query: string) =>
    (await send<CaLookup>(`GET /ca-portal/lookup?${query}`)).data
  expect(await find('icaiMembershipNo=999999')).toEqual({ found: false })
  // The number exists, but not under this profession, so nobody is found.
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
  // Six months after 20 October 2027 would be in April 2028. The answer lies about a year after
  // the day of the test instead, so the extension is cut short.
  expect((await manage('extend', { months: 6 })).expiryAt?.slice(0, 10)).toBe('2028-01-13')

  await manage('pause', { reason: 'On leave' })
  // The reason given by the shop closes the mail.
  expect(mails.at(-1)).toMatch(/paused your access: On leave$/)
  // The page says why nothing was written. 'Hello' is not kept either: the thread below counts one
  // unread message, the request that follows the pause.
  expect(await act('write', { text: 'Hello' })).toContain('has paused your access')
  await manage('resume')
  // Markup typed by the accountant has to be shown as text.
  expect(await act('ask', { text: '<b>Send the bank statement</b>' })).toContain('&lt;b&gt;Send')
  expect((await send('GET /ca-chat/threads')).data).toEqual({
    threads: [{ grantId: id, unread: 1 }],
  })

  // One day past the new end. Nobody revokes anything here; moving the clock is enough to turn the
  // access to expired and to take its thread off the list.
  clock.now = Date.parse('2028-01-14T06:00:00Z')
  const later = await join(shop).send('GET /ca-portal/requests')
  expect(later.data).toMatchObject([{ status: 'expired' }])
  expect((await join(shop).send('GET /ca-chat/threads')).data).toEqual({ threads: [] })
  expect(await act('write', { text: 'Still there?' })).toContain('Your access has ended')
})

test('a rule that the shop sets aside is told to its accountants, with day and reason', async () => {
  const { send, shop, act, invite, join } = openWithOutbox()
  const reason = 'The licence is being renewed <now>'
  await send(`PATCH /businesses/${shop.id}`, { ruleOverride: { code: 'FSSAI_MISSING', reason } })
  await invite()
  // The rule was set aside before the accountant was invited, and the page still tells of it after
  // accepting.
  const page = await act('accept')
  expect(page).toContain('<b>2026-12-22</b> Against the rule that a food business prints')
  expect(page).toContain('The licence is being renewed &lt;now&gt;')

  const asked = async (role: Role) =>
    (await join(shop, role).send<{ items: GstFlag[] }>('GET /gst-review/flags')).data.items
  // The same request answers by role: the accountant in the team is told of the exception, the
  // owner who may set it is not.
  expect(await asked('ca')).toMatchObject([{ reason, rule: { day: '2026-12-22' } }])
  expect(await asked('owner')).toEqual([])
})

const DIPTI = { name: 'Dipti Shah', email: 'dipti@books.example' }
/**
 * The undefined number takes the place of Rekha's in the defaults and disappears from the request,
 * leaving the address as the only way to find somebody.
 */
const BY_EMAIL = { icaiMembershipNo: undefined, email: DIPTI.email }

/** A real shop with a bill of last month, and Dipti, who has an account and no shop. */
async function openWithDipti() {
  const server = openWithOutbox('2026-11-20T06:00:00Z')
  const { database, owner, shop, send, make, clock, invite, join } = server
  database.run("UPDATE users SET email = 'owner@shop.example' WHERE id = :id", { id: owner.id })
  const look = async (query: string) =>
    (await send<CaLookup>(`GET /ca-portal/lookup?${query}`)).data.found
  // Asked before she registers, to show that it is the account that makes her findable.
  expect(await look(`email=${DIPTI.email}`)).toBe(false)
  // The ticket is issued directly, which spares the test the steps before registration.
  const registrationToken = issueTicket(database, 'register', DIPTI.email, 30)
  await send('POST /auth/register', { ...DIPTI, registrationToken, password: 'long enough 1' })
  // Capital letters in the address make no difference.
  expect(await look('email=Dipti@Books.example')).toBe(true)
  // The invented people are for the demo shops.
  expect(await look('icaiMembershipNo=412345')).toBe(false)

  const { id: contactId } = await make('/contacts', { displayName: 'Asha' })
  const tea = { description: 'Tea', hsnCode: '0902', quantity: '1', gstRateBps: 500 }
  // 247.28 and 5% tax make 259.64, which is rounded to a bill of 260 rupees; the vouchers are
  // checked for that sum.
  const lines = [{ ...tea, unitPricePaise: 247_28 }]
  await make(`/invoices/${(await make('/invoices', { contactId, lines })).id}/issue`, {})

  // The shop opened on 20 November, so moving to 22 December makes this a bill of last month.
  clock.now = Date.parse('2026-12-22T06:00:00Z')
  const later = join(shop).send
  const grant = await invite(BY_EMAIL, later)
  const manage = (action: string) =>
    later(`POST /ca-portal/requests/${grant.id}/${action}`, { reason: 'For now' })
  // The sender that joined after the clock moved replaces the earlier one for the tests.
  return { ...server, send: later, grant, manage }
}

test('whoever has an account is invited by e-mail, and gets the books of a month or a year', async () => {
  const { app, send, act, address, mails } = await openWithDipti()
  expect(mails.at(-1)).toMatch(/^dipti@books\.example .* lets you see its books/)
  const read = async (path = '', lang = 'en') => {
    const answer = await app.request(address() + path, { headers: { 'Accept-Language': lang } })
    return { name: answer.headers.get('Content-Disposition'), text: await answer.text() }
  }
  const lastMonth = '/trial-balance?period=2026-11&format=csv'
  // Only a file carries this header. Before the invitation is accepted the same address gives a
  // page.
  expect((await read(lastMonth)).name).toBeNull()
  expect(await act('accept')).toContain('November 2026')

  const { text, name } = await read(lastMonth)
  expect(name).toContain('trial-balance-2026-11.csv')
  const { data } = await send<TrialBalance>('GET /accounting/trial-balance?asOf=2026-11-30')
  // The file leaves a cell empty where the amount is zero.
  const rupees = (paise: number) => (paise ? (paise / 100).toFixed(2) : '')
  // Every row that the shop sees itself must be in the accountant's file, with the same figures.
  for (const { code, name: account, debitPaise, creditPaise } of data.rows) {
    expect(text).toContain(`${code},${account},${rupees(debitPaise)},${rupees(creditPaise)}\r\n`)
  }
  expect(data.rows.length).toBeGreaterThan(2)

  const page = (await read('?period=FY2026-27', 'gu-IN,gu;q=0.9,en;q=0.8')).text
  expect(page).toContain('ટ્રાયલ બેલેન્સ')
  // Gathers the links of the page as the accountant could follow them, made relative to the
  // address and with the escaped ampersand turned back.
  const links = [...page.matchAll(/href="([^"]+)"/g)].map(([, link = '']) =>
    link.replace(address(), '').replace('&amp;', '&'),
  )
  const files: string[] = []
  // A PDF takes a browser.
  for (const link of links.filter((one) => !one.endsWith('pdf'))) {
    files.push(/"(.+)"/.exec((await read(link)).name ?? '')?.[1] ?? link)
  }
  // The year began in April and the clock stands in December, so there are nine monthly returns
  // and none for the months to come. A link that gave no file would show up here as itself.
  expect(files).toEqual([
    ...['trial-balance', 'profit-loss', 'balance-sheet', 'cash-flow', 'gstr-3b'].map(
      (book) => `${book}-FY2026-27.xlsx`,
    ),
    ...['04', '05', '06', '07', '08', '09', '10', '11', '12'].map(
      (month) => `GSTR1_DRAFT-FOR-CA_${month}2026.json`,
    ),
    'tally-masters-FY2026-27.xml',
    'tally-vouchers-FY2026-27.xml',
  ])
  expect((await read('/vouchers?period=2026-11')).text).toContain('<AMOUNT>-260.00</AMOUNT>')
  // There was no bill in October; the file is still given, only without amounts.
  expect((await read('/vouchers?period=2026-10')).text).not.toContain('<AMOUNT>')
  expect((await read('/diary?period=2026-11')).text).toContain('There is no such book.')

  const { data: log } = await send<{ type: string; subject: string }[]>(
    'GET /businesses/team-activity',
  )
  const told = log.flatMap(({ type, subject }) => (type === 'BOOKS_DOWNLOADED' ? subject : []))
  // The three beyond the links are the first trial balance and the two voucher files. The refused
  // download and the unknown book left no entry.
  expect(told).toHaveLength(files.length + 3)
  // The log runs from the latest to the earliest, so the first download stands last.
  expect(told.at(-1)).toBe('Dipti Shah · trial-balance-2026-11.csv')
})

test('no address of the page gives a book to anybody whose access is not active now', async () => {
  const { app, database, shop, act, address, manage, invite, send, grant } = await openWithDipti()
  const statements = ['trial-balance', 'profit-loss', 'balance-sheet', 'cash-flow']
  const books = [...statements, 'gstr-3b', 'gstr-1', 'masters', 'vouchers']
  // Tries every book at an address and names those that really came as files, with 'page' added if
  // the page itself links to the vouchers. An empty list means that nothing at all was given.
  const given = async (at = address()) => {
    const asked = books.map(async (book) => {
      // This book takes its month as 112026, the others as 2026-11.
      const period = book === 'gstr-1' ? '112026' : '2026-11'
      const answer = await app.request(`${at}/${book}?period=${period}`)
      return answer.headers.has('Content-Disposition') ? [book] : []
    })
    const page = await (await app.request(at)).text()
    return [...(await Promise.all(asked)).flat(), ...(page.includes('/vouchers') ? ['page'] : [])]
  }
  const all = [...books, 'page']
  expect(await given()).toEqual([])
  await act('accept')
  expect(await given()).toEqual(all)

  // Another shop's id, another access, and a secret that is guessed, cut or made elsewhere.
  const other = new Shop(database, 'shop-2')
  other.records<Business>('business').add(businessOfTrade('kirana'), other.id)
  // A copy of the accepted access in the second shop, so that a refusal there is due to the
  // address and not to the status.
  const theirs = grants(other).add({ ...grants(shop).get(grant.id) })
  const secret = address().split('/').at(-1) ?? ''
  const foreign = derivedToken(`accountant ${theirs.id}`, 'another secret')
  // The first address has the right secret for its grant and fails only because that grant is not
  // in the other shop. The second borrows the secret of another grant, and the third was derived
  // from a different server secret.
  for (const at of [
    `/accountant/${other.id}/${grant.id}/${secret}`,
    `/accountant/${other.id}/${theirs.id}/${secret}`,
    `/accountant/${other.id}/${theirs.id}/${foreign}`,
    `/accountant/${shop.id}/${grant.id}/${secret.slice(0, -1)}`,
    `/accountant/${shop.id}/${grant.id}/x`,
  ]) {
    expect(await given(at)).toEqual([])
  }

  await manage('pause')
  expect(await given()).toEqual([])
  // The accountant cannot lift the pause by accepting once more.
  await act('accept')
  expect(await given()).toEqual([])
  await manage('resume')
  expect(await given()).toEqual(all)
  await manage('revoke')
  expect(await given()).toEqual([])

  // Invited again at another address: the link in the first mailbox opens nothing.
  await invite(BY_EMAIL, send)
  const first = address()
  const moved = 'shah@books.example'
  // The account itself moves to a new mailbox; the invitation already sent does not follow it.
  database.run('UPDATE users SET email = :moved WHERE email = :email', {
    moved,
    email: DIPTI.email,
  })
  await invite({ ...BY_EMAIL, email: moved }, send)
  expect(address()).not.toBe(first)
  await act('accept')
  // The new access is active while the old address is tried, so the old one must fail for itself
  // and not for lack of any access.
  expect([await given(first), await given()]).toEqual([[], all])

  // She was in the team of a shop that is gone now, and keeps these books all the same.
  const dipti = userWithEmail(database, moved)!
  // Makes her a member of the second shop before it is erased. Her account has to outlast that,
  // together with the access to the first shop.
  other.run("INSERT INTO members (business_id, user_id, role) VALUES (:business, :id, 'staff')", {
    id: dipti.id,
  })
  eraseBusiness(other, (name) => name)
  expect([userWithEmail(database, moved)?.name, await given()]).toEqual([DIPTI.name, all])

  // Erasing the account ends the access at once, without the shop revoking it.
  eraseAccount(shop, dipti.id)
  expect(await given()).toEqual([])
  // Both tables are read whole, so a name or address copied into any record or log entry would be
  // noticed.
  const kept = JSON.stringify(
    ['records', 'activity'].map((table) => database.rows(`SELECT * FROM ${table}`)),
  )
  expect(kept).not.toMatch(/Dipti|@books\.example/)
  const { data: list } = await send<CaGrant[]>('GET /ca-portal/requests')
  // The shop keeps the entry in its list, revoked and without her name.
  expect(list[0]).toMatchObject({ caName: 'Deleted User', status: 'revoked' })
})
