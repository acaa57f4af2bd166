/*
 * Follows one customer's balance link from making it to the ways it ends: stopped by hand, phone
 * changed, email removed, time run out. The steps share one customer and one clock, so their order
 * matters: after a link has ended, the next step asks for a new one.
 */
import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'

test('a balance link opens one customer’s account, for 30 days or until it is stopped', async () => {
  const { make, send, app, clock } = testShop()
  const customer = async (displayName: string) => (await make('/contacts', { displayName })).id
  const [kiran, lata] = [await customer('Kiran <b>Patel</b>'), await customer('Lata Joshi')]
  const productId = (await make('/products', { name: 'Rice', hsnCode: '1006' })).id
  // The two amounts differ, so a 999 on Kiran's page would betray Lata's account.
  for (const [contactId, unitPricePaise] of [
    [kiran, 250_50],
    [lata, 999_00],
  ] as const) {
    const line = { productId, quantity: '1', unitPricePaise, gstRateBps: 0 }
    const invoiceDate = '2026-12-21T06:00:00.000Z'
    const { id } = await make('/invoices', { contactId, invoiceDate, lines: [line] })
    await send(`POST /invoices/${id}/issue`, {})
  }
  const link = async () =>
    (await send<{ url: string }>(`POST /contacts/${kiran}/balance-link`, {})).data.url
  const read = async (url: string) => (await app.request(new URL(url).pathname)).text()

  const url = await link()
  // A chat leaves a last dash out of the link.
  expect(url).toMatch(/\/[A-Za-z0-9]{25}$/)
  const page = await read(url)
  expect(page).toContain('Kiran &lt;b&gt;Patel')
  // The bill of ₹250.50 is rounded to the whole rupee, and the account shows it so.
  expect(page).toContain('₹251.00')
  expect(page).not.toMatch(/Lata|999/)
  const headers = { 'Accept-Language': 'gu-IN,gu;q=0.9' }
  const gujarati = await app.request(new URL(url).pathname, { headers })
  expect(await gujarati.text()).toContain('તમારો હિસાબ')
  // One character too many is enough for the link to open nothing.
  expect(await read(`${url}x`)).toContain('does not open anything')

  expect((await send(`DELETE /contacts/${kiran}/balance-link`)).data).toEqual({ revoked: 1 })
  expect(await read(url)).toContain('does not open anything')
  const reach = (changes: object) => send(`PATCH /contacts/${kiran}`, changes)
  await reach({ phone: '9825011223', email: 'kiran@example.com' })
  const ofWrong = await link()
  // The same number and address in another spelling, and a new alias, do not end the link: asking
  // again gives the same one.
  await reach({ phone: '+91 98250 11223', email: 'Kiran@example.com ', aliases: 'Kiranbhai' })
  expect(await link()).toBe(ofWrong)
  // Whoever has that number reads nothing any more.
  await reach({ phone: '9825011232' })
  expect(await read(ofWrong)).toContain('does not open anything')
  const ofMail = await link()
  await reach({ email: null })
  expect(await read(ofMail)).toContain('does not open anything')

  // A new link works at first, so it is the 31 days that end it.
  const newer = await link()
  expect(await read(newer)).toContain('₹251.00')
  clock.now += 31 * 86_400_000
  expect(await read(newer)).toContain('does not open anything')
})
