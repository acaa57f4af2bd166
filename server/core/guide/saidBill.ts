import type { AgentReply, VoiceDraft } from '#/assistant/rules/agentReply'
import { answerQuestion } from './answerQuestion'
import type { Asked } from './Asked'

/** A question to the voice screen, which shows a bill or a sentence and nothing else. */
export function answerVoice(asked: Asked): AgentReply {
  const { say: told, prepared } = answerQuestion(asked, ['sale'])
  if (prepared?.action !== 'sale') return { kind: 'answer', answer: told }
  const { draft, prices } = prepared
  const lines = draft.lines.map((line, at) => ({ ...line, spokenPricePaise: prices[at] ?? null }))
  return { kind: 'draft', draft: { ...draft, transcript: asked.said.text, lines } }
}

/** The bill in a text, which may have nothing of one in it. */
export function billIn(asked: Asked): VoiceDraft {
  const reply = answerVoice(asked)
  if (reply.kind === 'draft') return reply.draft
  return {
    transcript: asked.said.text,
    customer: { match: null, spokenName: null },
    lines: [],
    tradeFields: null,
  }
}
