/*
 * Runs two-step login: finishing a sign-in that waits for its second step, and switching the step
 * on, off or to new recovery codes from within a session. The open answers find the person through
 * the ticket that letIn or letOver issued, the others through the session. Setup enrols an
 * authenticator app, and enable follows only once a code from it was right. Every code goes
 * through checkCode, which files the guesses of one user under one secret.
 */
import { z } from 'zod'
import { checkGuess } from '../../core/signIn/guesses'
import { refusedSignIn } from '../../core/signIn/refusedSignIn'
import { endTicket } from '../../core/signIn/tickets'
import { passSecondStep } from '../../core/signIn/sessions'
import { trustSettingsOf } from '../../core/settings/trust'
import { userWithId } from '../../core/signIn/users'
import { area, type Request } from '../../frame/area'
import { everyMember } from '../../frame/rights'
import type { Database } from '../../frame/database'
import { passwordMatches } from '../../frame/hashes'
import { Refusal, refuse } from '../../frame/refusal'
import {
  disable,
  enable,
  enrol,
  hasTwoStep,
  newRecoveryCodes,
  recoveryCodesLeft,
  takeAppCode,
  takeRecoveryCode,
  TWO_STEP_TABLES,
} from '../../core/signIn/authenticator'
import { waitingWith } from './letIn'

const typedCode = z.object({ code: z.string().trim().toLowerCase().max(40) })
const ticket = z.object({ twoStepToken: z.string() })

const wrongCode = () => new Refusal(401, 'WRONG_CODE', 'That code is not right. Try again.')

/**
 * The one part of a request that checkCode needs, so that open calls and those of members both
 * fit.
 */
type Guesser = Pick<Request, 'evenIfRefused'>

function checkCode(
  db: Database,
  call: Guesser,
  userId: string,
  isRight: () => boolean,
  onWrong?: (isShut: boolean) => void,
): void {
  checkGuess(db, call, { secret: `twoStep:${userId}`, isRight, wrong: wrongCode(), onWrong })
}

/**
 * An app code is tried first, so a right one is never taken for a recovery code.
 */
const takeEither = (db: Database, userId: string, code: string): boolean =>
  takeAppCode(db, userId, code) || takeRecoveryCode(db, userId, code)

const startAgain = () => refuse(401, 'SIGN_IN', 'Sign in again.')

export const answers = area({
  tables: TWO_STEP_TABLES,

  openAnswers: {
    'POST /auth/login/two-step/setup': ({ house, body }) => {
      const waiting = waitingWith(house, body(ticket).twoStepToken)
      // Whoever has it already would replace it without knowing a code.
      if (!waiting?.isNew) return startAgain()
      const { email, phone, name } = userWithId(house.db, waiting.userId)
      // What names the account at enrolment: the email, else the phone, else the name.
      return enrol(house.db, waiting.userId, email ?? phone ?? name)
    },

    'POST /auth/login/two-step': (call) => {
      const { house, body, device } = call
      const { db } = house
      const { twoStepToken, code } = body(z.object({ ...ticket.shape, ...typedCode.shape }))
      const waiting = waitingWith(house, twoStepToken)
      if (!waiting) return startAgain()
      const { userId, isNew } = waiting
      // Somebody who is just setting it up can answer with the app alone, since their recovery
      // codes come from enable below.
      checkCode(
        db,
        call,
        userId,
        () => (isNew ? takeAppCode(db, userId, code) : takeEither(db, userId, code)),
        refusedSignIn(db, { id: userId }, device),
      )
      // Ended only after a right code, so that a typo leaves the ticket for another try, and
      // before the session is given, so that it serves once.
      endTicket(db, twoStepToken)
      const recoveryCodes = isNew ? enable(db, userId) : undefined
      return { ...waiting.letIn(device), recoveryCodes }
    },
  },

  answers: {
    'GET /auth/two-step': everyMember(({ shop, user }) => ({
      enabled: hasTwoStep(shop.db, user.id),
      recoveryCodesLeft: recoveryCodesLeft(shop.db, user.id),
      requiredByBusiness:
        trustSettingsOf(shop).requireOwnerTwoStep && ['owner', 'admin'].includes(user.role),
    })),

    'POST /auth/two-step/setup': everyMember(({ shop, user }) => {
      if (hasTwoStep(shop.db, user.id)) {
        return refuse(409, 'TWO_STEP_ON', 'Two-step login is on already.')
      }
      const { email, phone, name } = userWithId(shop.db, user.id)
      return enrol(shop.db, user.id, email ?? phone ?? name)
    }),

    'POST /auth/two-step/enable': everyMember((call) => {
      const { shop, user, sessionId, body } = call
      const { code } = body(typedCode)
      // A code shows that the app was really set up. Enabling without it could lock the user out
      // at the next sign-in.
      checkCode(shop.db, call, user.id, () => takeAppCode(shop.db, user.id, code))
      // This session counts as past the second step, so letOver does not ask for a code again when
      // it switches shops.
      passSecondStep(shop.db, sessionId)
      return { recoveryCodes: enable(shop.db, user.id) }
    }),

    'POST /auth/two-step/disable': everyMember((call) => {
      const { shop, user, body } = call
      const { db } = shop
      // The password is tried first: a body with both a password and a code is judged by its
      // password.
      const proof = body(z.union([z.object({ password: z.string().max(200) }), typedCode]))
      // Refused before the code is looked at, so that no recovery code is used up for nothing.
      if (trustSettingsOf(shop).requireOwnerTwoStep && ['owner', 'admin'].includes(user.role)) {
        return refuse(409, 'TWO_STEP_REQUIRED', 'Your shop requires it for owners and admins.')
      }
      checkCode(db, call, user.id, () =>
        'password' in proof
          ? passwordMatches(proof.password, userWithId(db, user.id).password)
          : takeEither(db, user.id, proof.code),
      )
      disable(db, user.id)
      call.log({ type: 'TWO_STEP_OFF', summary: 'switched two-step login off' })
      return null
    }),

    'POST /auth/two-step/recovery-codes': everyMember((call) => {
      const { shop, user, body } = call
      const { code } = body(typedCode)
      // Takes either kind of code, so that somebody without their app can still get a new set with
      // one recovery code.
      checkCode(shop.db, call, user.id, () => takeEither(shop.db, user.id, code))
      return { recoveryCodes: newRecoveryCodes(shop.db, user.id) }
    }),
  },
})
