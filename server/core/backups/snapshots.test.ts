/*
 * Checks that unpacked gives back what packed wrote, still reads a copy on one line, and refuses
 * one cut short.
 */
import { gzipSync } from 'node:zlib'
import { expect, test } from 'vitest'
import { type KeptRecord, packed, unpacked } from './snapshots'

const AT = '2026-12-24T06:00:00.000Z'

/**
 * The line break in the name must stay escaped, or it would split the record in two.
 */
const kept = (count: number): KeptRecord[] =>
  Array.from({ length: count }, (_, n) => ({
    kind: 'product',
    id: `item-${n}`,
    created_at: AT,
    updated_at: AT,
    made_by: null,
    data: JSON.stringify({ name: `ખાંડ ${n},\n]` }),
  }))

test('a copy is read as it was written, whatever its size, and so is one of an older server', () => {
  // 5000 records fill three gzip parts.
  for (const count of [0, 1, 5000]) {
    const records = kept(count)
    expect(unpacked(packed(records))).toEqual(records)
    expect(unpacked(gzipSync(JSON.stringify(records)))).toEqual(records)
  }
  expect(() => unpacked(gzipSync('[\n{"id":"item-1"},\n'))).toThrow('no end')
})
