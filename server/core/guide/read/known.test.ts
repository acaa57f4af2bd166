/*
 * Puts the sentence of each rule in KNOWN through reading and answering, and compares the card
 * that comes with the one written beside it. Two small shops are filled once, one of each trade,
 * and each gives back a function that asks it. The reply is boiled down to one short line, so that
 * a card can stand in the table as text. Each rule is tried twice, first in force and then taken
 * out, and the second card has to differ.
 */
import { expect, test } from 'vitest'
import { GUIDE_CAN } from '#/assistant/rules/guideCan'
import type { GuideReply } from '#/assistant/rules/guideReply'
import { pendingOf } from '#/assistant/rules/pendingOf'
import type { PreparedAction } from '#/assistant/rules/preparedAction'
import { testShop } from '#server/demo/testShop'
import { answerQuestion } from '../answerQuestion'
import { shopNames } from '../names/shopNames'
import { readWords } from '../words/said'
import { KNOWN, type Known, without } from './known'

const TODAY = '2026-12-22'

async function shopToAsk(trade: 'retail' | 'restaurant') {
  const { shop, make } = testShop(trade)
  shop.records('business').change(shop.id, { tradeSections: ['general', 'electronics'] })
  const parties = new Map<string, string>()
  for (const [displayName, type] of [
    ['Gita Stores', 'CUSTOMER'],
    ['Irfan Khan', 'CUSTOMER'],
    ['Metro Traders', 'VENDOR'],
    ['Balaji Hardware', 'BOTH'],
  ] as const)
    parties.set(displayName, (await make('/contacts', { displayName, type })).id)
  const gst = { defaultGstRateBps: 500 }
  for (const [name, unit, rupees, hsnCode] of [
    ['Chawal', 'KGS', 60, '1006'],
    ['Haldi', 'KGS', 320, '0910'],
    ['Kela', 'PCS', 5, '0803'],
    ['Lock', 'PCS', 250, '8301'],
    ['Poha', 'KGS', 55, '1904'],
    ['Poha 500 g', 'PKT', 32, '1904'],
    ['Saree', 'PCS', 900, '5007'],
    ['Mask', 'PCS', 5, '6307'],
    ['Notebook 200 pages', 'PCS', 60, '4820'],
    ['Hair colour tube', 'PCS', 180, '3305'],
    ['Mask box of 50', 'BOX', 200, '6307'],
  ] as const)
    await make('/products', { name, unit, hsnCode, sellingPricePaise: rupees * 100, ...gst })
  // The expected cards hang on these usual prices, so a changed price changes them: 200 for a
  // shave at 80 and a haircut at 200 is shared out as 200 × 80 / 280 = 57 and 200 × 200 / 280 =
  // 143.
  for (const [name, rupees] of [
    ['Haircut', 200],
    ['Shave', 80],
    ['Painting', 30],
    ['Injection', 50],
    ['Hair colouring', 1500],
  ] as const)
    await make('/service-items', {
      name,
      sacCode: '9997',
      sellingPricePaise: rupees * 100,
      ...gst,
    })
  const names = shopNames(shop, { parties: true, items: true })
  const common = { shop, names, appLang: 'en', today: TODAY, role: 'owner' } as const
  // Irfan has job 2 and Gita job 3, so "Gita ka job 2 ready" shows whether the number wins over
  // the name: the card expected is Job 3.
  const jobs = [
    { id: '2', label: 'Job 2', contactId: parties.get('Irfan Khan')! },
    { id: '3', label: 'Job 3', contactId: parties.get('Gita Stores')! },
  ]
  const tables = ['Table 2', 'Table 3'].map((label) => ({ id: label, label }))
  const nameable = () => (trade === 'restaurant' ? tables : jobs)
  const rest = { can: () => true, nameable, invoiceId: null, registry: [] }
  /** What is said one after the other, each to the card of the one before. */
  return (says: string): string => {
    let reply: GuideReply | null = null
    for (const one of says.split(' >> ')) {
      const said = readWords(one, names, { appLang: 'en', today: TODAY })
      // The first sentence has no reply before it, and a reply may come without a prepared card;
      // pendingOf then gets undefined.
      const pending = pendingOf(reply?.prepared)
      reply = answerQuestion({ ...common, ...rest, said, lang: said.lang, pending }, GUIDE_CAN)
    }
    return reply ? briefly(reply) : ''
  }
}

interface Line {
  quantity: string
  match?: { name: string } | null
  pricePaise?: number | null
}

function cardOf(card: PreparedAction): string {
  const {
    draft,
    prices = [],
    lines,
    changes,
    expense,
    values,
    party,
    supplier,
    ...one
  } = card as {
    draft?: { customer: { match?: { displayName: string } | null }; lines: Line[] }
    prices?: (number | null)[]
    lines?: Line[]
    changes?: { sellingPricePaise?: number }
    values?: { estimate?: number }
    expense?: { amountPaise?: number; party?: { name: string } }
    party?: { name: string } | null
    supplier?: { name: string } | null
    target?: { label?: string } | null
    amountPaise?: number
    action: string
    task?: string
  }
  const who = draft?.customer.match?.displayName ?? (party ?? supplier ?? expense?.party)?.name
  // The first sum that is set counts, in paise. A card without one leaves undefined here, which
  // the filter at the end drops, as it does a sum of zero.
  const paise =
    one.amountPaise ?? expense?.amountPaise ?? changes?.sellingPricePaise ?? values?.estimate
  const goods = (draft?.lines ?? lines ?? []).map(({ quantity, match, pricePaise }, at) => {
    // A price in the card's own list goes before that of the line; null or a missing place in that
    // list falls back to the line's.
    const price = prices[at] ?? pricePaise
    return `${quantity} ${match?.name ?? '…'}${price ? ` at ${price / 100}` : ''}`
  })
  const what = one.target?.label
  return [one.task ?? one.action, who, paise && paise / 100, goods.join(', '), what]
    .filter(Boolean)
    .join(' ')
}

const briefly = ({ prepared, choices = [], say }: GuideReply): string => {
  const offered = choices.map(({ reply }) => (reply ? briefly(reply) : 'a screen')).join(' or ')
  // A prepared card goes before any choices, and the question mark is what tells an offer from a
  // card in the table.
  return prepared ? cardOf(prepared) : offered ? `? ${offered}` : say
}

test('each rule keeps the money of its sentence right, and without it another card comes', async () => {
  const shops = { retail: await shopToAsk('retail'), restaurant: await shopToAsk('restaurant') }
  for (const [rule, one] of Object.entries(KNOWN) as [Known, (typeof KNOWN)[Known]][]) {
    const { says, card } = one
    const ask = shops['trade' in one ? one.trade : 'retail']
    expect(ask(says), rule).toBe(card)
    // If the card stayed the same, the sentence would not need its rule, and the entry would prove
    // nothing about it.
    expect(
      without(rule, () => ask(says)),
      rule,
    ).not.toBe(card)
  }
})
