import { alignment, FEED_AND_CUT, INITIALISE } from './escpos'
import { columnsFor } from './slipText'

/** Shows whether the printer answers and whether the paper is as wide as the phone thinks. */
export function testSlip(width: number, line: string): Uint8Array {
  const columns = columnsFor(width)
  const lines = [
    'Orvanta printer test',
    `${width}mm paper, ${columns} columns`,
    line,
    '-'.repeat(columns),
    '1234567890'.repeat(5).slice(0, columns),
  ]
  const text = lines.flatMap((written) => [
    ...Array.from(written, (character) => character.charCodeAt(0) & 0x7f),
    10,
  ])
  return Uint8Array.from([...INITIALISE, ...alignment(true), ...text, ...FEED_AND_CUT])
}
