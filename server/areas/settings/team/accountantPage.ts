import { z } from 'zod'
import { percentToBps } from '#/billing/typedFields'
import { CHAT_MAX } from '#/settings/team/accountant/rules/chat'
import { expiryFrom } from '#/settings/team/rules/grants'
import { writeAsProfessional } from '#server/core/accountants/chat'
import { type Grant, grants, LEVELS, secretName, statusOf } from '#server/core/accountants/grants'
import { accountantPage, nothingThere } from '#server/core/accountants/page'
import { propose } from '#server/core/accountants/proposals'
import { area, type House } from '#server/frame/area'
import type { Saved } from '#server/frame/records'
import { Refusal, refuse } from '#server/frame/refusal'
import type { Shop } from '#server/frame/shop'
import { derivedToken } from '#server/frame/tokens'

const input = z.object({
  deed: z.enum(['accept', 'decline', 'write', 'ask', 'suggest']),
  text: z.string().trim().max(CHAT_MAX).default(''),
  /** The ids of a bill and of its line. */
  line: z.string().max(200).default(''),
  percent: z.string().max(10).default(''),
})

interface Address {
  shop: string
  grant: string
  secret: string
}

function opened(house: House, { shop: id, grant, secret }: Address): [Shop, Saved<Grant>] | null {
  if (derivedToken(secretName(grant), house.secret) !== secret) return null
  const shop = house.shop(id)
  const found = grants(shop).find(grant)
  return found && [shop, found]
}

/** What a professional did on the page. Whoever has no access any more does nothing. */
function take(shop: Shop, grant: Saved<Grant>, sent: z.output<typeof input>): void {
  const status = statusOf(shop, grant)
  const { deed, text } = sent
  if (deed === 'accept' || deed === 'decline') {
    if (status !== 'invited') return
    grants(shop).change(grant.id, { status: deed === 'accept' ? 'approved' : 'declined' })
    return
  }
  if (status !== 'approved') return
  if (!text) refuse(422, 'NOTHING_WRITTEN', 'Write something first.')
  if (deed !== 'suggest') {
    writeAsProfessional(shop, grant, { body: text, kind: deed === 'ask' ? 'request' : 'message' })
    return
  }
  if (!LEVELS.some((one) => one.level === grant.accessLevel && one.canPropose)) return
  const [billId = '', lineId = ''] = sent.line.split(' ')
  const correctedRateBps = percentToBps(sent.percent)
  if (correctedRateBps === null || correctedRateBps > 4000) {
    refuse(422, 'BAD_RATE', 'Type a GST rate from 0 to 40.')
  }
  propose(shop, grant, { billId, lineId, correctedRateBps, reason: text })
}

/** In place of the application that professionals have of their own. */
export const answers = area({
  pages: {
    'GET /accountant/{shop}/{grant}/{secret}': ({ house, params }) => {
      const open = opened(house, params)
      return open ? accountantPage(...open) : nothingThere()
    },
    'POST /accountant/{shop}/{grant}/{secret}': ({ house, params, body }) => {
      const open = opened(house, params)
      if (!open) return nothingThere()
      const [shop, grant] = open
      try {
        take(shop, grant, body(input))
      } catch (failure) {
        if (!(failure instanceof Refusal)) throw failure
        return accountantPage(shop, grant, failure.message)
      }
      return accountantPage(shop, grants(shop).get(grant.id))
    },
  },

  seed(shop) {
    const common = { note: null, reason: null, requestedAt: shop.db.stamp() }
    const expiryAt = expiryFrom(6, shop.db.now()) ?? ''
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
