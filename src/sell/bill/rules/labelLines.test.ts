import { expect, it } from 'vitest'
import { addOnsOf, foodMarkOf, notePresetsOf, toggleNote } from './lineExtras'
import {
  firstFefoBatch,
  labelFieldsFor,
  labelLines,
  labelSplit,
  receivedLabelCounts,
} from './labelLines'

const dish = (
  id: string,
  tradeFields: Record<string, unknown> = {},
  serverId: string | null = null,
) => ({
  id,
  serverId,
  tradeFields,
})

it('offers what goes with a dish', () => {
  const cheese = dish('1', {}, 's1')
  const raita = dish('2')
  const pizza = dish('3', { addOnIds: ['s1', '3', '2', 'gone', '1', ' '] })
  expect(addOnsOf(pizza, [cheese, raita, pizza])).toEqual([cheese, raita])
  expect(addOnsOf(dish('4', { addOnIds: 's1' }), [cheese])).toEqual([])
  expect(foodMarkOf(dish('5', { foodMark: 'jain' }))).toBe('jain')
  expect(foodMarkOf(dish('6', { foodMark: 'green' }))).toBeNull()
})

it('switches a preset in the kitchen’s note', () => {
  expect(toggleNote('', 'Less oil')).toBe('Less oil')
  expect(toggleNote('No onion ,Less oil,, hot', 'Less oil')).toBe('No onion, hot')
  expect(notePresetsOf(dish('1', { notePresets: [' '] }), ['Less oil'])).toEqual(['Less oil'])
  const ten = Array.from({ length: 10 }, (_, i) => `n${i}`)
  expect(notePresetsOf(dish('1', { notePresets: ten }), [])).toHaveLength(8)
})

const shirt = {
  mrpPaise: null,
  variantSize: ' M ',
  variantColour: 'Red',
  articleNo: 'A-7',
  brand: null,
  autoPart: { rack: '' },
  tradeFields: { rack: 'R2', netWt: '10' },
}
const money = (paise: number) => `Rs ${paise / 100}`
const batch = (batchNo: string, expDate: string | null, quantityInStock = '5') => ({
  batchId: batchNo,
  batchNo,
  expDate,
  quantityInStock,
})

it('writes a label line for what is known', () => {
  const lines = labelLines(
    ['size', 'mrp', 'colour', 'rack', 'netWt', 'expiry', 'nothing'],
    shirt,
    { ...batch('B1', '2027-03-31T00:00:00.000Z'), mrpPaise: 0 },
    { size: 'Size' },
    money,
  )
  expect(labelSplit(lines)).toEqual({
    lead: 'Size: M · colour: Red',
    rest: ['mrp: Rs 0', 'rack: R2', 'netWt: 10 g', 'expiry: 03/27'],
  })
  expect(labelLines(['mrp', 'batch', 'expiry'], shirt, null, {}, money)).toEqual([])
  const open = batch('B2', '2099-12-31')
  expect(labelLines(['expiry'], shirt, open, {}, money)).toEqual([])
  const fields = labelFieldsFor('pharmacy', null)
  expect(fields[fields.indexOf('expiry') - 1]).toBe('packed')
  const works = labelFieldsFor('manufacturing', ['chemicals'])
  expect(works.filter((field) => field === 'packed')).toHaveLength(1)
})

it('labels the batch that goes first, and none that has expired', () => {
  const now = Date.parse('2026-06-15T10:00:00Z')
  const list = [
    batch('late', '2027-01-01'),
    batch('today', '2026-06-15'),
    batch('old', '2026-06-14'),
  ]
  expect(firstFefoBatch(list, now)?.batchNo).toBe('today')
  expect(firstFefoBatch([batch('old', '2026-06-14'), batch('x', 'soon')], now)).toBeNull()
  expect(firstFefoBatch([batch('old', '2026-06-14'), batch('shade', null)], now)?.batchNo).toBe(
    'shade',
  )
})

it('counts a label for every piece that came in', () => {
  const items = [
    { id: 'a', serverId: 'sa' },
    { id: 'b', serverId: null },
  ]
  const counts = receivedLabelCounts(
    [
      { productId: 'sa', quantity: '600' },
      { productId: 'a', quantity: 500, unitFactor: 0 },
      { productId: 'b', quantity: '2', freeQuantity: '1', unitFactor: '12' },
      { productId: 'b', quantity: '2.5' },
      { productId: 'b', quantity: 'x' },
      { productId: null, quantity: '2' },
    ],
    items,
  )
  expect([...counts]).toEqual([
    ['a', 999],
    ['b', 39],
  ])
})
