/*
 * Serves the guide's three POST routes: a question, a report of what the guide could not serve,
 * and feedback on an answer. Every body goes through a zod schema before anything is stored or
 * answered. The ask and unmet routes check the user's AI consent first and share one helper, so a
 * question whose reply is marked as logged ends up in the same records as one the client reports
 * itself.
 */
import { z } from 'zod'
import { GUIDE_CAN, GUIDE_CHANGES } from '#/assistant/rules/guideCan'
import { MESSAGE_LANGS } from '#/assistant/rules/languages'
import type { PendingDraft } from '#/assistant/rules/pendingOf'
import { checkAiConsent } from '../../core/consents'
import { answerSaid } from '../../core/guide/answerQuestion'
import { area } from '../../frame/area'
import { text } from '../../frame/input'
import { everyMember, may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

const LONGEST_QUESTION = 2000

const screen = z.object({
  id: z.string(),
  title: z.string(),
  about: z.string(),
  anchors: z.array(z.object({ id: z.string(), about: z.string() })),
})

/**
 * satisfies makes the compiler complain when this schema and PendingDraft drift apart, without
 * widening the schema's own type.
 */
const pending = z.object({
  action: z.enum(GUIDE_CAN),
  fields: z.record(z.string(), z.unknown()),
  isOffered: z.boolean().optional(),
}) satisfies z.ZodType<PendingDraft>

/**
 * Only message has to be sent. An unknown spoken language turns into undefined through catch, so
 * it does not fail the whole question.
 */
const question = z.object({
  message: text(LONGEST_QUESTION),
  lang: z.string().max(10).default('en'),
  screen: z.string().nullish(),
  invoiceId: z.string().optional(),
  registry: z.array(screen).default([]),
  // A newer phone may know more than this server does.
  can: z.array(z.string()).default([...GUIDE_CAN]),
  changes: z.array(z.string()).default([...GUIDE_CHANGES]),
  spoken: z.enum(MESSAGE_LANGS).optional().catch(undefined),
  asSpoken: text(LONGEST_QUESTION).optional(),
  pending: pending.optional(),
  app: z.string().optional(),
})

const where = { lang: z.string().max(10), screen: z.string().max(100).nullish() }

const unmet = z.object({
  ...where,
  message: text(LONGEST_QUESTION),
  reason: text(40).nullish(),
  topic: text(80).nullish(),
})

const feedback = z.object({
  ...where,
  helpful: z.boolean(),
  kind: text(20),
  via: text(10),
  message: text(LONGEST_QUESTION).nullish(),
  note: text(LONGEST_QUESTION).nullish(),
  topic: text(80).nullish(),
})

/** What nothing here serves, for those who go on building it. */
function keepUnmet(
  shop: Shop,
  { message, lang, screen = null, reason = null, topic = null }: z.output<typeof unmet>,
): void {
  // The defaults turn undefined into null, so a left-out field and an explicit null are stored
  // alike.
  shop.records('guideUnmet').add({ message, lang, screen, reason, topic })
}

export const answers = area({
  answers: {
    'POST /agent/guide/ask': may('ai.read', (call) => {
      checkAiConsent(call.shop, call.user.id)
      const { can, changes: _changes, screen, app: _app, ...sent } = call.body(question)
      // Filtering the server's own list keeps its order and drops action names that only the phone
      // knows.
      const shown = GUIDE_CAN.filter((action) => can.includes(action))
      const { reply } = answerSaid(call, sent, shown)
      if (reply.logged) keepUnmet(call.shop, { ...sent, screen })
      return reply
    }),
    'POST /agent/guide/unmet': everyMember(({ shop, user, body }) => {
      checkAiConsent(shop, user.id)
      keepUnmet(shop, body(unmet))
    }),
    'POST /agent/guide/feedback': everyMember(({ shop, body }) => {
      shop.records<z.output<typeof feedback>>('guideFeedback').add(body(feedback))
    }),
  },
})
