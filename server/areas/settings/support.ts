/*
 * Serves both ends of a support conversation. Members read topics, common questions and contact
 * numbers, and ask, list, continue and close the questions of their shop. Support reads what is
 * waiting and writes back through the pages, which check the caller themselves. Both ends write
 * through the same addMessage and are told apart only by the kind of author passed to it.
 */
import { z } from 'zod'
import { FAQS, TOPICS } from '#/settings/account/help/rules/faqs'
import { MESSAGE_MAX, SUBJECT_MAX } from '#/settings/account/help/rules/limits'
import { checkSupport } from '../../core/support/checkSupport'
import { guideNotes } from '../../core/support/notes'
import {
  addMessage,
  askSupport,
  closeQuestion,
  tickets,
  waitingQuestions,
} from '../../core/support/tickets'
import { area } from '../../frame/area'
import { text } from '../../frame/input'
import { pageOf } from '../../frame/pages'
import { everyMember } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

/**
 * Shared by replies from both sides, where one character is enough; an opening question needs ten.
 */
const message = text(MESSAGE_MAX).min(1)
const question = z.object({
  topic: z.enum(TOPICS.map(({ key }) => key)),
  subject: text(SUBJECT_MAX).min(4),
  message: text(MESSAGE_MAX).min(10),
})

/**
 * The question with the latest message comes first. The messages themselves are left out of the
 * summaries; a single question is fetched with them by its id.
 */
const askedOfAll = (shop: Shop) =>
  tickets(shop)
    .list()
    .toSorted((a, b) => (a.lastMessageAt < b.lastMessageAt ? 1 : -1))
    .map(({ messages: _messages, ...summary }) => summary)

export const answers = area({
  answers: {
    'GET /support/topics': everyMember(() => ({ topics: TOPICS })),
    'GET /support/faqs': everyMember(() => ({ faqs: FAQS })),
    // Whoever runs the server says under which numbers they can be reached.
    'GET /support/contact': everyMember(() => ({
      whatsappNumber: process.env.TILL_SUPPORT_WHATSAPP ?? null,
      phone: process.env.TILL_SUPPORT_PHONE ?? null,
    })),
    'GET /support/tickets': everyMember(({ shop, query }) => ({
      data: pageOf({ ...query, limit: query.pageSize }, askedOfAll(shop)).items,
    })),
    'GET /support/tickets/{id}': everyMember(({ shop, params }) => tickets(shop).get(params.id)),
    'POST /support/tickets': everyMember(({ shop, body }) => askSupport(shop, body(question))),
    'POST /support/tickets/{id}/messages': everyMember(({ shop, params, body }) =>
      addMessage(shop, params.id, 'CUSTOMER', body(z.object({ message })).message),
    ),
    'POST /support/tickets/{id}/close': everyMember(({ shop, params }) =>
      closeQuestion(shop, params.id),
    ),
  },
  pages: {
    'GET /support/questions': (call) => {
      // Pages are not wrapped in everyMember, so this has to come before anything is read.
      checkSupport(call)
      return Response.json(waitingQuestions(call.house.db))
    },
    'GET /support/notes': (call) => {
      checkSupport(call)
      return Response.json(guideNotes(call.house.db))
    },
    'POST /support/questions/{id}': (call) => {
      // Checked before the body is used, because the shop to write in is named by the caller and
      // not by a membership.
      checkSupport(call)
      const {
        businessId,
        message: words,
        asks,
      } = call.body(z.object({ businessId: z.string(), message, asks: z.boolean().default(false) }))
      // Both kinds are support; the first also says that the customer has to answer next.
      const from = asks ? 'SUPPORT_ASKS' : 'SUPPORT'
      return Response.json(addMessage(call.house.shop(businessId), call.params.id, from, words))
    },
  },
  // The question is made first, as the reply needs its id.
  seed: (shop) => {
    const { id } = askSupport(shop, {
      topic: 'printing',
      subject: 'Slips are cut off at the right',
      message: 'The last digits of the prices are missing on the paper.',
    })
    addMessage(
      shop,
      id,
      'SUPPORT',
      'Choose 58 mm as the paper width under Devices & sync, then print a test slip.',
    )
  },
})
