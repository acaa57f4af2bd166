import type { GuideReply } from '#/assistant/rules/guideReply'
import { replyLangOf } from '#/assistant/rules/languages'
import { hush, say, type SpeechVoice, voicesHere } from '#/platform/speech'
import { wait } from '#/platform/wait'
import { speakLines } from './rules/speakLines'
import {
  pickVoice,
  SPEECH_PAUSE_MS,
  SPEECH_RATE,
  speakable,
  speechChunks,
  speechLangOf,
} from './rules/speechText'

let known: readonly SpeechVoice[] | null = null
/** A newer reading ends the one before. */
let turn = 0

/** Null on a device that cannot speak. A browser answers an empty list first: that is no answer to keep. */
export async function loadVoices(): Promise<readonly SpeechVoice[] | null> {
  if (!known?.length) known = await voicesHere()
  return known
}

async function speakAll(chunks: readonly string[], how: Parameters<typeof say>[1]): Promise<void> {
  turn += 1
  const mine = turn
  await hush()
  for (const chunk of chunks) {
    if (mine !== turn || !(await say(chunk, how))) return
    await wait(SPEECH_PAUSE_MS)
  }
}

/** Whoever speaks now is not to be talked over, and the microphone would hear it. */
export function stopReading(): void {
  if (turn === 0) return
  turn += 1
  hush().catch(() => undefined)
}

/** Says the answer and, of prepared work, what is in it. False where no voice speaks its language. */
export function readAloud(reply: GuideReply, voices: readonly SpeechVoice[] | null): boolean {
  const lang = replyLangOf(reply)
  const voice = voices && pickVoice(voices, lang)
  if (!voice) return false
  const text = [reply.say, reply.prepared && speakLines(reply.prepared)].filter(Boolean).join(' ')
  const how = { voice, lang: speechLangOf(lang), rate: SPEECH_RATE }
  // What cannot be said stands there to be read.
  void speakAll(speechChunks(speakable(text, lang)), how).catch(() => undefined)
  return true
}
