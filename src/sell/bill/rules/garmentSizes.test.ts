/*
 * Checks how sizes are sorted and variants grouped, how a run of sizes is multiplied into an
 * order, and that the printed order form escapes the shop's own texts.
 */
import { expect, it } from 'vitest'
import { inSizeOrder, sizesTogether, sortedSizes } from './garmentSizes'
import { orderFormHtml } from './orderForm'
import { fillRun, runProblem, runSetPieces } from './sizeRun'

it('sorts sizes as they hang in the shop', () => {
  const shuffled = [
    'Free',
    '',
    '2Y',
    '2-3Y',
    '6M',
    '30',
    '28',
    '3XL',
    'XXL',
    '2XL',
    'XL',
    'L',
    'M',
    'S',
  ]
  // The null and the empty text drop out, and ' S ' merges with 'S' once trimmed. 2XL and XXL rank
  // alike, as do 2-3Y and 2Y, which both count as 24 months; the text then decides.
  expect(sortedSizes([...shuffled, null, ' S '])).toEqual([
    'S',
    'M',
    'L',
    'XL',
    '2XL',
    'XXL',
    '3XL',
    '28',
    '30',
    '6M',
    '2-3Y',
    '2Y',
    'Free',
  ])
  // 10XL ranks by its number, 5 - 1 + 10 = 14, after XXXXL at 8. 12M and 1Y are both 12 months, so
  // their text settles it.
  expect(sortedSizes(['XL', '10XL', 'XXXXL', '1XL', '1Y', '12M', '28.5', '9'])).toEqual([
    '1XL',
    'XL',
    'XXXXL',
    '10XL',
    '9',
    '28.5',
    '12M',
    '1Y',
  ])
})

const variant = (id: string, variantSize: string | null, variantColour: string, parent = 'p') => ({
  id,
  variantSize,
  variantColour,
  parentProductId: parent || null,
})

it('keeps the variants of an article together', () => {
  const ids = (items: { id: string }[]) => items.map(({ id }) => id).join('')
  const [a, b, c, d] = [
    variant('a', 'M', 'Red'),
    variant('b', 'S', 'Blue'),
    variant('c', 'S', 'red '),
    variant('d', null, 'Blue'),
  ]
  // Red comes first in the input and 'red ' counts as the same colour, so c precedes b within S.
  // The variant without a size goes last.
  expect(ids(inSizeOrder([a, b, c, d]))).toBe('cbad')
  const other = variant('x', 'M', '', 'q')
  const alone = variant('y', null, '', '')
  // The whole family lands where a stood, sorted by size, while y, which has no parent, keeps its
  // own place.
  expect(ids(sizesTogether([alone, a, other, b, c]))).toBe('ycbax')
})

it('fills a colour from the pieces of a set', () => {
  const cells = ['S', 'M', 'L', 'XL'].flatMap((size) =>
    ['Red', 'Blue'].map((colour) => ({ id: `${colour}${size}`, size, colour })),
  )
  const run = { S: '2', M: ' 3', L: '1', XL: '0' }
  // Each ratio is multiplied by the 4 sets, so ' 3' becomes 12; XL with 0 gets no entry at all.
  expect(fillRun(cells, run, '4', 'Red')).toEqual({ RedS: '8', RedM: '12', RedL: '4' })
  // Without a colour both are filled: three sizes times two colours.
  expect(Object.keys(fillRun(cells, run, '4', null))).toHaveLength(6)
  expect(fillRun(cells, run, '0', null)).toEqual({})
  expect(runSetPieces(run)).toBe(6)
  expect(['0', '1000', '2.5', ''].map((sets) => runProblem(run, sets))).toEqual(
    Array(4).fill('sets'),
  )
  expect(runProblem({ S: '100' }, '1')).toBe('ratio')
  expect(runProblem({ S: '', M: '0' }, '1')).toBe('empty')
  expect(runProblem(run, '999')).toBeNull()
})

it('prints what a shop wrote as text, never as part of the page', () => {
  const html = orderFormHtml({
    title: 'Kurta <b>&"7"',
    sizes: ['S'],
    colours: ['<i>', 'Red'],
    qty: { 'Red|S': '2&' },
    // The colour that does not exist gets a dash in place of a quantity.
    exists: (colour) => colour === 'Red',
    words: {
      buyer: 'B',
      date: 'D',
      agent: 'A',
      colour: 'C',
      total: 'T',
      signature: 'S',
      note: 'N',
    },
  })
  expect(html).toContain('<h1>Kurta &lt;b&gt;&amp;&quot;7&quot;</h1>')
  expect(html).toContain('&lt;i&gt;</th><td class="none">—</td>')
  expect(html).toContain('<td>2&amp;</td>')
})
