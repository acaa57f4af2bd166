/*
 * Proves that what a shop chooses in its print settings arrives on its papers. Choices are saved
 * through the routes, and most tests then draw a bill, note or estimate and search the HTML, or
 * compare the style picked for it. Documents are issued or sent first and drawn afterwards, often
 * several times, because the same paper has to follow a later change of the settings. The rest
 * look at refused pictures, at the time stamp that phones watch and at the fallback when a shop
 * changes its trade.
 */
import { expect, test } from 'vitest'
import { defaultColourFor, type TemplateCatalogue } from '#/sell/issued/delivery/rules/billLook'
import { invoicesHtml } from '#/sell/issued/render/localInvoiceHtml'
import type { Business } from '../../core/business/business'
import { drawn, findOnPaper, lookOf } from '../../core/papers/documents'
import { styleOf } from '../../core/papers/looks'
import { paperOf } from '../../core/papers/paperOf'
import { bills } from '../../core/bills/bills'
import { testShop } from '../../demo/testShop'

/**
 * The name becomes part of the bytes, so each picture has a data URL of its own that can be looked
 * for in the drawn page.
 */
const picture = (name: string) =>
  `data:image/png;base64,${Buffer.from([137, 80, 78, 71, ...Buffer.from(name)]).toString('base64')}`

const SETTINGS = 'PATCH /businesses/print-settings'
const BANK = {
  showBankOnInvoice: true,
  bankAccountName: 'Asha',
  bankName: 'SBI',
  bankAccountNumber: '123',
  bankIfsc: 'SBIN0001234',
}

test('a bill bears what the shop has chosen, with the signature of who prints it', async () => {
  const { send, make, join, shop, owner } = testShop()
  const product = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 3333, mrpPaise: 4000 }
  const productId = (await make('/products', { ...product, defaultGstRateBps: 500 })).id
  const contactId = (await make('/contacts', { displayName: 'Ramesh', stateCode: '24' })).id
  const lines = [{ productId, quantity: '3', mrpPaise: 4000 }]
  const { id } = await make('/invoices', { contactId, invoiceDate: '2026-12-22T06:00:00Z', lines })
  await send(`POST /invoices/${id}/issue`, {})
  // Draws the bill anew at each call, so the settings of that moment count. `printedBy` decides
  // whose signature is on it.
  const paper = (printedBy?: string) =>
    invoicesHtml([paperOf(shop, bills(shop).get(id), printedBy)], [], 'A4')

  // An empty list takes the tax summary off every type of document, which the check for the HSN
  // table below relies on.
  await send(SETTINGS, { ...BANK, signatoryName: 'Asha Mehta', hsnSummaryDocumentTypes: [] })
  for (const kind of ['logo', 'stamp', 'signature']) {
    const image = { kind, imageDataUrl: picture(kind) }
    expect((await send('POST /businesses/print-settings/image', image)).status).toBe(200)
  }
  // Meena is in sales and may not change the shop's settings, but her own signature is hers to
  // save.
  const meena = join(shop, 'sales')
  const own = { signerName: 'Meena', imageDataUrl: picture('mine') }
  await meena.send('PUT /businesses/print-settings/my-signature', own)

  // The owner has saved no signature of their own, so the shop's picture and signatory name are
  // printed.
  const ofShop = paper(owner.id)
  for (const text of [picture('logo'), picture('stamp'), picture('signature'), 'A/c 123']) {
    expect(ofShop).toContain(text)
  }
  expect(ofShop).toContain('Asha Mehta')
  expect(ofShop).toContain('<th class="n">MRP</th>')
  expect(ofShop).not.toContain('class="lines hsn')
  // Her own signature takes the place of the shop's, and the shop's signatory name goes with it.
  expect(paper(meena.id)).toContain(picture('mine'))
  expect(paper(meena.id)).not.toContain('Asha Mehta')

  // A closed account leaves the next bill.
  await send(SETTINGS, { bankAccountNumber: '', showMrpColumn: false })
  await send('DELETE /businesses/print-settings/image/logo')
  // The bill was issued before these changes and still follows them. An emptied account number
  // takes the whole account line away.
  expect(paper()).not.toMatch(/A\/c|MRP/)
  expect(paper()).not.toContain(picture('logo'))
})

test('a bill tells what is still owed from before it, as the switch in the settings stands', async () => {
  const { send, make, shop } = testShop()
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 100_00, defaultGstRateBps: 0 }
  const productId = (await make('/products', tea)).id
  const contactId = (await make('/contacts', { displayName: 'Ramesh', openingBalancePaise: 50_00 }))
    .id
  // Returns a function that draws the bill, so one bill can be looked at before and after the
  // switch is turned. The hour puts the bills in order.
  const sell = async (quantity: string, hour: string) => {
    const invoiceDate = `2026-12-22T0${hour}:00:00Z`
    const lines = [{ productId, quantity }]
    const { id } = await make('/invoices', { contactId, invoiceDate, lines })
    await send(`POST /invoices/${id}/issue`, {})
    return () => invoicesHtml([paperOf(shop, bills(shop).get(id))], [], 'A4')
  }
  // The customer starts with 50.00 owed, so the first bill tells of 50.00. It adds 100.00 without
  // tax, so the second tells of 150.00. Both are drawn after both were issued, which shows that a
  // later bill does not alter the balance on an earlier one.
  const [first, second] = [await sell('1', '4'), await sell('2', '5')]
  // A grocer starts with it on.
  expect([first(), second()]).toEqual([
    expect.stringMatching(/Old balance.{1,40}\b50\.00/s),
    expect.stringMatching(/Old balance.{1,40}\b150\.00/s),
  ])
  // Under a credit note it would be read as what was owed before the note.
  const [bill] = bills(shop).list({ where: { contactId } })
  // Either bill will do here, since both have a line with at least one packet to give back.
  const note = await make('/credit-notes', {
    originalInvoiceId: bill!.id,
    reason: 'Torn',
    lines: [{ originalInvoiceLineId: bill!.lines[0]!.id, quantity: '1' }],
  })
  await send(`POST /credit-notes/${note.id}/issue`, {})
  const onNote = drawn(shop, findOnPaper(shop, 'CREDIT_NOTE', note.id))
  expect(invoicesHtml([onNote], [], 'A4')).not.toContain('Old balance')
  await send('PUT /business-preferences', { tradePrefs: { 'print.balance': false } })
  // The same bill as above, drawn again: the switch works on bills that are already issued.
  expect(second()).not.toContain('Old balance')
})

// 400 answers what is not accepted as a picture, such as a web address or a data URL with more
// text behind it. 413 answers one that is too big, be it in bytes, here 1,000,004, or in dots,
// where the data itself may be quite short.
test.each([
  ['data:image/png;base64,PHN2Zz4=', 400],
  ['https://example.com/logo.png', 400],
  [`${picture('x')}" onerror="`, 400],
  [
    `data:image/png;base64,${Buffer.concat([Buffer.from([137, 80, 78, 71]), Buffer.alloc(1_000_000)]).toString('base64')}`,
    413,
  ],
  // 12,000 × 12,000 dots of one colour.
  ['data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAALuAAAC7gCAIAAAA=', 413],
])('only a picture becomes a logo, and no huge one', async (imageDataUrl, status) => {
  const { send } = testShop()
  const answer = await send('POST /businesses/print-settings/image', { kind: 'logo', imageDataUrl })
  expect(answer.status).toBe(status)
})

test('a quotation is drawn in the layout of quotations, which is not that of estimates', async () => {
  const { send, make, shop } = testShop()
  const path = 'PUT /billing-deliveries/pdf-template-preferences'
  const contactId = (await make('/contacts', { displayName: 'Ramesh' })).id
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 3333, defaultGstRateBps: 500 }
  const productId = (await make('/products', tea)).id
  // Only the kind differs from call to call, so a difference in style can come from nothing else.
  const styleOfA = async (kind: string) => {
    const lines = [{ productId, quantity: '1' }]
    const { id } = await make('/estimates', { contactId, kind, lines })
    await send(`POST /estimates/${id}/send`, {})
    return lookOf(shop, 'ESTIMATE', findOnPaper(shop, 'ESTIMATE', id))
  }
  // Taken before anything is chosen, as the measure for the kind that must not change.
  const usual = await styleOfA('QUOTATION')
  await send(path, { template: 'MODERN', documentType: 'ESTIMATE', estimateKind: 'QUOTATION' })
  expect(await styleOfA('QUOTATION')).toBe(styleOf(shop, 'ESTIMATE', 'MODERN'))
  // The preference was saved for quotations alone. A proforma is an estimate too, yet it keeps the
  // usual style.
  expect(await styleOfA('PROFORMA')).toBe(usual)
})

test('the tax summary is on the documents that the shop chose, and on no other', async () => {
  const { send, make, shop } = testShop()
  const contactId = (await make('/contacts', { displayName: 'Ramesh', stateCode: '24' })).id
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 3333, defaultGstRateBps: 500 }
  const lines = [{ productId: (await make('/products', tea)).id, quantity: '2' }]
  const bill = await make('/invoices', { contactId, lines })
  await send(`POST /invoices/${bill.id}/issue`, {})
  const estimate = await make('/estimates', { contactId, lines })
  await send(`POST /estimates/${estimate.id}/send`, {})
  // A credit note points to the lines of the bill by their ids, so the bill is fetched to learn
  // them.
  const { data } = await send<{ lines: { id: string }[] }>(`GET /invoices/${bill.id}`)
  const back = [{ originalInvoiceLineId: data.lines[0]?.id, quantity: '1' }]
  const note = await make('/credit-notes', {
    originalInvoiceId: bill.id,
    reason: 'Broken',
    lines: back,
  })
  await send(`POST /credit-notes/${note.id}/issue`, {})
  // The keys are the names used both for finding the paper and in the setting. Their order
  // matters, because the result is compared with the chosen list in order.
  const documents = { INVOICE: bill.id, ESTIMATE: estimate.id, CREDIT_NOTE: note.id }
  const summed = () =>
    Object.entries(documents).filter(([type, id]) =>
      invoicesHtml([drawn(shop, findOnPaper(shop, type, id))], [], 'A4').includes('lines hsn on'),
    )
  // The second list replaces the first instead of adding to it: INVOICE has to be gone in the
  // second round.
  for (const chosen of [['INVOICE'], ['ESTIMATE', 'CREDIT_NOTE']]) {
    await send(SETTINGS, { hsnSummaryDocumentTypes: chosen })
    expect(summed().map(([type]) => type)).toEqual(chosen)
  }
})

test('phones hear that paper which they keep has become another', async () => {
  const { send, clock } = testShop()
  // The clock moves on before each look. Without that, the change could bear the same time as the
  // state before it and would pass unnoticed.
  const look = async () => {
    clock.now += 1000
    return (await send<{ lookChangedAt: string }[]>('GET /businesses/me')).data[0]?.lookChangedAt
  }
  const before = await look()
  await send('PUT /business-preferences', { tradePrefs: { 'print.balance': false } })
  expect(await look()).not.toBe(before)
})

test('a quotation keeps its colour, and a shop of another trade falls back to what is for it', async () => {
  const { send, shop } = testShop('pharmacy')
  const path = '/billing-deliveries/pdf-template-preferences'
  const look = { template: 'PHARMACY', documentType: 'ESTIMATE', estimateKind: 'QUOTATION' }
  await send(`PUT ${path}`, { ...look, colour: 'SAFFRON' })
  const { data } = await send<TemplateCatalogue>('GET /billing-deliveries/templates')
  // The colour was saved for quotations, and the catalogue offers it as the default for estimates.
  expect(defaultColourFor(data, 'ESTIMATE')).toBe('SAFFRON')
  // A template of another trade cannot be chosen in the first place.
  expect((await send(`PUT ${path}`, { ...look, template: 'TRANSPORT' })).status).toBe(422)

  const asked = `GET ${path}?documentType=ESTIMATE&estimateKind=QUOTATION`
  expect((await send(asked)).data).toEqual({ fallbackFrom: null })
  // The trade is changed on the record itself, after the choice was saved. The saved choice no
  // longer fits, and the answer names the template that was given up.
  shop.records<Business>('business').change(shop.id, { industryType: 'kirana' })
  expect((await send(asked)).data).toEqual({ fallbackFrom: 'PHARMACY' })
})
