import { NetworkError, TimeoutError } from '#/net/errors'
import { wait } from '#/platform/wait'

const PAUSES_MS = [1000, 3000]

/** For what may be done twice: a line that breaks for a moment does not lose it. */
export async function keepTrying(send: () => Promise<unknown>): Promise<void> {
  for (const pause of PAUSES_MS) {
    try {
      await send()
      return
    } catch (error) {
      // A line that is too slow gets one more chance: nobody waits for three of them.
      if (error instanceof TimeoutError) break
      if (!(error instanceof NetworkError)) throw error
      await wait(pause)
    }
  }
  await send()
}
