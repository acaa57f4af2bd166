/*
 * Checks the rules of the works desk as plain functions, without a screen. The tables cover pasted
 * rate rows, the wording of a last day, and the place where a refused write is opened again.
 */
import { expect, it } from 'vitest'
import { modeOfAgain } from '../../rules/againMode'
import { parseRateRows } from './rateRows'
import { runOutOf, runOutTag } from './runOut'

/**
 * The same row twice: as it is pasted, and as it should come out. 245_50 is 24550 paise, grouped
 * to set the paise apart.
 */
const EARTH = '1.1,Earth work in excavation,cum,245.50'
const earth = {
  code: '1.1',
  description: 'Earth work in excavation',
  unit: 'cum',
  ratePaise: 245_50,
}

it.each([
  ['a line of titles is skipped', `code,description,unit,rate\r\n\n${EARTH}`, [earth]],
  [
    'a description keeps its commas',
    '2.1,Brick work, in cement mortar,cum,5120',
    [{ code: '2.1', description: 'Brick work, in cement mortar', unit: 'cum', ratePaise: 5120_00 }],
  ],
  [
    'between tabs a rate may be grouped',
    '1.1\tEarth work in excavation\tcum\t1,245.50',
    [{ ...earth, ratePaise: 1245_50 }],
  ],
  [
    'between commas not',
    `${EARTH}\n2.1,Brick work,cum,5,120.00`,
    'Line 2: type the rate without commas, or separate the columns with a tab',
  ],
  [
    'a first rate with three decimals is no title',
    '1.1,Earth work,cum,245.505',
    'Line 1: the rate is not an amount',
  ],
  [
    'a rate of nothing is none',
    `\n\n${EARTH}\n\n2.1,Brick,cum,0`,
    'Line 2: the rate is not an amount',
  ],
  [
    'three columns are too few',
    '1.1,Earth work,245',
    'Line 1: write the code, the description, the unit and the rate',
  ],
  ['titles alone are no book', 'code,description,unit,rate', 'Paste the rows of the book'],
])('%s', (_, text, expected) => {
  const { rows, problem } = parseRateRows(text)
  // One column serves for both outcomes: the sentence if there is a problem, otherwise the rows.
  expect(problem ?? rows).toEqual(expected)
})

it.each([
  ['2026-12-19', 'Past its last day · 3 days ago'],
  ['2026-12-22', 'Ending soon · 0 days left'],
  ['2027-02-01', 'Running · 41 days left'],
  [null, 'No last day'],
])('says of %s: %s', (lastDay, label) => {
  // Today is passed in, so the counts hold on any date. 41 days is beyond the 30 of SOON_DAYS and
  // so counts as running.
  const { state, daysLeft } = runOutOf(lastDay, '2026-12-22')
  expect(runOutTag(state, daysLeft).label).toBe(label)
})

it.each([
  ['PUT', '/contract-projects/7/completion', {}, { mode: 'open', id: '7' }],
  ['POST', '/contract-projects/gov/securities', { projectId: '7' }, { mode: 'open', id: '7' }],
  // Under the list, where its tender is.
  ['POST', '/contract-projects/gov/securities', { tenderId: '7' }, null],
])('what was refused is entered again where it was typed: %s %s %j', (method, path, body, mode) => {
  expect(modeOfAgain({ write: { method, path }, body })).toEqual(mode)
})
