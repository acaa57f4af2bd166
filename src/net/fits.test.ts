/*
 * Runs `fits` on answers that match a small report's example and on ones that do not.
 */
import { expect, it } from 'vitest'
import { type Example, fits } from './fits'

interface Report {
  total: number
  day: string | null
  rows: readonly { name: string; paise: number; note?: string }[]
}

/**
 * The null lets `day` be anything; `note` is optional, so the type keeps it out of the example.
 */
const example: Example<Report> = { total: 0, day: null, rows: [{ name: '', paise: 0 }] }

it.each([
  [{ total: 5, day: null, rows: [] }, true],
  [{ total: 5, day: '2026-12-22', rows: [{ name: 'Soap', paise: null }], more: 1 }, true],
  [{ total: 5, day: null, rows: [{ name: 'Soap' }] }, false],
  [{ total: 5, day: null, rows: { name: 'Soap' } }, false],
  [{ total: '5', day: null, rows: [] }, false],
  [{}, false],
  [[], false],
  [null, false],
  ['<html>', false],
])('%j fits: %s', (answer, isFit) => {
  expect(fits(example, answer)).toBe(isFit)
})
