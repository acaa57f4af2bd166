/*
 * Checks that a held press outlives its process: one instance of the module writes it to the
 * documents folder, and a second reads it back from there.
 */
import { expect, it } from 'vitest'
import { until } from '#test/until'
import { documents } from '#/platform/files'
import type * as Unanswered from './unanswered'
import { endPress, forgetPresses, holdPress } from './unanswered'

/** The module as another start of the application has it. */
const startAgain = async (): Promise<typeof Unanswered> => {
  // The query makes this another module id, so its code runs afresh with an empty map and reads
  // the file.
  const again = './unanswered?again'
  return import(again)
}

// pressOf comes before unanswered because only pressOf awaits the file being read.
it('knows the key of a press again after the application was ended while it waited', async () => {
  holdPress('pay Exo', '', { key: 'a.1', typed: { amount: '900' } })
  holdPress('pay Ravi', '', { key: 'a.2' })
  endPress('pay Ravi', '')
  await until(async () => expect(await documents.readText('unanswered.json')).toMatch(/Exo.*900/))
  const { pressOf, unanswered } = await startAgain()
  expect(await pressOf('pay Exo', '')).toEqual({ key: 'a.1', typed: { amount: '900' } })
  expect(unanswered('pay Ravi')).toBeUndefined()
  await forgetPresses()
  expect(await documents.exists('unanswered.json')).toBe(false)
})
