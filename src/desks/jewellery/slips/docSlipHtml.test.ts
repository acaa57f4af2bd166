/*
 * Checks the printed slip as a string: which side each cell stands on, that typed text is escaped,
 * the order of the parts and what empty sections leave behind.
 */
import { expect, test } from 'vitest'
import { docSlipHtml } from './docSlipHtml'

/**
 * Gives each cell as its side and text, such as "right 5 g". The trim turns an empty cell into
 * plain "left".
 */
const cellsOf = (html: string): string[] =>
  [...html.matchAll(/text-align:(left|right)">([^<]*)<\/td>/g)].map(([, side, text]) =>
    `${side} ${text}`.trim(),
  )

test('figures stand on the right, words on the left, and nothing typed is markup', () => {
  const rows = [
    ['12.345', '₹1,23,456.00', '-0.120', '5 g', '(2.5)', '18 %'],
    ['—', '05 Mar 2026', 'Rejected', '', 'Ring <22K> & stone'],
  ]
  const html = docSlipHtml('R & Sons', 'Memo', 'M/1', [{ rows }], ['Given by'], ['Thank you', ''])
  expect(cellsOf(html)).toEqual([
    ...rows[0]!.map((text) => `right ${text}`),
    'left —',
    'left 05 Mar 2026',
    'left Rejected',
    'left',
    'left Ring &lt;22K&gt; &amp; stone',
  ])
  expect(html).toContain('<title>M/1</title>')
  // The empty footer line still makes a paragraph, and the footer comes before the signatures.
  expect(html).toMatch(/R &amp; Sons<\/h1>.*Thank you.*<p [^>]*><\/p>.*Given by/)
  // A head without rows still draws a table, while an empty kv draws none.
  expect(docSlipHtml('', 'Memo', 'M/1', [{ head: ['Piece'] }, { kv: [] }])).toMatch(
    /<\/h1><p>Memo M\/1<\/p><table[^>]*><tr><th[^>]*>Piece<\/th><\/tr><\/table><\/body>/,
  )
})
