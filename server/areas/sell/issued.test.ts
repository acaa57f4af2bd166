/*
 * Follows issued bills through what is made of them: previews, PDFs, receipts, shared links, an
 * SMS, cancelling and withdrawing. Most tests begin with `soldBill`, which goes through the
 * server's own routes to a part-paid bill and hands back the test shop along with the bill's id
 * and path. The tests then call routes with `send` or `make`, use `app.request` where the raw
 * answer matters, and reach into `shop` for settings and records. Time passes only where a test
 * moves `clock.now`, so the checks before and after such a step depend on their order.
 */
import { findBrowser } from '../../core/papers/findBrowser'
import { expect, test } from 'vitest'
import {
  defaultColourFor,
  defaultFor,
  type TemplateCatalogue,
} from '#/sell/issued/delivery/rules/billLook'
import { SMS_SEGMENT, smsText } from '#/sell/issued/messages/messageText'
import type { SlipDocument } from '#/sell/issued/types'
import { styleOf } from '../../core/papers/looks'
import { receiptPage } from '../../core/papers/receipts'
import { inWords } from '../../core/papers/inWords'
import { savePrintSettings } from '../../core/settings/printSettings'
import { type Business, businessOf } from '../../core/business/business'
import { deliveries, shareLink } from '../../core/papers/deliveries'
import { testShop } from '../../demo/testShop'
import type { Shop } from '../../frame/shop'
import { decodedPath } from '#test/decodedPath'

/**
 * Writes straight to the shop's business record, without a route.
 */
const businessHas = (shop: Shop, more: Partial<Business>) =>
  shop.records<Business>('business').change(businessOf(shop).id, more)

/**
 * Sells 3 × 3333 paise of tea at 500 basis points, which comes to 10500 paise, and pays 5000 of
 * it. The customer's name mixes Gujarati script with a tag, so that the tests of pages and
 * receipts can see what becomes of both.
 */
async function soldBill() {
  const server = testShop()
  const { make, send } = server
  const contactId = (await make('/contacts', { displayName: 'રમેશ <b>', stateCode: '24' })).id
  const product = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 3333, defaultGstRateBps: 500 }
  const productId = (await make('/products', product)).id
  const lines = [{ productId, quantity: '3' }]
  const { id } = await make('/invoices', { contactId, invoiceDate: '2026-12-22T06:00:00Z', lines })
  const paper = `/billing-deliveries/documents/INVOICE/${id}`
  // Asked before the bill is issued, since a draft has no paper to show.
  const draft = await send(`GET ${paper}/preview?printFormat=A4`)
  expect(draft.details?.code).toBe('NOT_ISSUED')
  await send(`POST /invoices/${id}/issue`, {})
  const payment = { source: 'CASH', amountPaise: 5000, contactId }
  const { id: paymentId } = await make('/payments', payment)
  const allocations = [{ invoiceId: id, amountPaise: 5000 }]
  // Puts the 5000 paise against this bill. The 5500 that remain are the ₹55.00 which the payment
  // code and the shared page must show.
  await send(`POST /payments/${paymentId}/allocate`, { allocations })
  return { ...server, id, paper }
}

test('the server’s paper has the bill’s figures and what was paid', async () => {
  const { send, paper, id } = await soldBill()
  // 99.99 with 5 per cent: 2.50 a head, and a paisa rounded up.
  const { data } = await send<{ document: SlipDocument }>(`GET ${paper}/preview?printFormat=A4`)
  // The tax on 9999 paise is 499.95, and half of that, 249.975, rounds to 250. So 9999 + 250 + 250
  // + 1 = 10500, a whole number of rupees.
  expect(data.document).toMatchObject({
    taxableAmountPaise: 9999,
    cgstPaise: 250,
    sgstPaise: 250,
    roundOffPaise: 1,
    totalPaise: 10_500,
    paidBy: [{ source: 'CASH', amountPaise: 5000 }],
    paidInCash: true,
  })
  const furniture = await send(`GET /invoices/${id}/print`)
  expect(furniture.data).toMatchObject({ totalInWords: 'Rupees One Hundred Five Only' })
  // The digits are grouped the Indian way with the paise last: 12 crore, 34 lakh, 56 thousand, 789
  // rupees and 05 paise.
  expect(inWords(12_34_56_789_05)).toBe(
    'Rupees Twelve Crore Thirty Four Lakh Fifty Six Thousand Seven Hundred Eighty Nine and Five Paise Only',
  )
})

test('the payment code opens a UPI application with what is still owed', async () => {
  const { send, paper, shop } = await soldBill()
  // The @ and the & have a meaning of their own in an address, so both must arrive escaped.
  savePrintSettings(shop, { bankUpiId: 'asha@upi', upiPayeeName: 'Asha & Sons' })
  const { data } = await send<{ slip: { upiBox: { qr: { size: number; path: string } } } }>(
    `GET ${paper}/preview?printFormat=A4`,
  )
  // Reads the drawn code back instead of trusting the text it was made from. The amount is 10500
  // less 5000 paise, written in rupees with two decimals, and only the start of the note is fixed.
  expect(await decodedPath(data.slip.upiBox.qr)).toMatch(
    /^upi:\/\/pay\?pa=asha%40upi&pn=Asha%20%26%20Sons&am=55\.00&cu=INR&tn=INV/,
  )
})

test('the PDF comes as a file', async () => {
  const { app, owner, paper } = await soldBill()
  // Goes past `send` because the headers and the body itself are looked at.
  const answer = await app.request(`/api/v1${paper}/pdf?printFormat=A5&copies=ORIGINAL`, {
    headers: { Authorization: `Bearer ${owner.token}` },
  })
  // These two checks stand before the search for a browser, so the PDF has to come on a machine
  // without one as well.
  expect(answer.headers.get('Content-Type')).toBe('application/pdf')
  expect((await answer.text()).slice(0, 5)).toBe('%PDF-')
  // Asks for two copies of the bill at once and gives back the drawn pages.
  const pagesOn = async (format: string) => {
    const pages = await app.request(
      `/api/v1${paper}/pages?printFormat=${format}&copies=ORIGINAL,DUPLICATE`,
      {
        headers: { Authorization: `Bearer ${owner.token}` },
      },
    )
    const { data } = (await pages.json()) as { data: { pages: { ratio: number }[] } }
    return data.pages
  }
  // A machine without a browser draws none.
  if (!findBrowser()) return
  // One page for each copy.
  expect(await pagesOn('A4')).toHaveLength(2)
  const [strip, ...more] = await pagesOn('THERMAL_80')
  expect(more).toHaveLength(1)
  // 80 mm across, and some 15 cm long for a bill of one line.
  expect(strip?.ratio).toBeGreaterThan(0.3)
  // The ratio is width over height: 80 by 150 mm gives about 0.53. The bounds leave room for
  // strips between roughly 89 and 267 mm long.
  expect(strip?.ratio).toBeLessThan(0.9)
})

test('a layout and its colour are chosen once, and bills are drawn in them', async () => {
  const { send, shop } = await soldBill()
  const preferences = '/billing-deliveries/pdf-template-preferences'
  // `body` is spread last, so a test can replace the template or leave the colour out.
  const choose = (body: object) =>
    send(`PUT ${preferences}`, { template: 'MODERN', documentType: 'INVOICE', ...body })
  // Plain objects inherit a property called `constructor`, so a bare lookup by name would take it
  // for a known template.
  expect((await choose({ template: 'constructor' })).details?.code).toBe('UNKNOWN_TEMPLATE')
  // Put into a style sheet as it stands, this text would end the rule around it. Colours are
  // chosen by the name of a preset instead.
  expect((await choose({ colour: '#FFF;}' })).details?.code).toBe('UNKNOWN_COLOUR')
  await choose({ colour: 'RUBY_RED' })
  // No colour is sent this time, and the one chosen before must survive, as the check on the
  // catalogue below shows.
  await choose({})
  const { data } = await send<TemplateCatalogue>('GET /billing-deliveries/templates')
  expect([defaultFor(data, 'INVOICE'), defaultColourFor(data, 'INVOICE')]).toEqual([
    'MODERN',
    'RUBY_RED',
  ])
  expect(styleOf(shop, 'INVOICE')).toContain(data.colourPresets?.['RUBY_RED'])
  // A layout given as third argument goes before the stored MODERN.
  expect(styleOf(shop, 'INVOICE', 'CLASSICAL')).not.toContain('.lines th {')
})

test('many bills are one file', async () => {
  const { app, owner, send, id } = await soldBill()
  const path = '/billing-deliveries/documents/INVOICE/bulk-pdf'
  // The same bill is named twice and must be drawn twice: duplicates are not folded together.
  const started = await send<{ jobId: string }>(`POST ${path}`, {
    ids: [id, id],
    printFormat: 'A4',
  })
  const { jobId } = started.data
  const job = await send<{ status: string }>(`GET /billing-deliveries/bulk-pdf/${jobId}`)
  // The job is looked up once, without waiting in a loop, so it has to be ready by then.
  expect(job.data).toMatchObject({ status: 'READY', done: 2, total: 2 })
  const file = await app.request(`/api/v1/billing-deliveries/bulk-pdf/${jobId}/file`, {
    headers: { Authorization: `Bearer ${owner.token}` },
  })
  // The word boundary keeps out `/Type /Pages`, the node that groups the pages in a PDF, which
  // would otherwise add to the count.
  expect((await file.text()).match(/\/Type \/Page\b/g)).toHaveLength(2)
})

test('a receipt names the bills that were paid, and stays the same until more are', async () => {
  const { make, send, id, shop } = await soldBill()
  const { data } = await send<{ items: { id: string }[] }>('GET /payments')
  // `soldBill` does not return its payment, but it made just one, so the first in the list is the
  // right one.
  const paymentId = data.items[0]?.id
  const receipt = await make(`/payments/${paymentId}/receipt`, {})
  expect(receipt).toMatchObject({
    receiptNumber: expect.stringMatching(/^REC\//),
    documentSnapshot: { amountPaise: 5000, payerName: 'રમેશ <b>', allocations: [{ invoiceId: id }] },
  })
  // Asking again gives back the same receipt and uses up no new number.
  expect((await make(`/payments/${paymentId}/receipt`, {})).id).toBe(receipt.id)
  const look = { template: 'MODERN', documentType: 'RECEIPT', colour: 'RUBY_RED' }
  await send('PUT /billing-deliveries/pdf-template-preferences', look)
  // The receipt was made before the layout was chosen, yet its page is drawn in the new one: the
  // look is not frozen with the figures.
  expect(receiptPage(shop, receipt.id, 'A5')).toContain(styleOf(shop, 'RECEIPT', 'MODERN'))
  // This payment has neither a customer nor a bill, so there is nothing that a receipt could say
  // was paid.
  const free = await make('/payments', { source: 'UPI', amountPaise: 100 })
  const refused = await send(`POST /payments/${free.id}/receipt`, {})
  expect(refused.details?.code).toBe('NOT_APPLIED')
  // It pays an old balance, for which there is no bill.
  const party = await make('/contacts', { displayName: 'Asha', openingBalancePaise: 90_00 })
  const onAccount = { source: 'CASH', amountPaise: 70_00, contactId: party.id }
  const old = await make('/payments', onAccount)
  const paper = await make(`/payments/${old.id}/receipt`, {})
  expect(paper).toMatchObject({ documentSnapshot: { cashPaise: 70_00, payerName: 'Asha' } })
  expect(receiptPage(shop, paper.id, 'A5')).toContain('₹70.00')
})

/**
 * Gujarati first and English second, as a phone would ask. The texts expected on the shared pages
 * are in Gujarati for this reason.
 */
const GUJARATI = { headers: { 'Accept-Language': 'gu-IN,en;q=0.8' } }

test('a link shows the bill until it is withdrawn or old, and counts each look and each PDF', async () => {
  const { app, send, paper, id, shop } = await soldBill()
  businessHas(shop, { tradeName: 'Jalaram Provision Store', phone: '98250 41736' })
  // Sends no token: whoever has the address can open the page without signing in.
  const look = async (url: string) => {
    const answer = await app.request(url, GUJARATI)
    return { status: answer.status, headers: answer.headers, text: await answer.text() }
  }
  const { data } = await send<{ shareUrl: string }>(`POST ${paper}/share-link`, {})
  const chosen = { template: 'MODERN', documentType: 'INVOICE', colour: 'SAFFRON' }
  // Chosen after the link was made, and the page must follow it all the same.
  await send('PUT /billing-deliveries/pdf-template-preferences', chosen)
  const shown = await look(data.shareUrl)
  // The tag in the name has to arrive as text, or the page would take it for markup.
  expect(shown.text).toContain('રમેશ &lt;b&gt;')
  expect(shown.text).toContain(styleOf(shop, 'INVOICE'))
  expect(shown.text).toMatch(/₹55\.00<\/strong>આપવાના બાકી/)
  // The page shows a customer's bill, so caches must not store it. Its address is all that is
  // needed to open it, so the browser must not pass it on to the next site.
  expect([shown.headers.get('Cache-Control'), shown.headers.get('Referrer-Policy')]).toEqual([
    'no-store',
    'no-referrer',
  ])
  // The PDF's address is taken from the page itself, as a reader would follow it.
  const [pdf = ''] = /\/s\/\w+\/pdf/.exec(shown.text) ?? []
  const file = await look(pdf)
  expect([file.text.slice(0, 5), file.headers.get('Referrer-Policy')]).toEqual([
    '%PDF-',
    'no-referrer',
  ])
  // With its last character changed, the address belongs to no link, and the answer must not tell
  // whose shop this is.
  const wrong = await look(`${data.shareUrl.slice(0, -1)}!`)
  expect([wrong.status, wrong.text.includes('Jalaram')]).toEqual([404, false])

  const list = () =>
    send<{ id: string; events: { type: string }[] }[]>(
      `GET /billing-deliveries?documentType=INVOICE&documentId=${id}`,
    )
  const [delivery] = (await list()).data
  // One look and one PDF are counted; the wrong address has left no event.
  expect(delivery?.events.map(({ type }) => type)).toEqual(['VIEWED', 'DOWNLOADED'])
  // The last part of the address is what opens the bill, so the list of deliveries must not give
  // it away.
  expect(JSON.stringify(delivery)).not.toContain(data.shareUrl.split('/').at(-1))
  await send(`POST /billing-deliveries/${delivery?.id}/revoke`, {})
  // Withdrawing the link ends the page and its PDF together. Unlike a wrong address, a link that
  // has ended still names the shop and its phone, so that the customer can ask for a new one.
  for (const url of [data.shareUrl, pdf]) {
    const ended = await look(url)
    expect(ended.status).toBe(404)
    expect(ended.text).toContain('આ લિંક હવે ખૂલતી નથી.')
    expect(ended.text).toMatch(/Jalaram Provision Store<br><a href="tel:9825041736">98250 41736/)
  }
  const template = 'ELEGANT_SERIF'
  const later = await send<{ shareUrl: string }>(`POST ${paper}/share-link`, { template })
  // A template sent along with the request belongs to that link and goes before the shop's stored
  // choice.
  expect((await look(later.data.shareUrl)).text).toContain(styleOf(shop, 'INVOICE', template))
})

const DAY_MS = 86_400_000

test('a link that is handed out again lives 30 days from then, also one of an earlier version', async () => {
  const { app, clock, id, shop } = await soldBill()
  const share = () => shareLink(shop, 'INVOICE', id).shareUrl
  const status = async (url: string) => (await app.request(url, GUJARATI)).status
  const url = share()
  // Takes `codeMark` off the stored link, to get a record as an earlier version would have left
  // it.
  const { codeMark: _, ...link } = deliveries(shop).first({ channel: 'LINK' })!
  deliveries(shop).replace(link.id, link)
  // The older, longer form of address, which carries the ids of shop and link beside the secret.
  const before = `/api/v1/billing-deliveries/shared/${shop.id}/${link.id}/${link.secret}`
  // The order counts here. Without its mark the short address finds nothing; opening the older one
  // succeeds, and from then on the short one works again.
  expect([await status(url), await status(before), await status(url)]).toEqual([404, 200, 200])

  // Sharing on day 25 gives the same address and starts the 30 days anew. On day 54 only 29 have
  // passed since then, so both forms open; on day 56 it is 31, and both are over. The looks on day
  // 54 do not lengthen its life.
  clock.now += 25 * DAY_MS
  expect(share()).toBe(url)
  clock.now += 29 * DAY_MS
  expect([await status(url), await status(before)]).toEqual([200, 200])
  clock.now += 2 * DAY_MS
  expect([await status(url), await status(before)]).toEqual([404, 404])
})

test('an SMS about a bill names shop and goods beside its link', async () => {
  const { send, paper, shop } = await soldBill()
  businessHas(shop, { tradeName: 'Jalaram Provision Store' })
  const { data } = await send<{ shareUrl: string }>(`POST ${paper}/share-link`, {})
  // `shareUrl` is only a path, so a host is put before it to give the link the length it would
  // have in a message.
  const viewLink = `https://bills.jalaram.in${data.shareUrl}`
  // Apart from the link, these values are written out here and have nothing to do with the bill
  // that was sold.
  const text = smsText({
    title: 'Invoice',
    number: 'INV/26-27/0418',
    amount: '₹1,312.00',
    due: null,
    lines: [{ name: 'Groundnut oil', quantity: '5', unit: 'LTR' }],
    payLink: null,
    shop: 'Jalaram Provision Store',
    words: { pay: 'Pay', due: 'due', more: 'more' },
    powered: 'Powered by Orvanta · Kelmora',
    viewLink,
  })
  // Everything must fit into one segment, and what may not be dropped for that is the shop, the
  // goods and the whole link.
  expect(text.length).toBeLessThanOrEqual(SMS_SEGMENT)
  for (const part of ['Jalaram Provision Store: ', 'Groundnut oil 5 LTR', viewLink]) {
    expect(text).toContain(part)
  }
})

test('a bill that the customer holds is cancelled for a second reason alone', async () => {
  const { app, send, paper, id } = await soldBill()
  // Gives the refusal's code, or the status when there is none, so one comparison covers both
  // outcomes.
  const cancel = async (body: object) => {
    const { status, details } = await send(`POST /invoices/${id}/cancel`, body)
    return details?.code ?? status
  }
  // Asked twice, as after a lost answer, there is one link.
  const { data: link } = await send<{ shareUrl: string }>(`POST ${paper}/share-link`, {})
  expect((await send(`POST ${paper}/share-link`, {})).data).toEqual(link)
  // The customer opens the link, which is how the bill comes to be in their hands.
  await app.request(link.shareUrl)

  const reason = 'Wrong item'
  // Money that was taken for it would be for nothing.
  expect(await cancel({ reason })).toBe('BILL_PAID')
  const { data: money } = await send<{ items: { id: string }[] }>('GET /payments')
  await send(`POST /payments/${money.items[0]?.id}/cancel`, {})
  expect(await cancel({ reason })).toBe('CANCEL_AFTER_SENT')
  // A second reason of 9 characters is refused and one of 24 is taken, so the least length lies
  // between them.
  expect(await cancel({ reason, sentOverrideReason: 'Too short' })).toBe('CANCEL_AFTER_SENT')
  expect(await cancel({ reason, sentOverrideReason: 'He was told on the phone' })).toBe(200)
  const { data } = await send<{ versions: object[] }>(`GET /trust/history/invoice/${id}`)
  // The latest version comes first, and both reasons are kept in it, joined by a dot.
  expect(data.versions[0]).toMatchObject({
    action: 'cancel',
    reason: 'Wrong item · He was told on the phone',
  })
})

test('a till takes back no bill that its customer holds, nor one of days ago', async () => {
  const { app, clock, make, owner, send } = testShop()
  const { id: contactId } = await make('/contacts', { displayName: 'Walk-in customer' })
  const ghee = { name: 'Ghee', hsnCode: '0405', defaultGstRateBps: 1200 }
  const { id: productId } = await make('/products', ghee)
  // Issues a bill with `untilPaid`, the kind that a till may still take back.
  const showCode = async () => {
    const lines = [{ productId, quantity: '1', unitPricePaise: 640_00 }]
    // Written without a connection, it comes days later.
    const draft = await make('/invoices', { contactId, lines, invoiceDate: '2026-12-14T06:00:00Z' })
    await make(`/invoices/${draft.id}/issue`, { untilPaid: true })
    return draft.id
  }
  // Signs in as a till for each call, so the request does not run under the owner's usual token.
  const withdraw = async (id: string) => {
    const { accessToken } = owner.signIn('till')
    const headers = { Authorization: `Bearer ${accessToken}` }
    const { status, details } = await send(`POST /invoices/${id}/withdraw`, {}, headers)
    return details?.code ?? status
  }
  // Three bills made alike: the first is left alone, the second has its link opened, and the third
  // waits for the clock.
  const [arrived, held, older] = [await showCode(), await showCode(), await showCode()]
  const paper = `/billing-deliveries/documents/INVOICE/${held}/share-link`
  const { data } = await send<{ shareUrl: string }>(`POST ${paper}`, {})
  await app.request(data.shareUrl)
  expect([await withdraw(arrived), await withdraw(held)]).toEqual([200, 'BILL_STANDS'])
  clock.now += 4 * 86_400_000
  // Nobody has opened this bill. Only the four days set it apart from the first, which could be
  // withdrawn.
  expect(await withdraw(older)).toBe('BILL_STANDS')
})
