/*
 * Tests payment links from the making of one to its end: paid, paid in part, expired, or stopped
 * because its bill or gateway changed. owed() sets up a shop with one issued bill and the few
 * calls that the tests share, and passes both refusals on the way, so each test begins with a
 * gateway that works. Requests go to the app in the same process, and time moves by the shop's own
 * clock, so nothing waits. The tests follow the balance and the list of link states, as a page
 * could say one thing and the books another.
 */
import { expect, onTestFinished, test } from 'vitest'
import type { PaymentLink } from '#/money/gateway/rules/links'
import type { SlipExtras } from '#/sell/issued/types'
import { setOutbox } from '../../core/alerts/outbox'
import { gateways } from '../../core/collect/gateways'
import { makeLink } from '../../core/collect/paymentLinks'
import { setRegistered } from '../../core/business/registrations'
import { testShop } from '../../demo/testShop'

/**
 * Goes along as a header when an issued bill is changed or a payment cancelled. It is
 * percent-encoded because it has a space in it.
 */
const REASON = { 'X-Edit-Reason': 'Typed%20wrongly' }

/** A bill of ₹1,652 on credit: ₹1,400 with 18 % GST. */
async function owed() {
  const server = testShop()
  const { make, shop, send, app } = server
  const contactId = (await make('/contacts', { displayName: 'Kiran', stateCode: '24' })).id
  // 1400_00 is ₹1,400 in paise, and 1800 basis points are 18 %: 1,400 + 252 = ₹1,652, the sum that
  // the tests below count from.
  const tax = { hsnCode: '8517', defaultGstRateBps: 1800, sellingPricePaise: 1400_00 }
  const productId = (await make('/products', { name: 'Phone', ...tax })).id
  const lines = [{ productId, quantity: '1' }]
  const bill = { contactId, invoiceDate: '2026-12-22T06:00:00.000Z', lines }
  const { id } = await make('/invoices', bill)
  await make(`/invoices/${id}/issue`, {})
  // Gives the whole answer and not just its data, since some tests want the link and others the
  // code of the refusal.
  const ask = () => send<PaymentLink>(`POST /payment-links/invoices/${id}`, {})
  const links = async () =>
    (await send<PaymentLink[]>(`GET /payment-links/invoices/${id}`)).data.map((one) => one.status)
  /** Looks at the page, or presses a button on it. */
  async function open(url: string, amount?: string): Promise<string> {
    // The path alone is requested, without the host. An amount makes it a POST as a form sends it;
    // without one it is a plain look that must change nothing.
    const body = new FormData()
    if (amount !== undefined) body.set('amount', amount)
    const press = amount === undefined ? {} : { method: 'POST', body }
    return (await app.request(new URL(url).pathname, press)).text()
  }
  const balance = async () =>
    (await send<{ balanceDuePaise: number }>(`GET /invoices/${id}`)).data.balanceDuePaise
  // The registration is checked before the gateway: with neither there, the first refusal names
  // the registration, and the second appears once that is settled.
  expect((await ask()).details?.code).toBe('AVAILABLE_AFTER_REGISTRATION')
  setRegistered(shop, 'collect')
  expect((await ask()).details?.code).toBe('NO_GATEWAY')
  gateways(shop).add({
    provider: 'razorpay',
    mode: 'test',
    keyIdMasked: 'rzp_••',
    isActive: true,
    lastTestOk: true,
  })
  return { ...server, id, contactId, ask, links, open, balance }
}

test('a customer pays a bill through its link, once, and only by pressing', async () => {
  const { ask, links, open, balance, send } = await owed()
  const { data: link } = await ask()
  expect(link).toMatchObject({ status: 'ACTIVE', amountPaise: 1652_00 })
  expect(link.shareText).toContain(link.url)
  // Asking again for the same open sum hands out the same link, not a second one.
  expect((await ask()).data.id).toBe(link.id)

  expect(await open(link.url)).toContain('₹1,652.00')
  // One letter too many in the code, and neither looking nor pressing opens anything.
  expect(await open(`${link.url}x`)).toContain('does not open anything')
  // One paisa above the bill is refused, and the page says why.
  expect(await open(link.url, '1652.01')).toContain('at most what the bill asks for')
  expect(await open(`${link.url}x`, '1652')).toContain('does not open anything')
  expect(await balance()).toBe(1652_00)

  expect(await open(link.url, '652')).toContain('Part of it is paid')
  // The first press left the link PARTIALLY_PAID, so the second finds it no longer active and just
  // shows the page. Paid twice, the balance would be 348 and not 1,000.
  expect(await open(link.url, '652')).toContain('Part of it is paid')
  expect(await balance()).toBe(1000_00)
  // What is left gets a link of its own, for ₹1,000.
  const rest = await ask()
  expect(rest.data).toMatchObject({ status: 'ACTIVE', amountPaise: 1000_00 })
  expect(await open(rest.data.url, '1000')).toContain('Paid. Thank you.')
  // The newest link comes first.
  expect(await links()).toEqual(['PAID', 'PARTIALLY_PAID'])
  expect((await ask()).details?.code).toBe('NOTHING_DUE')
  const { data } = await send<{ items: object[] }>('GET /payments')
  expect(data.items).toMatchObject([
    { source: 'UPI', amountPaise: 1000_00, status: 'MATCHED' },
    { source: 'UPI', amountPaise: 652_00, status: 'MATCHED' },
  ])
})

const DAY_MS = 86_400_000

test('a link lives 30 days from when it was last handed out, and those of before go on opening', async () => {
  const { ask, id, open, shop, clock } = await owed()
  const { data: link } = await ask()
  // The 25 characters at the end are the secret part, and the older form of address built below
  // carries the same ones.
  expect(link.url).toMatch(/^http:\/\/localhost\/p\/\w{25}$/)
  const before = `http://localhost/pay/${shop.id}/${link.id}/${link.url.split('/').at(-1)}`
  expect(await open(before)).toContain('₹1,652.00')
  // Handed out again on day 25, the link starts its 30 days anew. Day 54 is 29 days after that and
  // still opens it; day 56 is 31 days after, and it has expired under both addresses.
  clock.now += 25 * DAY_MS
  expect(makeLink(shop, id, 'http://localhost').url).toBe(link.url)
  clock.now += 29 * DAY_MS
  expect(await open(link.url)).toContain('₹1,652.00')
  clock.now += 2 * DAY_MS
  for (const url of [link.url, before]) expect(await open(url)).toContain('This link has expired')
})

test('whoever gets the bill meanwhile finds the link with it', async () => {
  const { ask, id, contactId, make, send } = await owed()
  const paper = `/billing-deliveries/documents/INVOICE/${id}`
  const sent: string[] = []
  setOutbox((_to, text) => sent.push(text))
  onTestFinished(() => setOutbox(() => {}))
  // Reads the two places where a customer would find the link: the slip that is printed, and the
  // second line of the e-mail. Without a link that line must be missing altogether.
  const told = async () => {
    const { data } = await send<{ slip: SlipExtras }>(`GET ${paper}/preview?printFormat=A4`)
    await send(`POST ${paper}/send`, { channel: 'EMAIL', recipientEmail: 'kiran@example.com' })
    return [data.slip.payLink, sent.at(-1)?.split('\n')[1]]
  }
  expect(await told()).toEqual([null, undefined])
  const { url } = (await ask()).data
  expect(await told()).toEqual([url, `Pay online: ${url}`])
  // Settled by hand, outside the link, the bill owes nothing, and its link goes from both places.
  const { id: paid } = await make('/payments', { source: 'UPI', amountPaise: 1652_00, contactId })
  const allocations = [{ invoiceId: id, amountPaise: 1652_00 }]
  await make(`/payments/${paid}/allocate`, { allocations })
  expect(await told()).toEqual([null, undefined])
})

test('a link stops when its bill owes another amount, and with the gateway that made it', async () => {
  const { ask, id, contactId, links, open, make, send, balance } = await owed()
  const { data: first } = await ask()
  const { id: paymentId } = await make('/payments', {
    source: 'CASH',
    amountPaise: 700_00,
    contactId,
  })
  const allocations = [{ invoiceId: id, amountPaise: 700_00 }]
  await make(`/payments/${paymentId}/allocate`, { allocations })
  // A link asks for a fixed sum. With ₹700 paid otherwise, one for ₹1,652 would ask too much, so
  // it is cancelled and not changed.
  expect(await links()).toEqual(['CANCELLED'])
  expect(await open(first.url, '1652')).toContain('This link has stopped')

  const { data: second } = await ask()
  // 1,652 - 700 = ₹952.
  expect(second.amountPaise).toBe(952_00)
  // The bill owes the first amount again: the first link stays what it was told to be.
  await send(`POST /payments/${paymentId}/cancel`, {}, REASON)
  expect(await balance()).toBe(1652_00)
  expect(await links()).toEqual(['CANCELLED', 'CANCELLED'])

  // It was somebody else who bought: the first customer has been asked for the money.
  await ask()
  const { id: buyer } = await make('/contacts', { displayName: 'Meena', stateCode: '24' })
  await send(`PATCH /invoices/${id}`, { contactId: buyer }, REASON)
  expect(await links()).toEqual(['CANCELLED', 'CANCELLED', 'CANCELLED'])

  await ask()
  await send('DELETE /payment-gateway/settings/razorpay')
  expect(await links()).toEqual(['CANCELLED', 'CANCELLED', 'CANCELLED', 'CANCELLED'])
  // The shop is still registered, so this time it is the missing gateway that refuses.
  expect((await ask()).details?.code).toBe('NO_GATEWAY')
})
