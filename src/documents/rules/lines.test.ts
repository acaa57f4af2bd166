/*
 * Pins down how typed rows become the lines that are sent, and how saved lines become rows again.
 * The cases start from one good row and change a field or two, so that a failure points at that
 * change. Values that are sent are mostly compared with toStrictEqual, because a key holding
 * undefined would otherwise pass for a key that is left out. The remaining tests cover the short
 * forms of numbers and days, and the actions of an estimate.
 */
import { expect, it } from 'vitest'
import { buildCreditLines, type CreditLineRow } from './creditLine'
import { dateInputToIso } from './dateInput'
import { buildDocLines, type DocLineRow } from './docLine'
import { estimateActions } from './documentStates'
import { paiseToRupeeText, rowsFromLines, type ServerDocLine, trimQty } from './savedLine'

const row: DocLineRow = { productId: 'p1', name: 'Cement', unit: 'BAG', qty: '1', rate: '' }
const body = { productId: 'p1', quantity: '1' }
/**
 * Asks for both optional parts of a line; without this argument neither prices nor trade fields
 * are sent.
 */
const all = { rate: true, tradeFields: true }

it.each<[string, Partial<DocLineRow>, object]>([
  ['a plain row', {}, body],
  ['a quantity in its shortest form', { qty: ' 1.500 ' }, { ...body, quantity: '1.5' }],
  ['a typed rate', { rate: '1,250.5' }, { ...body, unitPricePaise: 1_250_50 }],
  ['a rate of nothing', { rate: '0' }, { ...body, unitPricePaise: 0 }],
  ['GST in the price, without a price', { inclusive: false }, { ...body, priceIncludesTax: false }],
  [
    'a long text cut short',
    { description: ` ${'x'.repeat(600)}` },
    { ...body, description: 'x'.repeat(500) },
  ],
  ['a blank text left out', { description: '  ', tradeFields: {} }, body],
  ['fields of the trade', { tradeFields: { shade: 3 } }, { ...body, tradeFields: { shade: 3 } }],
  [
    'a service with who did it',
    { productId: 'svc:s1', tradeFields: { doneBy: 'Ravi' } },
    { serviceItemId: 's1', quantity: '1', tradeFields: { doneBy: 'Ravi' } },
  ],
])('sends %s', (_what, changes, sent) => {
  expect(buildDocLines([{ ...row, ...changes }], all)).toStrictEqual({ ok: true, value: [sent] })
})

it('sends no price and no fields where the document takes none', () => {
  // The rate is no number, yet it is not refused: where no rate is asked for, it is not read at
  // all.
  const priced = { ...row, rate: 'nonsense', inclusive: true, tradeFields: { shade: 3 } }
  expect(buildDocLines([priced])).toStrictEqual({ ok: true, value: [body] })
})

const quantity = 'Cement: the quantity must be more than 0 (up to 3 decimals).'
const rate = 'Cement: the rate must be a rupee amount like 45 or 45.50.'
// A thousands comma is refused in a quantity, though the rate "1,250.5" is taken above.
it.each<[Partial<DocLineRow>, string]>([
  ...['1.2345', '0', '-1', '1,000', ''].map((qty): [object, string] => [{ qty }, quantity]),
  [{ rate: '12.345' }, rate],
  [{ rate: 'free' }, rate],
  [{ noRate: true }, 'Cement: no GST rate on the item. Set it under Inventory, then bill it.'],
])('refuses %o', (changes, error) => {
  // The good row stands first, so the refusal has to come from the second row, and one bad row is
  // enough to refuse the whole list.
  expect(buildDocLines([row, { ...row, ...changes }], all)).toEqual({ ok: false, error })
  expect(buildDocLines([], all)).toEqual({ ok: false, error: 'Add at least one item.' })
})

/**
 * The quantity is blank here, which means that nothing of this line came back; cases fill in what
 * they need.
 */
const credit: CreditLineRow = {
  originalInvoiceLineId: 'l1',
  name: 'Tile',
  invoicedQty: '2.000',
  qty: '',
}
const back = (...rows: Partial<CreditLineRow>[]) =>
  buildCreditLines(rows.map((changes) => ({ ...credit, ...changes })))

it('credits what came back', () => {
  // The first row stays blank and is skipped without an error. Of the second, 1.50 is shortened to
  // 1.5, 54.6 rupees become 5460 paise and the description loses its spaces.
  expect(back({}, { qty: '1.50', amount: '54.6', description: ' cracked ' })).toStrictEqual({
    ok: true,
    value: [
      { originalInvoiceLineId: 'l1', quantity: '1.5', amountPaise: 5460, description: 'cracked' },
    ],
  })
})

// Order matters in the fourth case: its quantity is blank as well, but the unreadable amount is
// reported before it. The last case shows that blank rows are skipped one by one but refused when
// no other row is left.
it.each<[string, Partial<CreditLineRow>, string]>([
  ['more than was billed', { qty: '3' }, 'Tile: only 2 was billed.'],
  [
    'an amount of nothing',
    { qty: '1', amount: '0' },
    'Tile: type the amount as a number, like 5460 or 5460.50.',
  ],
  ['an amount for no goods', { amount: '50' }, 'Tile: the quantity returned must be more than 0.'],
  [
    'a bad amount first',
    { amount: 'x' },
    'Tile: type the amount as a number, like 5460 or 5460.50.',
  ],
  ['nothing at all', { qty: ' ' }, 'Enter how many came back on at least one item.'],
])('refuses to credit %s', (_what, changes, error) => {
  expect(back(changes)).toEqual({ ok: false, error })
})

it('opens saved lines as they were typed', () => {
  const saved: ServerDocLine = {
    id: '1',
    sourceName: 'Old name',
    quantity: '2.500',
    gstRateBps: 1800,
    lineTotalPaise: 295_00,
    unitPricePaise: 100_00,
  }
  // The first line was priced with GST in it, so 118 comes back and not 100. The second has a
  // service instead of a product, and its quantity is a number. The third has neither id and drops
  // out, which leaves two rows.
  const lines = [
    { ...saved, productId: 'p1', priceIncludesTax: true, inclusivePricePaise: 118_00 },
    { ...saved, serviceItemId: 's1', quantity: 100, description: 'By hand' },
    saved,
  ]
  // Knows the service but not the product p1, so that row falls back to the stand-by name and a
  // blank unit.
  const names = new Map([['svc:s1', { name: 'Fitting', unit: 'JOB' }]])
  expect(rowsFromLines(lines, (key) => names.get(key))).toStrictEqual([
    {
      lineId: '1',
      productId: 'p1',
      name: 'Item not on this phone',
      unit: '',
      qty: '2.5',
      rate: '118',
      inclusive: true,
    },
    {
      lineId: '1',
      productId: 'svc:s1',
      name: 'Fitting',
      unit: 'JOB',
      qty: '100',
      rate: '100',
      description: 'By hand',
    },
  ])
})

it('writes quantities, rupees and days short and exact', () => {
  // Zeros are cut only behind a decimal point: 100 stays 100. Blank text becomes 0.
  expect(['2.500', '3.000', '0.000', '100', ''].map(trimQty)).toEqual(['2.5', '3', '0', '100', '0'])
  // The sign is dropped, so -4550 reads like 4550; whole rupees lose their decimals.
  expect([4550, 4400, 5, 0, -4550].map(paiseToRupeeText)).toEqual([
    '45.50',
    '44',
    '0.05',
    '0',
    '45.50',
  ])
  // Only 2024 has a 29 February. The year 0026, which a half-typed 2026 can leave behind, is
  // refused too.
  expect(['2024-02-29', '2025-02-29', '0026-01-01', ''].map(dateInputToIso)).toEqual([
    '2024-02-29T00:00:00.000Z',
    undefined,
    undefined,
    undefined,
  ])
})

it('opens the bill of a converted estimate only where there is one', () => {
  expect(estimateActions('CONVERTED', null)).toEqual([])
  expect(estimateActions('CONVERTED', 'i1')).toEqual(['openInvoice'])
  expect(estimateActions('SENT', null)).toEqual(['edit', 'accept', 'decline', 'cancel'])
})
