import { expect, test } from 'vitest'
import { liveWeeks } from './figures/liveWeeks'
import { SHOPS } from './figures/shops'

const SEEDS = Object.keys(SHOPS).map((shop, at) => [at + 1, shop] as const)
const [tried, done] = [new Set<string>(), new Set<string>()]
let ended = 0

// `npm run soak -- figures SEED` asks after each deed: the last one of its log made them differ.
test.each(SEEDS)('each figure is the same wherever it is told: seed %i, %s', async (seed) => {
  const weeks = await liveWeeks(seed)
  for (const kind of weeks.tried) tried.add(kind)
  for (const kind of weeks.done) done.add(kind)
  expect(weeks.problems.join('\n')).toBe('')
  ended++
})

test('what these shops do is not always refused', ({ skip }) => {
  skip(ended < SEEDS.length, 'Where figures differ, a shop stops too early to tell.')
  expect([...tried].filter((kind) => !done.has(kind))).toEqual([])
})
