import { ApiError, HeldUp, NetworkError, TimeoutError } from '#/net/errors'
import { pastTheFront } from '#/net/pastTheFront'
import { serverUnreachable } from './failures'
import { messageOf, warn } from './warn'

/** What a pass broke off at, though the line was not to blame. */
const troubled = new Set<string>()
let isSomethingLeft = false

const isTheLine = (error: unknown): boolean =>
  error instanceof NetworkError ||
  error instanceof TimeoutError ||
  (error instanceof ApiError && serverUnreachable(error))

/**
 * Sends one record. Where the server fails at it, or the phone itself, it would do so in every pass and
 * keep all that comes after it on the phone: the next passes go without it until one has come through.
 */
export async function pastTrouble(record: string, send: () => Promise<unknown>): Promise<void> {
  if (troubled.has(record)) {
    isSomethingLeft = true
    return warn(`${record} is passed over, since the last pass broke off at it`)
  }
  try {
    await pastTheFront(send)
  } catch (error) {
    if (error instanceof HeldUp) return warn(`${record} waits: ${messageOf(error)}`)
    if (!isTheLine(error)) troubled.add(record)
    throw error
  }
}

/** Called once a pass has come through; tells whether it left something out that is to be tried again. */
export function endTrouble(): boolean {
  const wasLeft = isSomethingLeft
  isSomethingLeft = false
  troubled.clear()
  return wasLeft
}
