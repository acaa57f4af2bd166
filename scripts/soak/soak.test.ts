import { expect, it } from 'vitest'
import { runMany } from './runMany'

it('loses nothing, doubles nothing and gives no number twice, whatever happens', async () => {
  // `npm run soak -- SEED` shows a failing day in full.
  expect(await runMany(1, 200, 4)).toBe('')
})
