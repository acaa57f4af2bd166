import { setImmediate } from 'node:timers/promises'

const TURN_MS = 20

/**
 * Does something with each of many things, and lets others in between: the server has one thread, and no till
 * may wait until a year's report is ready.
 */
export async function inTurns<Thing>(
  things: Iterable<Thing>,
  work: (thing: Thing) => void,
): Promise<void> {
  let since = performance.now()
  for (const thing of things) {
    work(thing)
    if (performance.now() - since < TURN_MS) continue
    await setImmediate()
    since = performance.now()
  }
}
