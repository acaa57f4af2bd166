/*
 * Sends a recording to be transcribed and a message to the assistant, as two separate server
 * calls; the asSpoken text that the first returns can go along with the message of the second.
 */
import type { AgentReply, TranscribedSound } from '#/assistant/rules/agentReply'
import { api } from '#/net/client'
import { isUnknownField } from '#/net/errors'
import { formFile } from '#/net/formFile'
import { isRecord } from '#/net/isRecord'

const textOf = (value: unknown): string | null => (typeof value === 'string' ? value : null)

/** What was said, as the server understood it. */
export async function transcribe(sound: Uint8Array): Promise<TranscribedSound> {
  const form = new FormData()
  form.append('file', ...formFile(sound, 'voice.m4a', 'audio/m4a'))
  const answer = await api.askForm('/voice/transcribe', form)
  // An answer of another shape becomes an empty transcript with null for the rest, not an
  // exception.
  const told = isRecord(answer) ? answer : {}
  return {
    transcript: textOf(told['transcript']) ?? '',
    languageCode: textOf(told['languageCode']) ?? textOf(told['language_code']),
    asSpoken: textOf(told['asSpoken']),
  }
}

/** A bill made of what was said, or an answer. */
export async function askAgent(message: string, asSpoken?: string | null): Promise<AgentReply> {
  const question = { message, app: 'android' }
  if (!asSpoken) return api.ask('/agent/ask', question)
  try {
    return await api.ask('/agent/ask', { ...question, asSpoken })
  } catch (error) {
    // Only a refusal of the extra field leads to a second request, now without asSpoken; every
    // other error goes to the caller and the question is not sent again.
    if (!isUnknownField(error)) throw error
    return api.ask('/agent/ask', question)
  }
}
