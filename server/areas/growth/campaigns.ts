/*
 * Answers requests about greeting customers: the templates of messages, coming occasions, the
 * audience, the record of what was sent, and offer codes for an occasion. Reading needs
 * contacts.read, sending needs billing.share, and offer codes are left to owner and admin. A body
 * goes through its schema first and then to the core functions, which hold the actual rules. The
 * seed gives demo customers dates close to today and their consent to WhatsApp.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { audienceOf, comingOccasions } from '../../core/campaigns/audience'
import { batchInput, campaignSends, sendBatch } from '../../core/campaigns/sendBatch'
import { BUILT_IN, ownTemplates, templateInput } from '../../core/campaigns/templates'
import { setConsent } from '../../core/messages/contactConsents'
import { occasionCoupon, occasionCouponInput } from '../../core/prices/occasionCoupons'
import { contacts } from '../../core/parties/parties'
import { area } from '../../frame/area'
import { wholeNumber } from '../../frame/input'
import { may, only } from '../../frame/rights'

const sendInput = z.object({
  templateKey: z.string().max(80),
  contactId: z.string(),
  channel: z.enum(['whatsapp', 'share']),
})

const DAY_MS = 86_400_000

export const answers = area({
  answers: {
    'GET /campaigns/templates': may('contacts.read', ({ shop }) => ({
      builtIn: BUILT_IN,
      custom: ownTemplates(shop).list(),
    })),
    'POST /campaigns/templates': may('contacts.edit', ({ shop, body }) =>
      ownTemplates(shop).add(body(templateInput)),
    ),
    'GET /campaigns/occasions': may('contacts.read', ({ shop, query }) => ({
      items: comingOccasions(shop, Math.max(1, wholeNumber(query.days, 7, 366))),
    })),
    'GET /campaigns/audience': may('contacts.read', ({ shop }) => audienceOf(shop)),
    'GET /campaigns/sends': may('contacts.read', ({ shop }) => ({
      items: campaignSends(shop)
        .list({ newestFirst: true, limit: 200 })
        .filter(({ contactId }) => contacts(shop).find(contactId)),
    })),
    'POST /campaigns/sends': may('billing.share', ({ shop, body }) => {
      const send = body(sendInput)
      // What is stored is the id of the contact as found in this shop, not the text that was sent.
      return campaignSends(shop).add({ ...send, contactId: contacts(shop).get(send.contactId).id })
    }),
    'POST /campaigns/send-batch': may('billing.share', ({ shop, body }) =>
      sendBatch(shop, body(batchInput)),
    ),
    'POST /offers/coupons/occasion': only(['owner', 'admin'], ({ shop, body }) =>
      occasionCoupon(shop, body(occasionCouponInput)),
    ),
  },

  deeds: {
    'wrote a message to customers': ['POST /campaigns/templates'],
    'greeted a customer': ['POST /campaigns/sends'],
    'greeted customers': ['POST /campaigns/send-batch'],
    'made an offer code for a customer': ['POST /offers/coupons/occasion'],
  },

  seed(shop) {
    // Cuts off the four digits of the year, so 2026-12-22 becomes -12-22 and a birth year can be
    // set in front: 1988-12-22.
    const inDays = (days: number) => indiaDay(shop.db.now() + days * DAY_MS).slice(4)
    const people = contacts(shop)
      .list({ where: { type: 'CUSTOMER' } })
      .filter(({ phone }) => phone)
    const days = [
      { birthday: `1988${inDays(0)}` },
      { anniversary: `2009${inDays(1)}` },
      { birthday: `1975${inDays(4)}` },
      { birthday: `1994${inDays(6)}` },
    ]
    days.forEach((day, at) => {
      const person = people[at]
      // The fields a person already has are spread first, so the new date joins them instead of
      // replacing them; null spreads to nothing.
      const fields = person && (person['tradeFields'] as object | null | undefined)
      if (person) contacts(shop).change(person.id, { tradeFields: { ...fields, ...day } })
    })
    // Skips the fourth person, who has a birthday in six days but gets no consent here.
    for (const { id } of [...people.slice(0, 3), ...people.slice(4, 12)]) {
      const agreed = { source: 'demo', legalBasis: null, status: 'granted' } as const
      setConsent(shop, id, { ...agreed, channel: 'whatsapp' })
    }
  },
})
