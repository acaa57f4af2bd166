/*
 * Checks the catalogue's helpers for names, categories, tags and stored JSON, together with the
 * barcode maker and the parsers of slabs and rate changes. All of them are called directly with
 * small inputs, without a database. Many cases are about input that is empty, damaged or out of
 * range, where the helpers return null, a fallback or a shorter list.
 */
import { describe, expect, it } from 'vitest'
import {
  aliasList,
  categoryPath,
  categoryTree,
  cleanFieldValues,
  cleanTags,
  joinAliases,
  matchesName,
  parseJson,
} from './catalogue'
import { localBarcode } from './rules/localBarcode'
import { parseRateChanges } from './parseRateChanges'
import { parseSlabs } from './parseSlabs'

/**
 * Deliberately out of order: children come before their parent, `lost` names a parent that is not
 * in the list, and `old` sits on a third level, which the expected rows leave out.
 */
const categories = [
  { id: 'rice', name: 'Rice', parentId: 'food' },
  { id: 'old', name: 'Basmati', parentId: 'rice' },
  { id: 'lost', name: 'Soap', parentId: 'gone' },
  { id: 'food', name: 'Food', parentId: null },
  { id: 'atta', name: 'Atta', parentId: 'food' },
]

describe('the catalogue', () => {
  it('keeps other names apart by commas and finds by them', () => {
    expect(joinAliases(' chawal , ,rice,')).toBe('chawal, rice')
    expect([joinAliases(' , '), aliasList(null)]).toEqual([null, []])
    const finds = (search: string) => matchesName(search, 'Basmati 5 kg', 'Chawal')
    // Blank text has no search words, so it matches everything; `awal` is found inside a name.
    expect(['  ', ' BASMATI', 'awal', 'wheat'].map(finds)).toEqual([true, true, true, false])
    // Words may come in any order and be spread over name and aliases, but each must be found: `5`
    // is, `wheat` is not.
    expect(['kg basmati', 'chawal 5', '5 wheat'].map(finds)).toEqual([true, true, false])
  })

  it('makes barcodes of the shop’s own range', () => {
    // The last digit is the EAN-13 check digit: 2 followed by eleven zeros sums to 2, and 8 more
    // makes 10.
    expect(localBarcode(new Set(), () => 0)).toBe('2000000000008')
    expect(localBarcode(new Set(), () => 0.9999999)).toBe('2999999999991')
    // A random source stuck at 0 keeps giving the taken code, so the search has to end with an
    // error.
    expect(() => localBarcode(new Set(['2000000000008']), () => 0)).toThrow('Could not make')
  })

  it('shows categories two levels deep, and none without its parent is lost', () => {
    const rows = categoryTree(categories).map(({ cat, depth }) => `${depth}${cat.name}`)
    expect(rows).toEqual(['0Food', '1Atta', '1Rice', '0Soap'])
    const paths = ['atta', 'lost', 'none', null].map((id) => categoryPath(id, categories))
    expect(paths).toEqual(['Food › Atta', 'Soap', null, null])
  })

  it('cleans tags and field values', () => {
    const many = Array.from({ length: 25 }, (_, i) => `tag ${i}`)
    // Tags that differ only in case count as one, and the first spelling stays.
    expect(cleanTags([' VIP ', 'vip', '', 'x'.repeat(50)])).toEqual(['VIP', 'x'.repeat(40)])
    expect(cleanTags(many)).toEqual(many.slice(0, 20))
    expect(cleanFieldValues({ a: ' 1 ', b: ' ' })).toEqual({ a: '1' })
    expect(cleanFieldValues({ a: '' })).toBeNull()
  })

  it('reads stored JSON without ever failing', () => {
    const isList = (value: unknown): value is unknown[] => Array.isArray(value)
    const read = (text: string | null) => parseJson(text, isList, ['none'])
    expect(['[1]', '{}', '[', '', null].map(read)).toEqual([
      [1],
      ...Array.from({ length: 4 }, () => ['none']),
    ])
    const slabs = '[{"upToPaise":250000,"rateBps":500}]'
    // Null means the text was read but holds no slabs; undefined means it could not be read or was
    // absent.
    expect([slabs, 'null', '{}', '[', '', null].map(parseSlabs)).toEqual([
      JSON.parse(slabs),
      null,
      null,
      undefined,
      undefined,
      undefined,
    ])
  })

  it('drops rate changes that say no clear rate', () => {
    // 10,000 basis points are 100%, the highest rate accepted, so 10,001 is dropped.
    const good = { from: '2026-04-01', rateBps: 10_000, exempt: false }
    const bad = [
      { ...good, rateBps: 10_001 },
      { ...good, rateBps: 5.5 },
      { ...good, from: '2026-4-01' },
      { ...good, exempt: 'no' },
      null,
    ]
    // Bad entries are dropped one by one without losing the good one, whose absent notification
    // becomes null.
    expect(parseRateChanges(JSON.stringify([...bad, good]))).toEqual([
      { ...good, notification: null },
    ])
    for (const text of [JSON.stringify(bad), '{}', '[', '', null]) {
      expect(parseRateChanges(text)).toBeNull()
    }
  })
})
