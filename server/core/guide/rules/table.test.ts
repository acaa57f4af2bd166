/*
 * This test proves that no rule in the table is idle. It builds demo shops, asks each rule's own
 * example sentences with the full table and again without that rule, and demands different
 * answers. The answers that would write to the books are then compared with a fixed list, so a
 * change in what gets booked shows up even where the rule still matters.
 */
import { expect, test } from 'vitest'
import { GUIDE_CAN } from '#/assistant/rules/guideCan'
import type { GuideReply } from '#/assistant/rules/guideReply'
import { testShop } from '#server/demo/testShop'
import { answerQuestion } from '../answerQuestion'
import type { Asked } from '../Asked'
import { shopNames } from '../names/shopNames'
import { readWords } from '../words/said'
import type { Rule } from './Rule'
import { RULES } from './table'

const TODAY = '2026-12-22'

type Place = NonNullable<Rule['askedIn']>
const ANY_SHOP: Place = ['retail', 'general', 'electronics']

/**
 * The first entry of a place is the trade and the rest are its sections, so ['restaurant',
 * 'general'] makes a restaurant with a general section.
 */
async function askedIn([trade, ...tradeSections]: Place) {
  const { shop, make } = testShop(trade)
  shop.records('business').change(shop.id, { tradeSections })
  for (const [displayName, type] of [
    ['Gita Stores', 'CUSTOMER'],
    ['Irfan Khan', 'CUSTOMER'],
    ['Metro Traders', 'VENDOR'],
    ['Balaji Hardware', 'BOTH'],
  ]) {
    // The id is named after the field of the warehouse lot, so it can be passed on as it is. Only
    // Gita Stores gets a lot, and only in a shop with a warehouse.
    const { id: depositorContactId } = await make('/contacts', { displayName, type })
    if (tradeSections.includes('warehouse') && displayName === 'Gita Stores') {
      const potatoes = { commodity: 'Potatoes', goodsKind: 'VEGETABLES', season: '2026-27' }
      const terms = { ratePerBagPaise: 110_00, interestBps: 1200 }
      await make('/warehouse/lots', { depositorContactId, ...potatoes, ...terms })
    }
  }
  // The two kinds of Poha are needed: "poha" alone must fit more than one item for the rule that
  // asks which of them is meant.
  for (const [name, unit, rupees, hsnCode] of [
    ['Chawal', 'KGS', 60, '1006'],
    ['Poha thin', 'KGS', 80, '1904'],
    ['Poha thick', 'KGS', 85, '1904'],
    ['Lock', 'PCS', 250, '8301'],
    ['Petrol', 'LTR', 96, '27101241'],
  ] as const) {
    // Prices are kept in paise, so 60 rupees become 6000.
    const price = { sellingPricePaise: rupees * 100, defaultGstRateBps: 500 }
    await make('/products', { name, unit, hsnCode, ...price })
  }
  const facial = { name: 'Facial', sacCode: '9997', sellingPricePaise: 750_00 }
  await make('/service-items', { ...facial, defaultGstRateBps: 500 })
  // This comes after all records are made, so that the names can include them.
  const names = shopNames(shop, { parties: true, items: true })
  return (says: string): Asked => {
    const said = readWords(says, names, { appLang: 'en', today: TODAY })
    return {
      shop,
      said,
      names,
      lang: said.lang,
      appLang: 'en',
      today: TODAY,
      role: 'owner',
      // Everything is allowed, so an answer never differs for want of a permission.
      can: () => true,
      nameable: () => [],
      invoiceId: null,
      pending: null,
      registry: [],
    }
  }
}

/** The work on its card or its choices, else what is told. */
const briefly = ({ prepared, choices = [], kind, say }: GuideReply): string =>
  prepared?.action ??
  (choices.map(({ reply, screenId }) => (reply ? briefly(reply) : screenId)).join(' or ') ||
    (kind === 'cannot' ? kind : say))

/**
 * The pattern has no anchors, so it also finds a booking inside a choice such as "sale or
 * salesOrders".
 */
const BOOKS = /payment|pay_supplier|sale|purchase|expense|edit_item/

test('each rule is needed by its questions, and by what they are answered', async () => {
  // Shops are built once for each distinct place and shared by the rules that ask there. The key
  // is the joined place, such as "retail,general,electronics", and the lookup below has to build
  // it in the same way.
  const shops = new Map<string, Awaited<ReturnType<typeof askedIn>>>()
  for (const { askedIn: place = ANY_SHOP } of RULES) {
    const key = place.join()
    if (!shops.has(key)) shops.set(key, await askedIn(place))
  }
  const answers = RULES.map((rule) => {
    const asked = shops.get((rule.askedIn ?? ANY_SHOP).join())!
    const both = rule.says.map((says) => {
      const withIt = briefly(answerQuestion(asked(says), GUIDE_CAN))
      // The rule is left out by identity, so two rules with equal content would still be told
      // apart. The sentence is passed to expect as its message, to show which example failed.
      const others = RULES.filter((one) => one !== rule)
      expect(briefly(answerQuestion(asked(says), GUIDE_CAN, others)), says).not.toBe(withIt)
      return BOOKS.test(withIt) ? withIt : 'no card'
    })
    // Equal answers are told once: two examples that both end in a sale give "sale", and a mixed
    // pair gives "no card, expense".
    return [...new Set(both)].join(', ')
  })
  // The rows follow the order of RULES. Rules whose examples all end in "no card" are dropped, so
  // adding, moving or removing a rule that books something means changing this list too.
  expect(answers.filter((one) => one !== 'no card')).toEqual([
    'expense',
    'no card, expense',
    'payment',
    'sale',
    'sale',
    'sale',
    'sale or sale, pay_supplier or pay_supplier',
    'payment or payment',
    'expense or paymentInbox, no card',
    'sale',
    'sale',
    'sale',
    'sale',
    'sale or salesOrders, sale or challans',
    'sale',
    'payment',
    'edit_item or edit_item',
    'quotation or sale',
    'sale',
    'sale or expense',
    'purchase or sale, payment or pay_supplier, sale or payment',
    'payment, no card, expense or paymentInbox',
  ])
})
