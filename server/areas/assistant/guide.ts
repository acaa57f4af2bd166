import { z } from 'zod'
import { GUIDE_CAN, GUIDE_CHANGES } from '#/assistant/rules/guideCan'
import { MESSAGE_LANGS } from '#/assistant/rules/languages'
import type { PendingDraft } from '#/assistant/rules/pendingOf'
import { checkAiConsent } from '../../core/consents'
import { answerQuestion, readQuestion } from '../../core/guide/answerQuestion'
import { area } from '../../frame/area'
import { text } from '../../frame/input'
import { everyMember } from '../../frame/rights'

const LONGEST_QUESTION = 2000

const screen = z.object({
  id: z.string(),
  title: z.string(),
  about: z.string(),
  anchors: z.array(z.object({ id: z.string(), about: z.string() })),
})

const pending = z.object({
  action: z.enum(GUIDE_CAN),
  fields: z.record(z.string(), z.unknown()),
}) satisfies z.ZodType<PendingDraft>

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

export const answers = area({
  answers: {
    'POST /agent/guide/ask': everyMember((call) => {
      checkAiConsent(call.shop, call.user.id)
      const { can, changes: _changes, screen: _screen, app: _app, ...sent } = call.body(question)
      const shown = GUIDE_CAN.filter((action) => can.includes(action))
      return answerQuestion(readQuestion(call, sent), shown)
    }),
  },
})
