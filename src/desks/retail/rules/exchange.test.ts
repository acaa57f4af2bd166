import { expect, test } from 'vitest'
import { comesBack, comingBackPaise, exchangeOn, exchangeOutcome, goingOutPaise } from './exchange'

test('only what was paid for moves to the new bill, and the rest goes back', () => {
  // New bill, goods back, still unpaid; then moved, to pay, to give back. In rupees.
  const cases = [
    [500, 400, 0, 400, 100, 0],
    [200, 400, 300, 100, 100, 0],
    [100, 400, 0, 100, 0, 300],
    [500, 500, 0, 500, 0, 0],
    [1_050, 840, 520, 320, 730, 0],
    [100, 400, 900, 0, 100, 0],
  ] as const
  for (const [out, back, unpaid, movedPaise, payNowPaise, giveBackPaise] of cases) {
    expect(exchangeOutcome(out, back, unpaid)).toEqual({ movedPaise, payNowPaise, giveBackPaise })
  }
  // Of what lies on account, the old bill needs less once goods are back.
  const onAccount = { balanceDuePaise: 890, onAccountPaise: 600 }
  const payNow = (back: number) => exchangeOn(onAccount, 1_450, back).payNowPaise
  expect([payNow(890), payNow(400), payNow(200)]).toEqual([850, 1_340, 1_450])
})

test('goods back are worth their part of the line, and goods out what they would be billed at', () => {
  const line = { id: 'a', sourceName: 'Kurti', quantity: '4', isCharge: false }
  const lines = [{ ...line, lineTotalPaise: 1_000_00 }]
  const worth = (typed: string) => comingBackPaise(lines, { a: typed })
  expect(['2', '6', '', 'two'].map(worth)).toEqual([500_00, 1_000_00, 0, 0])
  // Two were paid for, and one came on top.
  const offer = { ...line, quantity: '2', freeQuantity: '1', lineTotalPaise: 1_260_00 }
  expect(comingBackPaise([offer], { a: '1' })).toBe(420_00)
  expect(comesBack({ ...lines[0]!, serviceItemId: 'alteration' })).toBe(false)

  const saree = { quantity: '1', unitPricePaise: 1_000_00, cessRateBps: 0, gstRateSlabs: null }
  const out = (gstRateBps: number | null, priceIncludesTax: boolean) =>
    goingOutPaise([{ ...saree, gstRateBps, priceIncludesTax }], true)
  expect([out(500, false), out(500, true), out(null, true)]).toEqual([1_050_00, 1_000_00, 0])
})
