/*
 * Pins the sentences that people read when a call or a page fails, for whyFailed and problemText.
 * Both get the same kinds of error, and the wording is checked because it is all that the user
 * sees.
 */
import { expect, it } from 'vitest'
import { ApiError, NetworkError, TimeoutError } from '../net/errors'
import { whyFailed } from './compact/whyFailed'
import { problemText } from './page/failures'

const role = new ApiError(403, 'Not allowed')
const missing = new ApiError(404, 'This bill is gone.')

it('says in one sentence why a call failed', () => {
  const noAnswer = /^That needs a connection and the server did not answer/
  // Also a 403, like role, but its message speaks of a disabled module, and that gives another
  // sentence.
  expect(whyFailed(new ApiError(403, 'The Inventory MODULE is disabled'), 'see stock')).toMatch(
    /^This part of the app is switched off/,
  )
  expect(whyFailed(role, 'see stock')).toBe(
    'Your account may not see stock. Ask the owner for access.',
  )
  expect(whyFailed(missing, 'see stock')).toBe('This bill is gone.')
  expect(whyFailed(new NetworkError(), 'see stock')).toMatch(noAnswer)
  expect(whyFailed(new TimeoutError(45_000), 'see stock')).toMatch(noAnswer)
})

it('says in one sentence why a page shows nothing', () => {
  expect(problemText(role)).toBe('Your role cannot see this. Ask the shop owner.')
  // The second argument names what was asked for; without it the sentence says "this".
  expect(problemText(role, 'the team')).toBe('Your role cannot see the team. Ask the shop owner.')
  expect(problemText(missing)).toBe('This bill is gone.')
  expect(problemText(new NetworkError())).toMatch(/^No internet right now/)
  // A thrown value that is no Error gets the general sentence, and its text is not shown.
  expect(problemText('boom')).toBe('That did not work. Try again.')
})
