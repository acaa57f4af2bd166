/*
 * Keeps the app-lock PIN of a signed-in member: reads its state, sets, deletes and checks it, and
 * trades a right PIN for a step-up ticket. Setting and deleting both pass through mayReplace
 * first, so that an existing PIN needs a proof before it changes.
 */
import { z } from 'zod'
import {
  appPinOf,
  checkAppPin,
  deleteAppPin,
  PIN_TABLES,
  saveAppPin,
} from '../../core/signIn/appPin'
import { issueTicket } from '../../core/signIn/tickets'
import { area, type Call } from '../../frame/area'
import { everyMember } from '../../frame/rights'
import { refuse } from '../../frame/refusal'

const FRESH_SIGN_IN = 10 * 60_000
const pin = z.string().regex(/^\d{4,6}$/, 'A PIN has 4 to 6 digits.')
const typed = z.object({ pin })
const current = z.object({ currentPin: pin.optional() })

/** A PIN is replaced by who knows it, or by who has just signed in and says that they forgot it. */
function mayReplace(call: Call, currentPin: string | undefined): void {
  const { shop, user, sessionId } = call
  // Without a PIN there is nothing to protect, so a first one needs no proof.
  if (!appPinOf(shop.db, user.id)) return
  // A PIN that was sent decides alone, even where the session is fresh enough to do without it.
  if (currentPin) return checkAppPin(shop.db, call, user.id, currentPin, 403)
  const session = shop.db.row<{ started_at: string }>(
    'SELECT started_at FROM sessions WHERE id = :sessionId',
    { sessionId },
  )
  // A session that began 9 minutes ago passes, one of exactly 10 minutes does not.
  if (shop.db.now() - Date.parse(session?.started_at ?? '') < FRESH_SIGN_IN) return
  refuse(403, 'CURRENT_PIN', 'Enter your current PIN, or sign in again to set a new one.')
}

export const answers = area({
  tables: PIN_TABLES,

  answers: {
    'GET /auth/app-lock': everyMember(({ shop, user }) => {
      const kept = appPinOf(shop.db, user.id)
      // The app learns how many digits to ask for, but not the PIN.
      return kept ? { updatedAt: kept.updated_at, length: kept.length } : null
    }),

    'PUT /auth/app-lock': everyMember((call) => {
      const { shop, user, body } = call
      const sent = body(z.object({ ...typed.shape, ...current.shape }))
      mayReplace(call, sent.currentPin)
      saveAppPin(shop.db, user.id, sent.pin)
      return { updatedAt: appPinOf(shop.db, user.id)!.updated_at }
    }),

    'DELETE /auth/app-lock': everyMember((call) => {
      mayReplace(call, call.body(current).currentPin)
      deleteAppPin(call.shop.db, call.user.id)
    }),

    'POST /auth/app-lock/verify': everyMember((call) =>
      checkAppPin(call.shop.db, call, call.user.id, call.body(typed).pin),
    ),

    'POST /auth/step-up/pin': everyMember((call) => {
      const { shop, user, body } = call
      const sent = body(typed)
      // Told apart from a wrong PIN, so that the member knows to set one first.
      if (!appPinOf(shop.db, user.id)) {
        refuse(
          409,
          'NO_PIN',
          'You have no app-lock PIN yet. Set one in Orvanta, under Login & security.',
        )
      }
      checkAppPin(shop.db, call, user.id, sent.pin)
      // The ticket names the user and runs for 5 minutes.
      return { stepUpToken: issueTicket(shop.db, 'stepUp', user.id, 5) }
    }),
  },
})
