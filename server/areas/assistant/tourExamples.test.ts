/*
 * Plays the example sentences that the tour shows to each trade against a shop of that trade, and
 * checks that the guide prepares the work the tour promises. A table gives the party, the goods
 * and the expected work. The test enters those records first and then says the sentence in
 * English, Hindi and Gujarati. A changed sentence that names somebody else needs its row changed
 * with it.
 */
import { expect, test } from 'vitest'
import type { GuideReply } from '#/assistant/rules/guideReply'
import { sayDoFor } from '#/auth/setup/rules/tradeTexts'
import { keepConsent } from '../../core/consents'
import { testShop } from '../../demo/testShop'
import type { Trade } from '../../demo/trades'

/**
 * The price is in whole rupees, and a unit that is left out becomes PCS when the item is made.
 */
type Goods = readonly [name: string, hsnCode: string, rupees: number, unit?: string]

/** What each trade's example names, in the shop's own list, and the work that follows. */
const TOLD: readonly (readonly [
  trade: Trade,
  sections: readonly string[],
  party: string,
  goods: Goods | null,
  work: string,
])[] = [
  ['kirana', ['general'], 'Ramesh Patel', ['Sugar', '1701', 44, 'KGS'], 'sale'],
  ['retail', ['general'], 'Kavita Shah', ['Mixer', '8509', 2500], 'sale'],
  ['garments', ['general'], 'Neha Joshi', ['Cotton kurta', '6204', 600], 'sale'],
  ['restaurant', ['general'], 'Neha Joshi', ['Masala dosa', '996331', 90, 'PLT'], 'table_order'],
  ['pharmacy', ['general'], 'Sunita Rao', ['Cough syrup', '3004', 110, 'BTL'], 'sale'],
  ['automobile', ['parts'], 'Imran Khan', ['Engine oil', '2710', 450], 'sale'],
  ['services', ['salon'], 'Pooja Shah', ['Facial', '', 750], 'sale'],
  ['transport', ['general'], 'Mahavir Traders', null, 'lr_new'],
  ['jewellery', ['general'], 'Meera Soni', ['Gold ring 4 g', '7113', 30_000], 'sale'],
  ['contractor', ['general'], 'Verma', null, 'payment'],
  ['mandi', ['general'], 'Kishan', ['Onion', '0703', 20, 'KGS'], 'mandi_arrival'],
  ['manufacturing', ['factory'], 'Shree Ceramics', ['Tiles', '6907', 400], 'sale'],
  ['clinic', ['general'], 'Arjun Mehta', ['Consultation', '', 400], 'sale'],
  ['realty', [], 'Joshi', null, 'payment'],
]

test.each(TOLD)('the tour of a shop of %s says what the guide then does', async (...row) => {
  const [trade, tradeSections, displayName, goods, work] = row
  const { shop, owner, make, send } = testShop(trade)
  // The sections are copied because those of the table are readonly.
  shop.records('business').change(shop.id, { tradeSections: [...tradeSections] })
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  // At a mandi the example is about goods that arrive, so its party is one who supplies and not
  // one who buys.
  await make('/contacts', { displayName, type: trade === 'mandi' ? 'VENDOR' : 'CUSTOMER' })
  if (goods) {
    const [name, hsnCode, rupees, unit = 'PCS'] = goods
    // Rupees become paise, so sugar at 44 is stored as 4400. 500 basis points are 5% GST.
    const price = { sellingPricePaise: rupees * 100, defaultGstRateBps: 500 }
    await (hsnCode
      ? make('/products', { name, hsnCode, unit, ...price })
      : make('/service-items', { name, sacCode: '9997', ...price }))
  }
  // An order at a table needs that table to exist.
  if (trade === 'restaurant')
    await make('/restaurant/tables', { name: '4', seats: 4, areaId: null })
  // The three languages share one shop. That works as long as the guide prepares work without
  // saving it.
  for (const lang of ['en', 'hi', 'gu']) {
    const message = sayDoFor(trade, lang)
    const { data } = await send<GuideReply>('POST /agent/guide/ask', { message, lang })
    const { prepared } = data
    // Work of a trade's own desk comes wrapped as "trade_task", with its real name one level down.
    // Other work is named by the action itself.
    const told = prepared?.action === 'trade_task' ? prepared.task : prepared?.action
    // A soft check goes on to the next language after a failure. If nothing was prepared, the
    // guide's words are compared instead, so the failure shows them.
    expect.soft(told ?? data.say, message).toBe(work)
  }
})
