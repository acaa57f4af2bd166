import { expect, test } from 'vitest'
import type { GuideReply } from '#/assistant/rules/guideReply'
import { keepConsent } from '../../core/consents'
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
