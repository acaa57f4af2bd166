/*
 * Serves the compliance centre, which handles privacy requests, and the security centre, which
 * shows the log, along with a foundation and an evidence export for each. Any member may raise a
 * request, but reading or moving one is for the owner and admins, and the security side goes by
 * the right security.read. Apart from raising a request and listing its types, the routes take
 * their shop through wholeShop, which turns away members limited to their own records. The seed
 * fills a demo shop with two requests and a few log entries.
 */
import { z } from 'zod'
import { REQUEST_TYPES, type RequestType } from '#/settings/team/centres/rules/requestTypes'
import { businessOf } from '#server/core/business/business'
import { complianceFoundation } from '#server/core/centres/compliance'
import { peopleOf } from '#server/core/centres/people'
import { moveRequest, privacyRequests, raiseRequest } from '#server/core/centres/requests'
import { securityFoundation } from '#server/core/centres/security'
import { securityLog } from '#server/core/centres/securityLog'
import { allAnswers } from '#server/core/consents'
import { trustSettingsOf } from '#server/core/settings/trust'
import { userWithId } from '#server/core/signIn/users'
import { teamOf } from '#server/demo/signIn'
import { keepActivity } from '#server/frame/activity'
import { area, type Call } from '#server/frame/area'
import { text } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { everyMember, may, MAY_NOT, only } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

/**
 * Object.keys gives plain strings, hence the cast. The check of the input and the list sent to the
 * screen both use this, so they cannot drift apart.
 */
const TYPES = Object.keys(REQUEST_TYPES) as RequestType[]

const asked = z.object({
  type: z.enum(TYPES),
  subject: text(500).min(3, 'Say who it is about, and what they want.'),
})
/**
 * The status 'open' is not accepted, so this route cannot put a request back to where it began.
 */
const moved = z.object({ status: z.enum(['in-review', 'resolved']), comment: text(500).optional() })

/** As much as one screen shows, and as much as a file of evidence holds. */
const LATEST = 200
const ALL = 20_000

/** Whoever sees only their own records reads no other names here. */
function wholeShop({ shop }: Call): Shop {
  // A second gate after the role or right: someone may hold security.read and still be limited. A
  // new route that shows names should take its shop from here and not from the call.
  if (shop.isLimited) {
    refuse(403, 'NOT_ALLOWED', MAY_NOT)
  }
  return shop
}

/**
 * The part both exports share. The time comes from the shop's clock, so it follows a clock that a
 * test has moved.
 */
const evidenceOf = (shop: Shop) => {
  const { legalName, tradeName } = businessOf(shop)
  return {
    business: tradeName || legalName,
    madeAt: new Date(shop.db.now()).toISOString(),
    people: peopleOf(shop),
  }
}

export const answers = area({
  answers: {
    'GET /compliance-centre/foundation': only(['owner', 'admin'], (call) =>
      complianceFoundation(wholeShop(call)),
    ),
    'GET /compliance-centre/requests': only(['owner', 'admin'], (call) =>
      privacyRequests(wholeShop(call)).list({ newestFirst: true }),
    ),
    'GET /compliance-centre/request-types': everyMember(() => ({ types: TYPES })),
    'POST /compliance-centre/requests': everyMember(({ shop, user, body, log }) => {
      log({ type: 'PRIVACY_REQUEST_RAISED', summary: 'recorded a privacy request' })
      // The role is added after the body is spread, and comes from the signed-in user, so the
      // sender cannot claim another one.
      raiseRequest(shop, { ...body(asked), requestedByRole: user.role })
    }),
    'PATCH /compliance-centre/requests/{id}': only(['owner', 'admin'], (call) => {
      const { status, comment } = call.body(moved)
      call.log({ type: 'PRIVACY_REQUEST_CHANGED', summary: 'worked on a privacy request' })
      return moveRequest(wholeShop(call), call.params.id, status, comment)
    }),
    'GET /compliance-centre/evidence-export': only(['owner', 'admin'], (call) => {
      // Comes before the log, so a limited member is refused without leaving a line that says
      // evidence was taken.
      const shop = wholeShop(call)
      call.log({ type: 'EVIDENCE_EXPORTED', summary: 'took the evidence of a centre' })
      return {
        ...evidenceOf(shop),
        foundation: complianceFoundation(shop),
        requests: privacyRequests(shop).list({ newestFirst: true }),
        consents: allAnswers(shop).map(({ userId, ...consent }) => ({
          name: userWithId(shop.db, userId).name,
          ...consent,
        })),
      }
    }),

    'GET /security-centre/foundation': may('security.read', (call) =>
      securityFoundation(wholeShop(call)),
    ),
    'GET /security-centre/logs': may('security.read', (call) =>
      securityLog(wholeShop(call), LATEST),
    ),
    'GET /security-centre/evidence-export': may('security.read', (call) => {
      // Differs from the compliance export in what it adds: the trust settings, and the log up to
      // ALL entries where the screen gets LATEST.
      const shop = wholeShop(call)
      call.log({ type: 'EVIDENCE_EXPORTED', summary: 'took the evidence of a centre' })
      return {
        ...evidenceOf(shop),
        foundation: securityFoundation(shop),
        rules: trustSettingsOf(shop),
        log: securityLog(shop, ALL),
      }
    }),
  },

  seed: (shop) => {
    raiseRequest(shop, {
      type: 'data-access',
      requestedByRole: 'owner',
      subject: 'Ramesh Patel wants to see what we keep about him',
    })
    // Has to be read before the second request is raised, or the first entry of the list could be
    // the wrong one. The exclamation mark relies on the request raised just above.
    const { id } = privacyRequests(shop).list()[0]!
    moveRequest(shop, id, 'resolved', 'Printed his khata and gave it to him')
    raiseRequest(shop, {
      type: 'data-deletion',
      requestedByRole: 'staff',
      subject: 'Farida Shaikh moved away and wants her phone number deleted',
    })
    const [owner] = shop.rows<{ id: string }>(
      `SELECT user_id AS id FROM members WHERE business_id = :business AND role = 'owner'`,
    )
    // Skips the first of the demo team and takes the second, whose name appears as the one with
    // changed rights. Without a second person the subject is null.
    const [, salesman] = teamOf(businessOf(shop).industryType)
    for (const deed of [
      { type: 'LOGIN_REFUSED', summary: 'was refused at sign-in' },
      { type: 'LOGIN', summary: 'signed in' },
      {
        type: 'MEMBER_ACCESS_CHANGED',
        summary: 'changed what someone can do',
        subject: salesman?.name ?? null,
      },
    ]) {
      keepActivity(shop, owner?.id ?? null, deed)
    }
  },
})
