/*
 * Checks the rate card in both its forms, text and HTML, from one set of rates given out of order.
 */
import { expect, test } from 'vitest'
import { rateCardHtml, rateCardText } from './rateCard'

/**
 * Takes rupees and stores paise: 162 becomes 16200, which the card's money function turns back
 * into ₹162.
 */
const rate = (metal: string, purity: string, rupees: number) => ({
  metal,
  purity,
  ratePerGramPaise: rupees * 100,
  rateDay: '2026-12-24',
})
/**
 * Silver comes first and 24K before 22K, so an unsorted card would fail. The empty buy and the
 * missing bullion must both vanish.
 */
const card = {
  shop: 'Mehta & Sons',
  day: '24 Dec 2026',
  sell: [rate('SILVER', '999', 162), rate('GOLD', '24K', 13_200), rate('GOLD', '22K', 12_100)],
  buy: [],
  money: (paise: number) => `₹${paise / 100}`,
  metalName: (metal: string) => metal,
  L: {
    title: 'Rates',
    selling: 'Selling rate',
    buying: 'Buying rate',
    bullion: 'Bullion rate',
    perGram: 'a gram',
    note: '',
  },
}

test('the card lists gold before silver, and only kinds of rates that there are', () => {
  expect(rateCardText(card)).toBe(
    [
      'Mehta & Sons',
      'Rates - 24 Dec 2026',
      '',
      'Selling rate',
      'GOLD 22K: ₹12100 a gram',
      'GOLD 24K: ₹13200 a gram',
      'SILVER 999: ₹162 a gram',
    ].join('\n'),
  )
  // The shop's name is escaped only in the HTML; the text form above keeps its plain "&".
  expect(rateCardHtml(card)).toContain('Mehta &amp; Sons</h1>')
  expect(rateCardHtml(card)).not.toContain('Buying rate')
})
