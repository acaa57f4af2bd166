/*
 * Prices whole bills in two ways. The worked bills compare each line and total with figures known
 * beforehand; the random ones have no expected figures, so they are held to sums that must agree
 * for whatever was rolled. Seeded numbers feed the random lines, charges and discounts, so a seed
 * named in a failure rebuilds the same bill.
 */
import { describe, expect, it } from 'vitest'
import { computeInvoiceLines } from './computeInvoiceLines'
import type { LineInput } from './computeLine'
import { withSlabRate } from './priceSlabs'
import { WORKED_BILLS } from './workedBills'

/**
 * A worked bill states just the totals that are not zero; the rest are still compared, against
 * these zeros.
 */
const NOTHING = {
  taxablePaise: 0,
  discountPaise: 0,
  landPaise: 0,
  taxPaise: 0,
  cessPaise: 0,
  roundOffPaise: 0,
  tcsPaise: 0,
  totalPaise: 0,
}

describe('bills worked by hand', () => {
  it.each(WORKED_BILLS)('$name', (w) => {
    const priced = computeInvoiceLines(
      w.lines,
      w.charges ?? [],
      w.discount ?? {},
      w.roundOff,
      w.tcs,
      w.evenTax,
      w.reverseCharge,
    )
    expect(
      priced.items.map((item) => [
        item.taxablePaise,
        item.taxPaise,
        item.cessPaise,
        item.totalPaise,
      ]),
    ).toEqual(w.each)
    expect(priced.bill).toEqual({ ...NOTHING, ...w.bill })
  })

  it('tells which line the discount moved to another rate', () => {
    // Picked by position, so reordering the worked bills breaks this test.
    const shirt = WORKED_BILLS[2]?.lines[0]
    if (!shirt) throw new Error('no shirt')
    const cap = { qtyMillis: 1000, unitPricePaise: 5000, gstRateBps: 500 }
    const priced = computeInvoiceLines([cap, shirt], [], { bps: 1000 }, false, null)
    // Ten percent off takes the shirt into the lower slab; the cap has a fixed rate and is not
    // reported.
    expect(priced.slabMoves).toEqual([{ index: 1, fromBps: 1800, toBps: 500 }])
    expect(priced.rates).toEqual([500, 500])
  })
})

/** The same numbers on every machine, so that a failure can be repeated by its seed. */
function dice(seed: number) {
  // The seed must not be 0, which would stay 0 for good. Products stay below 2^53, so each step is
  // exact.
  let state = seed
  return (below: number) => {
    state = (state * 48_271) % 2_147_483_647
    return state % below
  }
}

function randomLine(roll: (below: number) => number): LineInput {
  // Of eight kinds, two deduct land and one has slabs. Adding or moving a roll changes the bills
  // that known seeds give.
  const kind = roll(8)
  const line: LineInput = {
    qtyMillis: roll(3) ? 1000 * (1 + roll(40)) : 1 + roll(90_000),
    unitPricePaise: roll(20) ? roll(500_000) : roll(2 ** 31),
    gstRateBps: [0, 25, 300, 500, 1800, 4000][roll(6)] ?? 0,
    cessRateBps: roll(5) ? 0 : roll(3000),
    discountBps: roll(2) ? 0 : roll(10_500),
    discountPaise: roll(3) ? 0 : roll(9000),
    priceIncludesTax: roll(2) === 0,
    ...(kind === 0 && { landDeduction: true }),
    ...(kind === 1 && { landDeduction: true, landFixedPaise: roll(400_000) }),
  }
  return kind === 2
    ? withSlabRate(line, [{ upToPaise: 250_000, rateBps: 500 }, { rateBps: 1800 }])
    : line
}

it('loses no paisa, whatever is sold', () => {
  for (let seed = 1; seed <= 3000; seed++) {
    const roll = dice(seed)
    const lines = Array.from({ length: 1 + roll(12) }, () => randomLine(roll))
    const [evenTax, reverseCharge] = [roll(2) === 0, roll(6) === 0]
    const discount = [{}, { bps: roll(10_000) }, { paise: roll(100_000) }, { bps: 500, paise: 99 }]
    const freight = { name: 'Freight', amountPaise: 1 + roll(5000), gstRateBps: 1800 }
    const priced = computeInvoiceLines(
      lines,
      roll(2) ? [freight] : [],
      discount[roll(4)] ?? {},
      true,
      null,
      evenTax,
      reverseCharge,
    )
    const { bill, items, charges, billDiscountPaise } = priced
    const must = (holds: boolean, what: string) => {
      // Throws by itself so that the message carries the seed and the priced bill.
      if (!holds) throw new Error(`seed ${seed}: ${what} ${JSON.stringify(priced)}`)
    }

    const taxes = bill.taxPaise + bill.cessPaise
    const amounts = [...items, ...charges]
    const linesTotal = amounts.reduce((total, { totalPaise }) => total + totalPaise, 0)
    must(linesTotal === bill.taxablePaise + bill.landPaise + taxes, 'the lines make the bill')
    // Under reverse charge the buyer does not pay the tax to the shop, though the lines still show
    // it.
    const payable = linesTotal - (reverseCharge ? taxes : 0)
    must(bill.totalPaise === payable + bill.roundOffPaise, 'the buyer pays the lines')
    // Below 1000 paise nothing is rounded, so such bills may end in odd paise.
    must(bill.totalPaise % 100 === 0 || payable < 1000, 'whole rupees')

    let shared = 0
    items.forEach((item, i) => {
      // The discount comes off the price as typed: with tax inside, the line's total is compared,
      // otherwise the amount before tax. Lines with land count as before tax either way.
      const inside = lines[i]?.priceIncludesTax && !lines[i].landDeduction
      shared += item.netPaise - (inside ? item.totalPaise : item.taxablePaise + item.landPaise)
    })
    must(shared === billDiscountPaise, 'the whole discount reaches the lines')

    for (const [i, item] of amounts.entries()) {
      const { grossPaise, discountPaise, taxablePaise, landPaise, taxPaise } = item
      must(grossPaise - discountPaise === taxablePaise + landPaise, 'gross less discount')
      must(
        Object.values(item).every((paise) => Number.isSafeInteger(paise) && paise >= 0),
        'whole paise',
      )
      must(!evenTax || taxPaise % 2 === 0, 'equal halves of GST')
      // Charges follow the items and have no entry in `rates`; 1800 is the freight's rate above
      // and must change with it.
      const exactTax = (taxablePaise * (priced.rates[i] ?? 1800)) / 10_000
      must(Math.abs(taxPaise - exactTax) < 2.5, 'GST at the rate of the line')
    }
  }
})
