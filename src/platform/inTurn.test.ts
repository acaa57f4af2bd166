/*
 * Hands three pieces of work to one queue at once and checks what each promise settles to and the
 * order in which they ended.
 */
import { expect, it } from 'vitest'
import { inTurn } from './inTurn'

it('keeps the order, whatever takes long or fails', async () => {
  const turn = inTurn()
  const ended: string[] = []
  const work = (name: string, ms: number) => async () => {
    await new Promise((resolve) => setTimeout(resolve, ms))
    ended.push(name)
    if (name === 'fails') throw new Error(name)
    return name
  }
  // Side by side, with 20, 5 and 0 ms, they would end in reverse.
  const results = [turn(work('slow', 20)), turn(work('fails', 5)), turn(work('quick', 0))]
  expect(await Promise.allSettled(results)).toMatchObject([
    { value: 'slow' },
    { reason: { message: 'fails' } },
    { value: 'quick' },
  ])
  expect(ended).toEqual(['slow', 'fails', 'quick'])
})
