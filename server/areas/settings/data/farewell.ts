/*
 * Deletes accounts and businesses, and lets an owner ask for the archive of an old business. A
 * deletion takes two calls: the first mails a code for one purpose, the second uses it up and
 * erases. Archives are found by e-mail address, so those routes insist on a verified one. A
 * request for an archive then waits until it is answered on the support pages.
 */
import { z } from 'zod'
import { mayDeleteBusiness, nameMatches } from '#/settings/data/account/rules/erasure'
import { businessOf } from '#server/core/business/business'
import { sendCode, takeCode } from '#server/core/signIn/codes'
import {
  allArchives,
  answerRequest,
  ARCHIVE_TABLES,
  archivesOf,
  askForArchive,
} from '#server/core/farewell/archives'
import { eraseAccount, eraseBusiness } from '#server/core/farewell/erase'
import { emailVerified, userWithId } from '#server/core/signIn/users'
import { chosenAccess } from '#server/frame/access'
import { checkSupport } from '#server/core/support/checkSupport'
import { area, type Call } from '#server/frame/area'
import { text } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { everyMember, only } from '#server/frame/rights'

/**
 * Each scope has its own purpose, so a code mailed for the one is not accepted for the other.
 */
const PURPOSES = { account: 'deleteAccount', business: 'deleteBusiness' } as const

const confirmed = z.object({ code: z.string().trim().max(20) })

/**
 * Sending and taking a code both get the address here, in lower case, so the two calls agree on
 * it. An account without one cannot go on.
 */
function emailOf({ shop, user }: Call): string {
  const { email } = userWithId(shop.db, user.id)
  return (
    email?.toLowerCase() ??
    refuse(409, 'NO_EMAIL', 'Your account has no e-mail address. Ask customer support.')
  )
}

function checkMayDelete({ shop, user: { id, role } }: Call): void {
  // The owner's choice is looked up for admins only, and one never made counts as no. For other
  // roles mayDeleteBusiness gets undefined and has just the role to go by.
  const allowed = role === 'admin' ? chosenAccess(shop, id).canDeleteBusiness === true : undefined
  if (!mayDeleteBusiness(role, allowed)) {
    refuse(
      403,
      'NOT_ALLOWED',
      'Only the owner, or an admin the owner allowed, can delete the business.',
    )
  }
}

export const answers = area({
  tables: ARCHIVE_TABLES,

  answers: {
    'POST /auth/erasure/code': everyMember((call) => {
      const { scope } = call.body(z.object({ scope: z.enum(['account', 'business']) }))
      // Checked before mailing, so nobody gets a code for a deletion they may not carry out.
      if (scope === 'business') checkMayDelete(call)
      sendCode(call.shop.db, emailOf(call), PURPOSES[scope])
      return { phoneCodeRequired: false }
    }),

    'DELETE /auth/users/me': everyMember((call) => {
      const { shop, user, body } = call
      // Has to come before the erasing: a wrong code refuses here and leaves the account as it
      // was.
      takeCode(shop.db, call, emailOf(call), 'deleteAccount', body(confirmed).code)
      eraseAccount(shop, user.id)
    }),

    'DELETE /auth/businesses/{id}/data': everyMember((call) => {
      const { shop, params, body, tokenFor } = call
      const { code, confirmName } = body(confirmed.extend({ confirmName: text(200) }))
      // Only the shop the caller is signed in to can be deleted, even if they belong to the other
      // one as well.
      if (params.id !== shop.id) refuse(404, 'NOT_FOUND', 'Business not found')
      // Asked again, as the right may have been withdrawn since the code was mailed.
      checkMayDelete(call)
      const { tradeName, legalName } = businessOf(shop)
      // The trade name is the one to type; if it is missing or only spaces, the legal name is.
      if (!nameMatches(confirmName, tradeName?.trim() || legalName)) {
        refuse(422, 'OTHER_NAME', 'That is not the name of this business.')
      }
      // Left until the name has matched, so a slip in typing does not cost the caller their code.
      takeCode(shop.db, call, emailOf(call), 'deleteBusiness', code)
      eraseBusiness(shop, tokenFor)
    }),

    'GET /business-archive/mine': only(['owner'], ({ shop, user }) => {
      const account = userWithId(shop.db, user.id)
      const { email } = account
      // An unverified address gives an empty list and no error, since anybody could have typed it
      // in.
      const mine = email && emailVerified(shop.db, account) ? archivesOf(shop.db, email) : []
      // Takes the addresses off each archive before it is sent out.
      return { items: mine.map(({ emails: _emails, ...archive }) => archive) }
    }),
    'POST /business-archive/{id}/restore-request': only(['owner'], (call) => {
      const { shop, user, params, body } = call
      const { targetBusinessId } = body(z.object({ targetBusinessId: z.string() }))
      const account = userWithId(shop.db, user.id)
      // The books can go only into the shop the caller is signed in to. All three causes get the
      // same answer, which does not tell whether such an archive exists.
      if (targetBusinessId !== shop.id || !account.email || !emailVerified(shop.db, account)) {
        refuse(404, 'NOT_FOUND', 'Archive not found')
      }
      askForArchive(shop, account.email, params.id)
    }),
  },

  deeds: {
    'asked for an old business back': ['POST /business-archive/{id}/restore-request'],
  },

  pages: {
    'GET /support/archives': (call) => {
      // Pages have no rights wrapper around them as the answers do, so each support page makes
      // this check before it reads anything.
      checkSupport(call)
      return Response.json(allArchives(call.house.db))
    },
    'POST /support/archives/{id}': (call) => {
      checkSupport(call)
      const { reason } = call.body(z.object({ reason: text(300).nullable() }))
      return Response.json(answerRequest(call.house, call.params.id, reason))
    },
  },
})
