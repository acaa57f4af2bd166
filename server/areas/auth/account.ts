/*
 * Answers a member's requests about their own account: its details, email proof, password and
 * sessions, besides discarded work and the shop's trust settings. Handlers take the user's id from
 * the call, not from the body, and bind it in their SQL. An emailed code goes out through one
 * route and comes back through either of two, both of which pass through proveEmail. Sessions and
 * discarded work can belong to a business other than the call's, so those handlers build a Shop
 * for the business concerned.
 */
import { z } from 'zod'
import { sendCode, takeCode } from '../../core/signIn/codes'
import { deviceNamed } from '../../core/devices/devices'
import { checkGuess } from '../../core/signIn/guesses'
import { saveTrustSettings, trustSettingsOf } from '../../core/settings/trust'
import { emailVerified, userWithId } from '../../core/signIn/users'
import { keepActivity } from '../../frame/activity'
import { area, type Call } from '../../frame/area'
import { everyMember, only } from '../../frame/rights'
import { hashPassword, passwordMatches } from '../../frame/hashes'
import { Refusal, refuse } from '../../frame/refusal'
import { type Role, Shop } from '../../frame/shop'
import { newPassword } from './newPassword'

interface Session {
  id: string
  business_id: string
  device: string | null
  started_at: string
  used_at: string
}

const rule = z.boolean()
/**
 * Because of partial(), a body of just requirePinToEdit: true is valid and reaches
 * saveTrustSettings with that one key, the other five absent rather than false.
 */
const rules = z
  .object({
    requireOwnerTwoStep: rule,
    requireEditReason: rule,
    requireCancelReason: rule,
    requirePinToEdit: rule,
    pinAlsoForOwner: rule,
    alertOwnerOnChange: rule,
  })
  .partial()

/** Work that never reached the server, and that the shop's owner removed from a phone. */
const discarded = z.object({
  businessId: z.string(),
  deviceId: z.string(),
  bills: z.int().min(0),
  other: z.int().min(0),
  fromUserId: z.string().optional(),
})

/**
 * Trimming comes before the length check, so pasted spaces don't count towards the 20.
 */
const typedCode = z.string().trim().max(20)

/** Takes the code that was sent to the account's own address, which is theirs then. */
function proveEmail(call: Call, code: string): void {
  const { shop, user } = call
  const { email } = userWithId(shop.db, user.id)
  // The address is lowercased just as when the code was sent, and the purpose 'verify' is the same
  // too; change one side alone and the two no longer agree.
  takeCode(shop.db, call, email?.toLowerCase() ?? '', 'verify', code)
  shop.db.run('DELETE FROM unverified_emails WHERE user_id = :id', { id: user.id })
}

/** Whoever forgot their password, or never had one, proves themselves by their e-mail instead. */
const passwordChange = z.object({
  newPassword,
  currentPassword: z.string().max(200).default(''),
  code: typedCode.optional(),
})

export const answers = area({
  answers: {
    'GET /auth/me': everyMember(({ shop, user }) => {
      const account = userWithId(shop.db, user.id)
      const { id, name, email, phone } = account
      return { id, name, email, phone, emailVerified: emailVerified(shop.db, account) }
    }),

    'POST /auth/email/verify/send': everyMember(({ shop, user }) => {
      const { email } = userWithId(shop.db, user.id)
      if (!email) return refuse(409, 'NO_EMAIL', 'This account has no email address.')
      sendCode(shop.db, email.toLowerCase(), 'verify')
      return null
    }),

    'POST /auth/email/verify': everyMember((call) =>
      proveEmail(call, call.body(z.object({ code: typedCode })).code),
    ),

    'POST /auth/change-password': everyMember((call) => {
      const { shop, user, body } = call
      const { db } = shop
      const sent = body(passwordChange)
      const { password } = userWithId(db, user.id)
      // A code takes precedence, and currentPassword is then ignored. A code of only spaces trims
      // to an empty string, which is falsy, so that request goes down the password path.
      if (sent.code) proveEmail(call, sent.code)
      else {
        if (!password) refuse(409, 'NO_PASSWORD', 'No password is set for this account.')
        checkGuess(db, call, {
          secret: `password:${user.id}`,
          isRight: () => passwordMatches(sent.currentPassword, password),
          wrong: new Refusal(401, 'WRONG_PASSWORD', 'Current password is incorrect.'),
        })
      }
      db.run('UPDATE users SET password = :password WHERE id = :id', {
        id: user.id,
        password: hashPassword(sent.newPassword),
      })
      // This ends all of the user's sessions in every business, including the one that made this
      // request, unlike log-out-others, which spares it.
      db.run('DELETE FROM sessions WHERE user_id = :id', { id: user.id })
      db.run('DELETE FROM tickets WHERE holder = :id', { id: user.id })
      call.log({ type: 'PASSWORD_CHANGED', summary: 'changed their password' })
    }),

    'GET /auth/sessions': everyMember(({ shop, user, sessionId }) => ({
      sessions: shop.db
        .rows<Session>('SELECT * FROM sessions WHERE user_id = :id ORDER BY used_at DESC', {
          id: user.id,
        })
        .map(({ id, business_id, device, started_at, used_at }) => {
          // The device is looked up in the session's own business, which may differ from the
          // caller's. If none is found, label and platform become null and the session is still
          // listed.
          const known = deviceNamed(new Shop(shop.db, business_id), device)
          return {
            sessionId: id,
            deviceId: device,
            deviceLabel: known?.label ?? null,
            platform: known?.platform ?? null,
            current: id === sessionId,
            lastUsedAt: used_at,
            signedInAt: started_at,
          }
        }),
    })),

    'DELETE /auth/sessions/{id}': everyMember(({ shop, user, params }) => {
      // Matching user_id as well keeps members from ending each other's sessions. An unknown id
      // deletes nothing and raises no error.
      shop.db.run('DELETE FROM sessions WHERE id = :id AND user_id = :user', {
        id: params.id,
        user: user.id,
      })
    }),

    'POST /auth/sessions/log-out-others': everyMember(({ shop, user, sessionId }) => {
      shop.db.run('DELETE FROM sessions WHERE user_id = :user AND id <> :sessionId', {
        user: user.id,
        sessionId,
      })
    }),

    'POST /devices/unsent-discarded': everyMember(({ shop, user, body }) => {
      const { businessId, ...lost } = body(discarded)
      // The role is read for the business named in the body, so being owner of the current shop
      // isn't enough. Without a membership there is no row, the role is undefined and the request
      // is refused.
      const member = shop.db.row<{ role: Role }>(
        'SELECT role FROM members WHERE business_id = :businessId AND user_id = :user',
        { businessId, user: user.id },
      )
      if (member?.role !== 'owner') {
        refuse(403, 'NOT_ALLOWED', 'Only the owner of that shop can discard its unsent bills.')
      }
      // Both the record and the activity go to the shop that lost the work. This Shop carries the
      // calling device, while deviceId inside `lost` is the one named in the body.
      const losing = new Shop(shop.db, businessId, { device: shop.device })
      losing.records('discardedWork').add({ ...lost, byUserId: user.id })
      keepActivity(losing, user.id, {
        type: 'WORK_DISCARDED',
        summary: 'removed unsent work from a phone',
      })
    }),

    'GET /trust/settings': everyMember(({ shop }) => trustSettingsOf(shop)),
    'PUT /trust/settings': only(['owner', 'admin'], ({ shop, body, log }) => {
      log({ type: 'SAFETY_SETTINGS_CHANGED' })
      return saveTrustSettings(shop, body(rules))
    }),
  },

  deeds: {
    'changed the security settings': ['PUT /trust/settings'],
  },
})
