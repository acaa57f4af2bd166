import { expect, test } from 'vitest'
import type { GuideReply } from '#/assistant/rules/guideReply'
import { keepConsent } from '../../core/consents'
import { rates } from '../../core/jewellery/metalRates'
import { testShop } from '../../demo/testShop'
import type { Trade } from '../../demo/trades'

/** A shop that asks, signed in anew each time: days go by in between. */
function shopThatAsks(trade: Trade, tradeSections: string[], today: string) {
  const { shop, owner, join, clock } = testShop(trade, `${today}T06:00:00Z`)
  shop.records('business').change(shop.id, { tradeSections })
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  const make = async (path: string, body: object = {}) => {
    const { data, error } = await join(shop).send<{ id: string }>(`POST ${path}`, body)
    if (error) throw new Error(`${path}: ${error}`)
    return data.id
  }
  const ask = async (message: string) =>
    (await join(shop).send<GuideReply>('POST /agent/guide/ask', { message })).data.say
  const on = (day: string) => void (clock.now = Date.parse(`${day}T06:00:00Z`))
  return { shop, make, ask, on }
}

test('the orders that wait are told by their day, and none that is billed', async () => {
  const { make, ask } = shopThatAsks('kirana', ['general'], '2026-12-22')
  const sweet = { name: 'Barfi', unit: 'KGS', hsnCode: '2106', sellingPricePaise: 500_00 }
  const productId = await make('/products', { ...sweet, defaultGstRateBps: 500 })
  const order = async (displayName: string, deliveryDueDate?: string) => {
    const contactId = await make('/contacts', { displayName, stateCode: '24' })
    const lines = [{ productId, quantity: '2' }]
    return make('/sales-orders', { contactId, lines, deliveryDueDate })
  }
  const billed = await order('Farida', '2026-12-22')
  await order('Anil')
  await order('Tarun', '2026-12-24')
  await order('Tarun', '2026-12-22')
  await make(`/sales-orders/${billed}/convert-to-invoice`)
  for (const question of ['Aaj kaunse order dene hai', 'આજે કયા ઓર્ડર આપવાના છે']) {
    const [title, ...rows] = (await ask(question)).split('\n')
    expect(title).toMatch(/: 3$/)
    expect(rows.map((row) => row.replace(/^\S+ · /, ''))).toEqual([
      expect.stringMatching(/^Tarun · 22/),
      expect.stringMatching(/^Tarun · 24/),
      'Anil',
    ])
  }
})

test('who stayed last night is asked of that night, also of whoever has left since', async () => {
  const { make, ask, on } = shopThatAsks('restaurant', ['rooms'], '2026-12-20')
  const night = { name: 'Night', sacCode: '996311', sellingPricePaise: 980_00 }
  const serviceItemId = await make('/service-items', { ...night, defaultGstRateBps: 500 })
  const checkIn = async (number: string, displayName: string) => {
    const roomId = await make('/rooms', { number, serviceItemId, maxGuests: 2 })
    const days = { checkInOn: '2026-12-20', checkOutOn: '2026-12-22', confirmWarnings: true }
    const contactId = await make('/contacts', { displayName })
    const id = await make('/room-stays', { contactId, roomId, guests: 1, ...days })
    await make(`/room-stays/${id}/status`, { status: 'CHECKED_IN', confirmWarnings: true })
    return id
  }
  const leela = await checkIn('301', 'Leela')
  await checkIn('302', 'Om')
  on('2026-12-22')
  await make(`/room-stays/${leela}/status`, { status: 'CHECKED_OUT', confirmWarnings: true })
  for (const [question, answer] of [
    ['Who stayed last night', 'Guests, 21 Dec: 2\n301 · Leela\n302 · Om'],
    ['kal raat kaun ruka tha', 'Mehmaan, 21 Dec: 2\n301 · Leela\n302 · Om'],
    ['who was in 301 last night', 'Guests, 301, 21 Dec: 1\n301 · Leela'],
    ['who is staying', 'Guests: 1\n302 · Om'],
    ['who is in 301', 'Guests, 301: 0'],
  ] as const)
    expect(await ask(question), question).toBe(answer)
})

test('a day is heard with the ending that says "on it", but for May', async () => {
  const { ask } = shopThatAsks('kirana', ['general'], '2026-12-22')
  const months = 'માર્ચે એપ્રિલે જૂને જુલાઈએ ઓગસ્ટે સપ્ટેમ્બરે ઓક્ટોબરે નવેમ્બરે ડિસેમ્બરે જાન્યુઆરીએ ફેબ્રુઆરીએ'
  for (const month of months.split(' '))
    expect(await ask(`5 ${month} કેટલો વકરો થયો`), month).toMatch(/^5 /)
  expect(await ask('પરમ દિવસે કેટલો વકરો થયો')).toMatch(/^20 /)
})

test('of all that is called a medicine, what runs out is told first, and what expires within 90 days', async () => {
  const { make, ask } = shopThatAsks('pharmacy', [], '2026-12-22')
  for (const [name, quantity, expDate] of [
    ['Crocin', '255', '2028-01-31'],
    ['Dolo', '19', '2027-03-12'],
    ['Cetzine', '80', '2027-03-31'],
    ['Pantop', '44', '2028-01-31'],
    ['Azee', '61', '2028-01-31'],
    ['Metformin', '90', '2028-01-31'],
    ['Insulin', '2', '2028-01-31'],
  ] as const) {
    const productId = await make('/products', { name, unit: 'PCS', hsnCode: '3004' })
    const lines = [{ productId, quantity, batchNo: 'B1', expDate }]
    await make('/inventory/stock-entries', { direction: 'IN', lines })
  }
  expect(await ask('Kaun si dawa khatam hone wali hai')).toMatch(/^Insulin: 2 .*\nDolo: 19 /)
  expect(await ask('dawa kitni hai')).toMatch(/^Crocin: 255 .*\nDolo: 19 /)
  expect(await ask('what is expiring soon')).toMatch(/: 1\nDolo · /)
})

test('money lies where its account is, also what that opened with', async () => {
  const { make, ask } = shopThatAsks('kirana', ['general'], '2026-12-22')
  for (const [name, type, rupees] of [
    ['Drawer', 'CASH', 8_450],
    ['SBI', 'BANK', 1_36_200],
  ] as const)
    await make('/bank-accounts', { name, type, openingBalancePaise: rupees * 100 })
  await make('/payments', {
    source: 'CASH',
    amountPaise: 590_00,
    contactId: await make('/contacts', { displayName: 'Ila' }),
  })
  expect(await ask('cash in hand')).toBe('Cash in hand: ₹9,040')
  expect(await ask('money in the bank')).toBe('Money in the bank: ₹1,36,200')
})

test('an ornament to be mended is work, by the name on its ticket', async () => {
  const { make, ask } = shopThatAsks('jewellery', [], '2026-12-22')
  const piece = { kind: 'REPAIR', description: 'Two bangles', promisedOn: '2026-12-29' }
  await make('/jewellery/repairs', { customerName: 'Ramesh Patel', ...piece })
  expect(await ask('Which repairs are pending')).toBe(
    'Not finished: 1\nRamesh Patel · Two bangles · 29 Dec',
  )
})

test('a rate that nobody has typed today is told with its day', async () => {
  const { shop, ask } = shopThatAsks('jewellery', [], '2027-03-09')
  const gold = { kind: 'SELL', metal: 'GOLD', ratePerGramPaise: 12_900_00, before: null } as const
  rates(shop).add({ ...gold, purity: '22K', rateDay: '2027-03-01' })
  rates(shop).add({ ...gold, purity: '18K', rateDay: '2027-03-09' })
  const told = await ask('gold rate today')
  expect(told).toContain('GOLD 22K: ₹12,900 (1 Mar)')
  expect(told).toMatch(/GOLD 18K: ₹12,900$/m)
})
