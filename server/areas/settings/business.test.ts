/*
 * Tries the shop's settings through its requests: units and their conversions, decimals on bills,
 * modules, and the preferences of a trade. Every test opens a shop of its own, so nothing carries
 * over between them.
 */
import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'

test('two units have one conversion, whichever way it is written, made by whoever runs the shop', async () => {
  const { join, make, send, shop } = testShop()
  const box = await make('/units', { name: 'Box', symbol: 'BOX', precision: 0 })
  const piece = await make('/units', { name: 'Piece', symbol: 'PCS', precision: 0 })
  // Three for two shows which side each number belongs to: the denominator counts the unit
  // converted from, which gives the label 2 BOX = 3 PCS.
  const convert = { fromUnitId: box.id, toUnitId: piece.id, numerator: 3, denominator: 2 }
  const back = { ...convert, fromUnitId: piece.id, toUnitId: box.id }
  const route = 'POST /units/conversions'

  // Refused for the role alone, since the same body is accepted from the owner two lines on.
  expect((await join(shop, 'sales').send(route, convert)).status).toBe(403)
  expect((await send(route, { ...convert, toUnitId: box.id })).status).toBe(422)
  expect((await send(route, convert)).data).toMatchObject({ label: '2 BOX = 3 PCS' })
  // The same pair turned round is a conflict, even though its numbers would say something else.
  expect((await send(route, back)).status).toBe(409)
})

test('half a piece is on no bill, until the shop says that a piece has decimals', async () => {
  const { make, send } = testShop()
  const unit = { name: 'Piece', symbol: 'PCS' }
  await make('/units', { ...unit, precision: 0 })
  const soap = { name: 'Soap', hsnCode: '3401', unit: 'PCS', sellingPricePaise: 10_00 }
  const productId = (await make('/products', { ...soap, defaultGstRateBps: 1800 })).id
  const contactId = (await make('/contacts', { displayName: 'Asha', stateCode: '24' })).id
  // A draft may hold 1.5 pieces; the check comes when the bill is issued. The sales order below is
  // refused already when it is made.
  const { id } = await make('/invoices', { contactId, lines: [{ productId, quantity: '1.5' }] })
  const issue = async () => (await send(`POST /invoices/${id}/issue`, {})).error
  expect(await issue()).toBe('Soap: PCS is sold in whole numbers only.')
  const order = { contactId, lines: [{ productId, quantity: '0.5' }] }
  expect((await send('POST /sales-orders', order)).details?.['code']).toBe('UNIT_DECIMALS')
  // Sending the same name and symbol again changes the decimals of the unit that is there, and the
  // same draft can then be issued.
  await make('/units', { ...unit, precision: 1 })
  expect(await issue()).toBeUndefined()
  await make('/units', { ...unit, precision: 0 })
  const changed = async (lines: object[]) =>
    (await send(`PATCH /invoices/${id}`, { lines })).details?.['code']
  const { data } = await send<{ lines: { id: string }[] }>(`GET /invoices/${id}`)
  // What was sold when a piece had decimals stays.
  const sold = { id: data.lines[0]?.id, productId, quantity: '1.5' }
  // The line keeps its id and its 1.5, so it passes although pieces are whole again. Once its
  // quantity is changed to 2.5, it is checked like a new one.
  expect(await changed([sold, { productId, quantity: '2' }])).toBeUndefined()
  expect(await changed([{ ...sold, quantity: '2.5' }])).toBe('UNIT_DECIMALS')
})

test('a module stays while another one needs it, and comes before it', async () => {
  const { send } = testShop()
  const turn = async (key: string, isEnabled: boolean) => {
    const { status, details } = await send(`PATCH /module-registry/business/${key}`, { isEnabled })
    return details?.code ?? status
  }
  expect(await turn('inventory', false)).toBe('MODULE_NEEDED')
  // The order counts: purchases must be off before inventory can go. The awaits in the array run
  // from left to right.
  expect([await turn('purchases', false), await turn('inventory', false)]).toEqual([200, 200])
  // Now inventory is off, so purchases cannot come back before it does.
  expect(await turn('purchases', true)).toBe('MODULE_NEEDS')
})

test('with a module go all its screens, and no other', async () => {
  const { send } = testShop()
  const hidden = async () =>
    (await send<{ hiddenModules?: string[] }[]>('GET /businesses/me')).data[0]?.hiddenModules
  const turn = (key: string, isEnabled: boolean) =>
    send(`PATCH /module-registry/business/${key}`, { isEnabled })
  // A shop that has switched nothing has no list at all, whereas one that has switched everything
  // back on has an empty list, as the last line expects.
  expect(await hidden()).toBeUndefined()
  await turn('purchases', false)
  expect(await hidden()).toContain('docScan')
  await turn('inventory', false)
  // Bills need the items and their prices.
  expect(await hidden()).not.toContain('inventory')
  // Turning inventory off hides the stock screens but not the items themselves.
  expect(await hidden()).toContain('stockPro')
  await turn('inventory', true)
  await turn('purchases', true)
  expect(await hidden()).toEqual([])
})

test('a switch of the trade that is turned leaves the others as they are', async () => {
  const { send } = testShop('pharmacy')
  const turn = async (tradePrefs: Record<string, boolean>) =>
    (await send('PUT /business-preferences', { tradePrefs })).data['tradePrefs']
  await turn({ 'staff.price': false })
  // A save without tradePrefs stands between the two switches, to show that it does not wipe the
  // first one.
  await send('PUT /business-preferences', { itemCategoryEnabled: true })
  expect(await turn({ 'pay.card': false })).toEqual({ 'staff.price': false, 'pay.card': false })
})
