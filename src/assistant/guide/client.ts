/*
 * Sends the guide's questions, unmet questions and feedback to the server, with the app named in
 * each body. Only asking has a fallback for servers that know fewer fields.
 */
import { api } from '#/net/client'
import { isUnknownField } from '#/net/errors'
import type { GuideReply } from '../rules/guideReply'
import type { GuideFeedback, QuestionToServer, UnmetQuestion } from '../rules/questionToServer'

const send = (body: Partial<QuestionToServer>): Promise<GuideReply> =>
  api.ask<GuideReply>('/agent/guide/ask', { ...body, app: 'android' })

/** An older server refuses fields that it does not know: it is asked again without them. */
export async function guideAsk(question: Omit<QuestionToServer, 'app'>): Promise<GuideReply> {
  const { pending, ...others } = question
  const { can: _can, changes: _changes, spoken: _spoken, asSpoken: _asSpoken, ...oldest } = others
  // With pending there are three bodies: the full one, one without pending, and the oldest.
  // Without it there are two, as dropping nothing would repeat the same request.
  const tries = [question, ...(pending ? [others] : []), oldest]
  for (const body of tries.slice(0, -1)) {
    try {
      return await send(body)
    } catch (error) {
      // Any other failure ends the attempts at once; fewer fields would not cure it.
      if (!isUnknownField(error)) throw error
    }
  }
  // The last try stands outside the loop, so its error reaches the caller whatever it is.
  return send(oldest)
}

/** A question that nothing here serves. */
export const guideUnmet = (body: Omit<UnmetQuestion, 'app'>): Promise<unknown> =>
  api.ask('/agent/guide/unmet', { ...body, app: 'android' })

export const guideFeedback = (body: Omit<GuideFeedback, 'app'>): Promise<unknown> =>
  api.ask('/agent/guide/feedback', { ...body, app: 'android' })
