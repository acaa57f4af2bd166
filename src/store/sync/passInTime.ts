import { withinMs } from '#/net/withinMs'
import { wait } from '#/platform/wait'
import { changesReadAt } from './pullChanges'
import { pushNowAndWait } from './syncNow'

/** A slow line may still get there; on one that swallows everything a pass takes minutes. */
const MOST_WAIT_MS = 10_000

/** A pass for somebody who stands and waits. Gives whether it came through; else it goes on without them. */
export const passInTime = async (): Promise<boolean> =>
  (await withinMs(pushNowAndWait(), MOST_WAIT_MS)) === true

/**
 * The same for a press that needs more than one: they share the time. It is enough to have heard what others did: a
 * pass can break off each time at a record that is of no matter here.
 * @param ms for whoever can do without; all others also go on when a slow line has told that much in ten seconds
 */
export function passesWithin(ms?: number): () => Promise<boolean> {
  let isOver: Promise<boolean> | undefined
  let readBefore = 0
  const isHeard = () => changesReadAt() !== readBefore
  return () => {
    if (!isOver) {
      // Not from the press on: a manager may have had to type a PIN first.
      readBefore = changesReadAt()
      isOver = wait(ms ?? MOST_WAIT_MS).then(() => ms === undefined && isHeard())
    }
    return Promise.race([pushNowAndWait().then((isIn) => isIn || isHeard()), isOver])
  }
}
