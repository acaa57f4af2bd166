import type { Call } from '../../frame/area'
import { passwordMatches } from '../../frame/hashes'
import { Refusal, refuse } from '../../frame/refusal'
import { codeIsUnderWay, sendCode, takeCode } from './codes'
import { checkGuess } from './guesses'
import { userWithId } from './users'

/**
 * Lets the account's own person through, by their password. Whoever signs in with Google or a one-time
 * code has none: they are sent a code, which is then typed in its place.
 */
export function confirmSelf(call: Call, typed: string): void {
  const { db } = call.shop
  const { id, email, phone, password } = userWithId(db, call.user.id)
  if (password) {
    checkGuess(db, call, {
      secret: `password:${id}`,
      isRight: () => passwordMatches(typed, password),
      wrong: new Refusal(422, 'WRONG_PASSWORD', 'That is not your password.'),
      tooMany: { status: 422, code: 'TOO_MANY_TRIES' },
    })
    return
  }
  const address = email?.toLowerCase() ?? phone
  if (!address) refuse(409, 'NO_ADDRESS', 'Add an e-mail address to your account first.')
  if (codeIsUnderWay(db, address, 'restore')) {
    takeCode(db, call, address, 'restore', typed.trim(), { status: 422 })
    return
  }
  call.evenIfRefused(() => sendCode(db, address, 'restore'))
  refuse(
    422,
    'CODE_SENT',
    'Your account has no password, so a code was sent to you. Type the code here instead.',
  )
}
