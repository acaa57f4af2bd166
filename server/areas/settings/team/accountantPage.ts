/*
 * Serves the page on which an accountant answers an invitation, reads the books, writes to the
 * shop and suggests GST rates, all without signing in. The secret in the address takes the place
 * of a session: each route passes it through opened, which finds the shop and the grant. Slow work
 * is awaited in begin, and the function it returns does the rest in one go, on the state of that
 * moment. A refusal becomes a sentence on the page.
 */
import { timingSafeEqual } from 'node:crypto'
import { z } from 'zod'
import { percentToBps } from '#/billing/typedFields'
import { CHAT_MAX } from '#/settings/team/accountant/rules/chat'
import { expiryFrom } from '#/settings/team/rules/grants'
import { bookFile } from '#server/core/accountants/books'
import { writeAsProfessional } from '#server/core/accountants/chat'
import {
  type Grant,
  grants,
  isActive,
  LEVELS,
  pagePath,
  personOf,
  secretName,
  statusOf,
} from '#server/core/accountants/grants'
import { accountantPage, MOST_OF_NUMBER, nothingThere } from '#server/core/accountants/page'
import { type Reader, readerOf } from '#server/core/parties/reader'
import { propose } from '#server/core/accountants/proposals'
import { keepActivity } from '#server/frame/activity'
import { area, type OpenCall } from '#server/frame/area'
import { readInput } from '#server/frame/input'
import type { Saved } from '#server/frame/records'
import { Refusal, refuse } from '#server/frame/refusal'
import type { Shop } from '#server/frame/shop'
import { derivedToken, tokenHash } from '#server/frame/tokens'

/**
 * One form serves all deeds. Fields that were not sent become empty text, and take decides which
 * of them a deed needs.
 */
const input = z.object({
  deed: z.enum(['accept', 'decline', 'write', 'ask', 'suggest']),
  text: z.string().trim().max(CHAT_MAX).default(''),
  /** The ids of a bill and of its line. */
  line: z.string().max(200).default(''),
  percent: z.string().max(10).default(''),
})

const asked = z.object({
  period: z.string().max(20).default(''),
  format: z.enum(['pdf', 'xlsx', 'csv']).default('csv'),
})

/**
 * What a valid address leads to; at is the path of the page itself, secret included.
 */
interface Opened {
  shop: Shop
  grant: Saved<Grant>
  at: string
}

type Visiting = OpenCall<'/{shop}/{grant}/{secret}'>

/** Only the address that was mailed opens anything, and only of its own shop. */
function opened({ house, params }: Pick<Visiting, 'house' | 'params'>): Opened | null {
  const { shop: id, grant: grantId, secret } = params
  // The secret is worked out again from the id of the grant and the server's own secret, then
  // compared with the one in the address.
  const expected = derivedToken(secretName(grantId), house.secret)
  // As hashes both are of one length, and how long it takes tells nothing of them.
  if (!timingSafeEqual(Buffer.from(tokenHash(expected)), Buffer.from(tokenHash(secret))))
    return null
  const shop = house.shop(id)
  // The secret depends on the grant alone, so looking in this shop's grants is what keeps the id
  // of another shop from working with it.
  const grant = grants(shop).find(grantId)
  return grant && { shop, grant, at: pagePath(shop, grant.id, secret) }
}

/**
 * Opens the address again instead of taking a grant from the caller, so that after a deed the page
 * shows the grant as it is now.
 */
function pageOf(call: Visiting, reader: Reader, problem = ''): Response {
  const open = opened(call)
  if (!open) return nothingThere(reader)
  const { period = '', bill = '' } = call.query
  const billNumber = bill.trim().slice(0, MOST_OF_NUMBER)
  return accountantPage({ ...open, reader, period, billNumber }, problem)
}

/** What was asked for, or the sentence why not. */
async function fileFor(call: OpenCall<'/{shop}/{grant}/{secret}/{book}'>) {
  const open = opened(call)
  // An empty sentence means that there is no file and nothing to explain; the page then shows how
  // the access stands.
  if (!open || !isActive(open.shop, open.grant)) return ''
  try {
    return await bookFile(open.shop, { ...readInput(asked, call.query), book: call.params.book })
  } catch (failure) {
    // Only refusals are meant for readers. Any other failure goes on up.
    if (!(failure instanceof Refusal)) throw failure
    return failure.message
  }
}

/** What a professional did on the page. Whoever has no access any more does nothing. */
function take(shop: Shop, grant: Saved<Grant>, sent: z.output<typeof input>): void {
  // The status is worked out here, so an access that is paused or has run out does not count as
  // approved.
  const status = statusOf(shop, grant)
  const { deed, text } = sent
  if (deed === 'accept' || deed === 'decline') {
    // Only an open invitation can be answered. Accepting once more does not lift a pause or undo a
    // revocation.
    if (status !== 'invited') return
    grants(shop).change(grant.id, { status: deed === 'accept' ? 'approved' : 'declined' })
    return
  }
  if (status !== 'approved') return
  // Asked only after the status, so somebody without access gets no complaint about the text.
  if (!text) refuse(422, 'NOTHING_WRITTEN', 'Write something first.')
  if (deed !== 'suggest') {
    writeAsProfessional(shop, grant, { body: text, kind: deed === 'ask' ? 'request' : 'message' })
    return
  }
  // Levels that may not propose are passed over in silence, like a missing access.
  if (!LEVELS.some((one) => one.level === grant.accessLevel && one.canPropose)) return
  // The form sends both ids in one field with a space between; a missing one becomes empty text.
  const [billId = '', lineId = ''] = sent.line.split(' ')
  const correctedRateBps = percentToBps(sent.percent)
  // Rates are in hundredths of a percent: '18' gives 1800, and 4000 is the 40% of the message.
  // Text that is no rate gives null.
  if (correctedRateBps === null || correctedRateBps > 4000) {
    refuse(422, 'BAD_RATE', 'Type a GST rate from 0 to 40.')
  }
  propose(shop, grant, { billId, lineId, correctedRateBps, reason: text })
}

/** In place of the application that professionals have of their own. */
export const answers = area({
  pages: {
    'GET /accountant/{shop}/{grant}/{secret}': {
      async begin(call) {
        const reader = await readerOf(call)
        return () => pageOf(call, reader)
      },
    },
    'POST /accountant/{shop}/{grant}/{secret}': {
      async begin(call) {
        const reader = await readerOf(call)
        return () => {
          const open = opened(call)
          try {
            // The form is read only once the address has opened. For a wrong address nothing
            // happens, and pageOf answers that there is nothing there.
            if (open) take(open.shop, open.grant, call.body(input))
          } catch (failure) {
            if (!(failure instanceof Refusal)) throw failure
            return pageOf(call, reader, failure.message)
          }
          return pageOf(call, reader)
        }
      },
    },
    'GET /accountant/{shop}/{grant}/{secret}/{book}': {
      async begin(call) {
        const reader = await readerOf(call)
        // Making the file has to be awaited, so it is done here, before the part that runs in one
        // go.
        const made = await fileFor(call)
        return () => {
          // It took its time, and the shop may have ended the access meanwhile.
          const open = opened(call)
          if (typeof made === 'string' || !open || !isActive(open.shop, open.grant)) {
            return pageOf(call, reader, typeof made === 'string' ? made : '')
          }
          // Logged only when the file is really handed over. No member of the shop did it, hence
          // the null; the name of the accountant goes into the subject.
          keepActivity(open.shop, null, {
            type: 'BOOKS_DOWNLOADED',
            summary: 'gave an accountant a file of the books',
            subject: `${personOf(open.grant).name} · ${made.name}`,
            resourceId: open.grant.id,
          })
          return made.file
        }
      },
    },
  },

  seed(shop) {
    const common = { note: null, reason: null, requestedAt: shop.db.stamp() }
    const expiryAt = expiryFrom(6, shop.db.now()) ?? ''
    // Already approved, so that the messages below have a grant to belong to; the second
    // accountant stays at 'requested'.
    const rekha = grants(shop).add({
      ...common,
      expiryAt,
      professionalId: 'ca-412345',
      status: 'approved',
      accessLevel: 'review-gst',
    })
    grants(shop).add({
      ...common,
      expiryAt,
      professionalId: 'ca-530217',
      status: 'requested',
      accessLevel: 'temporary-audit-access',
    })
    writeAsProfessional(shop, rekha, {
      body: 'I can see your books now. I will go through them every month.',
      kind: 'message',
    })
    writeAsProfessional(shop, rekha, {
      body: 'Please send me the bank statement of last month.',
      kind: 'request',
    })
  },
})
