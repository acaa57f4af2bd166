import { beforeAll, expect, it } from 'vitest'
import { buildApplication } from './bundle'
import { runDay } from './run'

let start: Awaited<ReturnType<typeof buildApplication>>
beforeAll(async () => {
  start = await buildApplication()
})

it('loses nothing, doubles nothing and gives no number twice, whatever happens', async () => {
  for (let seed = 1; seed <= 10; seed++) {
    const { problems } = await runDay(seed, start)
    expect(problems, `seed ${seed}`).toEqual([])
  }
}, 120_000)
