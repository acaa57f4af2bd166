/*
 * Holds scans against three people's numbers, of which some are missing or too long, and checks
 * that both lookups agree. Cleaning is tested by itself below.
 */
import { expect, it } from 'vitest'
import { cleanScan, matchScan, scanOutcome } from './scan'

const asha = { memberNo: 'mh-0012', card: 'A 77' }
const ravi = { memberNo: 'A77', card: null }
const gita = { memberNo: 'X'.repeat(70), card: undefined }
const keysOf = ({ memberNo, card }: { memberNo: string; card?: string | null | undefined }) => [
  memberNo,
  card,
]

// Numbers are compared whole, without case, blanks and hyphens: a-77 becomes A77, which is Ravi's
// number and Asha's card, while MH-001 is only the beginning of MH0012 and finds nobody.
it.each([
  ['MH 0012', { kind: 'found', row: asha }],
  ['\u0002MH0012\r', { kind: 'found', row: asha }],
  // Two people have that number, one of them on his card.
  ['a-77', { kind: 'many' }],
  ['MH-001', { kind: 'none' }],
  [' -\n', { kind: 'empty' }],
  // Cut short, it would be somebody else's.
  ['X'.repeat(70), { kind: 'none' }],
])('finds whose number %j is', (text, outcome) => {
  const rows = [asha, ravi, gita]
  expect(scanOutcome(rows, text, keysOf)).toEqual(outcome)
  expect(matchScan(rows, text, keysOf)).toBe('row' in outcome ? outcome.row : null)
})

it('cleans a scan of what stands around and within it', () => {
  // Control characters turn into blanks first, so that a line break between LR and 12 still parts
  // them.
  expect(cleanScan(' LR\n12 \u0000 3\t')).toBe('LR 12 3')
  expect(cleanScan('7'.repeat(70))).toHaveLength(60)
})
