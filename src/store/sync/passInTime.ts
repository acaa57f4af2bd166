import { withinMs } from '#/net/withinMs'
import { wait } from '#/platform/wait'
import { pushNowAndWait } from './syncNow'

/** A slow line may still get there; on one that swallows everything a pass takes minutes. */
const MOST_WAIT_MS = 10_000

/** A pass for somebody who stands and waits. Gives whether it came through; else it goes on without them. */
export const passInTime = async (): Promise<boolean> =>
  (await withinMs(pushNowAndWait(), MOST_WAIT_MS)) === true

/** The same for a press that needs more than one: they share the time. */
export function passesWithin(ms = MOST_WAIT_MS): () => Promise<boolean> {
  const isOver = wait(ms).then(() => false)
  return () => Promise.race([pushNowAndWait(), isOver])
}
