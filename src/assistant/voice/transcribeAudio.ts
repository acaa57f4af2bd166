/*
 * Reads a recording, has it transcribed and then drops the sound, for recordings that are sent as
 * well as those given up.
 */
import type { TranscribedSound } from '#/assistant/rules/agentReply'
import { dropSound, readSound } from '#/platform/recorder'
import { transcribe } from './client'

/** The recording is gone afterwards, whatever became of it. */
export async function transcribeAudio(uri: string): Promise<TranscribedSound> {
  try {
    return await transcribe(await readSound(uri))
  } finally {
    await dropRecording(uri)
  }
}

export async function dropRecording(uri: string | null | undefined): Promise<void> {
  // A missing uri is skipped, and a rejected removal is swallowed so that the finally above cannot
  // replace the transcript or its error.
  if (uri) await dropSound(uri).catch(() => undefined)
}
