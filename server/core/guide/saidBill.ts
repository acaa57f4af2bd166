import type { AgentReply, VoiceDraft } from '#/assistant/rules/agentReply'
import type { Call } from '../../frame/area'
import { answerSaid, type Question } from './answerQuestion'

/** A question to the voice screen, which shows a bill or a sentence and nothing else. */
export function answerVoice(call: Call, question: Question): AgentReply {
  const { asked, reply } = answerSaid(call, question, ['sale'])
  const { say, prepared } = reply
  if (prepared?.action !== 'sale') return { kind: 'answer', answer: say }
  const { draft, prices } = prepared
  const lines = draft.lines.map((line, at) => ({ ...line, spokenPricePaise: prices[at] ?? null }))
  return { kind: 'draft', draft: { ...draft, transcript: asked.said.text, lines } }
}

/** The bill in a text, which may have nothing of one in it. */
export function billIn(call: Call, message: string): VoiceDraft {
  const reply = answerVoice(call, { message, lang: 'en' })
  if (reply.kind === 'draft') return reply.draft
  const customer = { match: null, spokenName: null }
  return { transcript: message, customer, lines: [], tradeFields: null }
}
