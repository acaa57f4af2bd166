/*
 * Lets people in by password, by a code sent to their phone or email, or by Google, and makes
 * accounts for new ones. Whoever is recognised goes through letIn, which decides between a
 * session, a second step and onboarding. A code for an address without an account yields a
 * registration ticket instead, and register trades that ticket for an account. Refreshing and
 * logging out work with the refresh token alone.
 */
import { z } from 'zod'
import { toE164 } from '#/auth/rules/phoneNumber'
import { CODE_TABLES, codeIsUnderWay, sendCode, takeCode } from '../../core/signIn/codes'
import { checkGuess, GUESS_TABLES } from '../../core/signIn/guesses'
import { refusedSignIn } from '../../core/signIn/refusedSignIn'
import { endSession, renewSession } from '../../core/signIn/sessions'
import { issueTicket, TICKET_TABLES, ticketHolder } from '../../core/signIn/tickets'
import {
  addUser,
  emailVerified,
  type User,
  USER_TABLES,
  userWithEmail,
  userWithPhone,
} from '../../core/signIn/users'
import { area } from '../../frame/area'
import type { Database } from '../../frame/database'
import { hashPassword, passwordMatches } from '../../frame/hashes'
import { text } from '../../frame/input'
import { Refusal, refuse } from '../../frame/refusal'
import { isSession, type LetIn, letIn, onboarding } from './letIn'
import { newPassword } from './newPassword'

/**
 * A plus sign, then 7 to 15 digits of which the first is not 0.
 */
const phone = z.string().regex(/^\+[1-9]\d{6,14}$/, 'That is not a phone number.')
const email = z.string().trim().pipe(z.email('That does not look like an email address.'))
const login = z.literal('login')
const address = z.discriminatedUnion('channel', [
  z.object({ channel: z.literal('email'), email, purpose: z.enum(['login', 'signup']) }),
  z.object({ channel: z.literal('phone'), phone, purpose: login }),
])
/**
 * An intersection, because the code belongs to both branches of the union and a union has no shape
 * to extend.
 */
const answeredCode = z.intersection(address, z.object({ code: z.string().trim().max(20) }))

/** The account of a first try whose answer was lost on its way. */
function madeBefore(
  db: Database,
  verified: string,
  { email: address, password }: { email: string; password: string },
): User | undefined {
  // The email, the address that the code proved and the password must all fit. If one does not,
  // the answer is undefined and register goes on to addUser.
  const user = userWithEmail(db, address)
  const isTheirs = user?.phone === verified || user?.email?.toLowerCase() === verified
  return user && isTheirs && passwordMatches(password, user.password) ? user : undefined
}

/**
 * An account may bear an address that somebody else typed. Let in by it, its owner would write their shop into
 * that person's account.
 */
function checkEmailVerified(db: Database, user: User): void {
  if (emailVerified(db, user)) return
  refuse(
    409,
    'EMAIL_UNVERIFIED_ACCOUNT',
    'This email is not verified yet. Sign in with your phone number or password, then verify it under Login & security.',
  )
}

/**
 * Here a session is wrapped in tokens, unlike in the password answer. A next step passes through
 * unchanged.
 */
const afterCode = (reply: LetIn) => (isSession(reply) ? { tokens: reply } : reply)

export const answers = area({
  tables: USER_TABLES + TICKET_TABLES + GUESS_TABLES + CODE_TABLES,

  openAnswers: {
    'POST /auth/login/password': (call) => {
      const { house, body, device } = call
      const { identifier, password } = body(
        z.object({ identifier: z.string().trim(), password: z.string().max(200) }),
      )
      // Email goes before phone. What toE164 cannot read is still tried without its spaces and
      // hyphens: 98 76-54 becomes 987654.
      const user =
        userWithEmail(house.db, identifier) ??
        userWithPhone(house.db, toE164(identifier) ?? identifier.replace(/[\s-]/g, ''))
      // The guess is filed under the id of the account, so that tries by its email and by its
      // phone meet under one secret. An identifier without an account is filed under its own
      // lower-case text.
      checkGuess(house.db, call, {
        secret: `password:${user?.id ?? identifier.toLowerCase()}`,
        isRight: () => passwordMatches(password, user?.password ?? null),
        wrong: new Refusal(
          401,
          'WRONG_SIGN_IN',
          'That e-mail or phone number and password do not match.',
        ),
        onWrong: refusedSignIn(house.db, user, device),
      })
      // The assertion holds only while checkGuess does not return after a wrong guess and
      // passwordMatches says no to null.
      return letIn(house, user!.id, device)
    },

    'POST /auth/otp/send': ({ house, body }) => {
      const to = body(address)
      // An address without an account gets the same answer: nobody learns who has one.
      if (to.channel === 'phone') sendCode(house.db, to.phone, 'login')
      else if (to.purpose === 'signup' || userWithEmail(house.db, to.email)) {
        // Lower case, because verify looks for the code under the lower-case address.
        sendCode(house.db, to.email.toLowerCase(), to.purpose)
      }
    },

    'POST /auth/otp/delivery': ({ house, body }) => ({
      state: codeIsUnderWay(house.db, body(z.object({ phone })).phone) ? 'delivered' : 'pending',
    }),

    'POST /auth/otp/verify': (call) => {
      const { house, body, device } = call
      const { db } = house
      const sent = body(answeredCode)
      const to = sent.channel === 'phone' ? sent.phone : sent.email.toLowerCase()
      const user = sent.channel === 'phone' ? userWithPhone(db, to) : userWithEmail(db, to)
      const onWrong = refusedSignIn(db, user, device)
      // The code comes before every answer that depends on whether there is an account, so only
      // who received it learns that.
      takeCode(db, call, to, sent.purpose, sent.code, { onWrong })
      // A sign-up code for an address that has an account confirms the address and gives neither a
      // session nor a ticket.
      if (user && sent.purpose === 'signup') return { verified: true }
      if (user) {
        if (sent.channel === 'email') checkEmailVerified(db, user)
        return afterCode(letIn(house, user.id, device))
      }
      // The ticket holds the proven address for 30 minutes, and register reads it back from there.
      return { verified: true, registrationToken: issueTicket(db, 'register', to, 30) }
    },

    'POST /auth/login/google': ({ house, body, device }) => {
      const { db } = house
      // The token is looked up as a ticket of kind google, whose holder is the email address.
      const googleEmail = ticketHolder(db, 'google', body(z.object({ idToken: text() })).idToken)
      if (!googleEmail) {
        return refuse(401, 'GOOGLE_REFUSED', 'Google did not confirm this account. Try again.')
      }
      const user = userWithEmail(db, googleEmail)
      if (user) checkEmailVerified(db, user)
      const name = googleEmail.split('@')[0]!
      // A newcomer gets no password and is called by what stands before the @. The last argument
      // is the one that register sets only if the code went to the email.
      const known =
        user ?? addUser(db, { name, email: googleEmail, phone: null, password: null }, true)
      return letIn(house, known.id, device)
    },

    'POST /auth/register': ({ house, body }) => {
      const { db } = house
      const sent = body(
        z.object({
          registrationToken: z.string(),
          name: text(80).min(2),
          email,
          password: newPassword,
        }),
      )
      const verified = ticketHolder(db, 'register', sent.registrationToken)
      if (!verified) return refuse(401, 'ADDRESS_UNKNOWN', 'Ask for a new code and try again.')
      // A phone number here is a plus sign and digits, so an @ tells which address was proven.
      const byEmail = verified.includes('@')
      // Otherwise the new account would bear an email that the code never reached. After a phone
      // code the typed email is taken, but not as a proven one.
      if (byEmail && verified !== sent.email.toLowerCase()) {
        refuse(409, 'OTHER_EMAIL', 'The code was for another email address.')
      }
      // A repeated request finds the account that the first one made and goes on with it.
      const user =
        madeBefore(db, verified, sent) ??
        addUser(
          db,
          {
            name: sent.name,
            email: sent.email,
            phone: byEmail ? null : verified,
            password: hashPassword(sent.password),
          },
          byEmail,
        )
      // The person has no session yet, just a ticket for creating a business.
      return onboarding(house, user.id)
    },

    'POST /auth/token/refresh': ({ house, body }) => {
      const sent = body(z.object({ refreshToken: z.string(), businessId: z.string().optional() }))
      return renewSession(house, sent.refreshToken, sent.businessId)
    },

    'POST /auth/logout': ({ house, body }) => {
      endSession(house, body(z.object({ refreshToken: z.string() })).refreshToken)
    },
  },
})
