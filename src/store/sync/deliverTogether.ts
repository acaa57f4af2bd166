import { database } from '../database'
import type { Block } from '../engine/Database'
import { isLeftWaiting, isRefusal } from './failures'
import { pastTrouble } from './pastTrouble'
import { deliver, noteAnswered, noteSent, type SentRequest } from './unanswered'

export interface Going {
  /** See `sentKey`. */
  sent: string
  request: SentRequest
  /** Reads the answer, and gives what keeps it. */
  take: (answer: unknown) => (block: Block) => Promise<void>
}

/**
 * Sends requests one by one, but writes them down together, before they go and with their answers: a busy disk takes a
 * tenth of a second for each write, and of a shop that was just brought in thousands wait. What the server will not take is
 * as if it had not been sent, for whoever sends it by itself and deals with the refusal.
 */
export async function deliverTogether(going: readonly Going[]): Promise<void> {
  if (going.length === 0) return
  await database.write(async (block) => {
    for (const { sent, request } of going) await noteSent(block, sent, request)
  })
  const unsent = new Set(going.map(({ sent }) => sent))
  const answers: ReturnType<Going['take']>[] = []
  try {
    for (const { sent, request, take } of going) {
      await pastTrouble(sent, async () => {
        unsent.delete(sent)
        try {
          answers.push(take(await deliver(request)))
        } catch (error) {
          if (!isRefusal(error) && !isLeftWaiting(error)) throw error
          unsent.add(sent)
        }
      })
    }
  } finally {
    await database.write(async (block) => {
      for (const sent of unsent) await noteAnswered(block, sent)
      for (const keep of answers) await keep(block)
    })
  }
}
