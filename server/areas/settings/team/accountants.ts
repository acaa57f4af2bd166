/*
 * Answers the shop's calls about outside accountants: looking one up, inviting them, changing
 * their access, chatting with them and deciding on the bill corrections they propose. A route
 * checks its input here, passes the shop to the core modules, and turns a grant or message into
 * its sent form before it leaves. The id of a grant is also the id of its chat thread, so the
 * thread routes fetch the grant first. Access and chat are for the owner and admins, while
 * proposals go by the rights gst.read and billing.adjust.
 */
import { z } from 'zod'
import { CHAT_MAX } from '#/settings/team/accountant/rules/chat'
import {
  markRead,
  messages,
  sentMessage,
  threadOf,
  threads,
  write,
} from '#server/core/accountants/chat'
import {
  GRANT_ACTIONS,
  grants,
  inviteProfessional,
  LEVELS,
  manageGrant,
  personOf,
  sentGrant,
  statusOf,
} from '#server/core/accountants/grants'
import {
  type Credential,
  type Professional,
  professionalWith,
} from '#server/core/accountants/people'
import {
  approve,
  pendingProposals,
  type Proposal,
  reject,
} from '#server/core/accountants/proposals'
import { bills } from '#server/core/bills/bills'
import { businessOf } from '#server/core/business/business'
import { originOf } from '#server/core/documents/originOf'
import { deliver } from '#server/core/alerts/outbox'
import type { Deed } from '#server/frame/activity'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { may, only } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

/**
 * The levels accepted here are those of LEVELS marked as offered on an invitation, so a level that
 * exists but is not offered fails the check. The expiry may be absent or null, and both end up as
 * null.
 */
const invitation = z.object({
  icaiMembershipNo: z.string().max(20).optional(),
  membershipNo: z.string().max(20).optional(),
  professionalType: z.string().max(20).optional(),
  email: z.string().max(200).optional(),
  accessLevel: z.enum(LEVELS.filter((one) => one.offeredOnInvite).map((one) => one.level)),
  note: text(240).optional(),
  expiryAt: z.iso.datetime().nullish(),
})

const decision = z.object({ note: text(500).optional() })

const found = ({ name, professionalType, frn, city, supervisedBy }: Professional) => ({
  found: true,
  name,
  professionalType,
  frn,
  city,
  supervisedBy,
})

/**
 * Refusing ends the call, so whoever uses the result has a real person and needs no check for
 * null.
 */
const known = (shop: Shop, credential: Credential): Professional =>
  professionalWith(shop, credential) ??
  refuse(404, 'NOBODY_FOUND', 'Nobody with that number has signed up. Look them up again.')

/**
 * Only these two actions take something away. Any other action has no words here, and tellOfLoss
 * must stop before it looks one up.
 */
const TOLD = { pause: 'paused your access', revoke: 'ended your access' } as const

/** Whoever loses something is told, and why. */
function tellOfLoss(
  shop: Shop,
  email: string | null,
  action: string,
  reason: string | undefined,
): void {
  // Without an address nothing is sent. The test of the action also narrows a plain string to the
  // two keys of TOLD, which the lookup below needs.
  if (!email || (action !== 'pause' && action !== 'revoke')) return
  const { tradeName, legalName } = businessOf(shop)
  deliver(email, `${tradeName || legalName} ${TOLD[action]}: ${reason ?? ''}`)
}

/** Which line of which bill, and what the shop noted for its records. */
function decided(shop: Shop, { billId, lineId, note }: Proposal): Partial<Deed> {
  // A line that is not found on the bill gives no name, and the filter drops it together with the
  // separator. Invoice 'A-7' with the line 'Rice' reads 'A-7 · Rice', and without the line just
  // 'A-7'.
  const { invoiceNumber, lines } = bills(shop).get(billId)
  const name = lines.find(({ id }) => id === lineId)?.sourceName
  return {
    subject: [invoiceNumber, name].filter(Boolean).join(' · '),
    ...(note && { reason: note }),
  }
}

export const answers = area({
  answers: {
    'GET /ca-portal/levels': only(['owner', 'admin'], () => ({ catalogue: LEVELS })),
    'GET /ca-portal/lookup': only(['owner', 'admin'], ({ shop, query }) => {
      // Finding nobody is an ordinary answer here, with found set to false. The invitation below
      // refuses with 404 for the same credential.
      const person = professionalWith(shop, query)
      return person ? found(person) : { found: false }
    }),
    'GET /ca-portal/requests': only(['owner', 'admin'], ({ shop }) =>
      grants(shop)
        .list({ newestFirst: true })
        .map((grant) => sentGrant(shop, grant)),
    ),
    'POST /ca-portal/requests': only(['owner', 'admin'], (call) => {
      // What remains after the three named fields is the credential: the membership numbers, the
      // type and the e-mail. A new field in the schema would land in it too, unless it is taken
      // out here.
      const { accessLevel, note = null, expiryAt = null, ...credential } = call.body(invitation)
      const { shop, tokenFor } = call
      const person = known(shop, credential)
      const inviting = { shop, tokenFor, origin: originOf(call) }
      call.log({ type: 'ACCOUNTANT_INVITED', subject: person.name })
      return sentGrant(shop, inviteProfessional(inviting, person, { accessLevel, note, expiryAt }))
    }),
    'POST /ca-portal/requests/{id}/{action}': only(['owner', 'admin'], (call) => {
      const { shop, params, log } = call
      // The action comes from the path and can be any text. Searching the list gives back one of
      // the known actions, or ends in 404 before the body is read.
      const action =
        GRANT_ACTIONS.find((one) => one === params.action) ??
        refuse(404, 'NOT_FOUND', 'Access not found')
      const sent = call.body(
        z.object({ reason: text(240).optional(), months: z.int().min(1).max(12).optional() }),
      )
      const grant = manageGrant(shop, params.id, action, sent)
      const { name, email } = personOf(grant)
      log({ type: 'ACCOUNTANT_CHANGED', detail: action, subject: name })
      // Runs after manageGrant, so nobody is told of a change that was refused.
      tellOfLoss(shop, email, action, sent.reason)
      return sentGrant(shop, grant)
    }),

    'GET /ca-chat/threads': only(['owner', 'admin'], ({ shop }) => ({ threads: threads(shop) })),
    'GET /ca-chat/threads/{id}/messages': only(['owner', 'admin'], ({ shop, params }) => ({
      items: threadOf(shop, grants(shop).get(params.id).id).map(sentMessage),
    })),
    'POST /ca-chat/threads/{id}/messages': only(['owner', 'admin'], (call) => {
      const { shop, params, user } = call
      const grant = grants(shop).get(params.id)
      // Writing needs access that is approved at this moment, while reading the thread has no such
      // condition. The refusal comes before the body is read, so nothing is written.
      if (statusOf(shop, grant) !== 'approved') {
        refuse(409, 'NO_ACCESS_NOW', 'They cannot read messages while they have no access.')
      }
      const { body } = call.body(z.object({ body: text(CHAT_MAX) }))
      // The side, the kind and the sender's name are set here and not read from the body, so a
      // caller cannot write as the accountant or send a request.
      const said = { side: 'shop', senderName: user.name, body, kind: 'message' } as const
      return sentMessage(write(shop, grant.id, said))
    }),
    'POST /ca-chat/threads/{id}/read': only(['owner', 'admin'], ({ shop, params }) =>
      markRead(shop, grants(shop).get(params.id).id),
    ),
    'POST /ca-chat/messages/{id}/resolve': only(['owner', 'admin'], ({ shop, params }) => {
      const { kind, resolvedAt } = messages(shop).get(params.id)
      // A second press keeps the time of the first, and a message that is no request is left as it
      // is. Both end without an error.
      if (kind !== 'request' || resolvedAt) return
      messages(shop).change(params.id, { resolvedAt: shop.db.stamp() })
    }),

    'GET /gst-review/proposals': may('gst.read', ({ shop }) => ({ items: pendingProposals(shop) })),
    'POST /gst-review/proposals/{id}/approve': may('billing.adjust', (call) => {
      const { shop, params, body, log } = call
      // The decision is made first, and the proposal it returns supplies the bill, line and note
      // for the log. If approve refuses, this line logs nothing.
      log(decided(shop, approve(shop, params.id, body(decision).note ?? null)))
    }),
    'POST /gst-review/proposals/{id}/reject': may('billing.adjust', (call) => {
      const { shop, params, body, log } = call
      log(decided(shop, reject(shop, params.id, body(decision).note ?? null)))
    }),
  },

  deeds: {
    'invited an accountant': ['POST /ca-portal/requests'],
    'changed an accountant’s access': ['POST /ca-portal/requests/{id}/{action}'],
    'wrote to an accountant': ['POST /ca-chat/threads/{id}/messages'],
    'did what an accountant had asked for': ['POST /ca-chat/messages/{id}/resolve'],
    'approved a GST correction': ['POST /gst-review/proposals/{id}/approve'],
    'rejected a GST correction': ['POST /gst-review/proposals/{id}/reject'],
  },
})
