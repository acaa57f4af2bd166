/*
 * Follows one gold piece through a rise of the board rate and back to the rate held for its
 * customer, checking the unit price each time.
 */
import { expect, test } from 'vitest'
import { atBoardRate, atHeldRates } from './atHeldRates'

test('a piece that was put aside costs what the board says by now, or what its customer was promised', () => {
  const boardAt = (ratePerGramPaise: number) => ({
    items: [{ metal: 'GOLD', purity: '22K', ratePerGramPaise, rateDay: '2026-12-24' }],
    buyingItems: [],
  })
  const piece = { metal: 'GOLD', purity: '916', netWt: '10', makingMode: 'PERCENT', making: '10' }
  // 10 g at ₹12,100 is ₹1,21,000, and 10 percent making adds ₹12,100: ₹1,33,100 in paise.
  const line = { unitPricePaise: 1_33_100_00, tradeFields: { ...piece, ratePaise: 12_100_00 } }
  // `toBe` asks for the very same object when the rate has not moved.
  expect(atBoardRate(line, 'PCS', boardAt(12_100_00))).toBe(line)

  // At ₹12,750 the metal is ₹1,27,500 and the making ₹12,750, together ₹1,40,250.
  const later = atBoardRate(line, 'PCS', boardAt(12_750_00))
  expect(later).toMatchObject({
    unitPricePaise: 1_40_250_00,
    tradeFields: { ...piece, ratePaise: 12_750_00 },
  })
  const held = { id: 'h', metal: 'GOLD', purity: '22K', ratePerGramPaise: 12_100_00 }
  expect(atHeldRates(later, 'PCS', [held])).toMatchObject({ unitPricePaise: 1_33_100_00 })
})
