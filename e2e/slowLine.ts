import { setTimeout as sleep } from 'node:timers/promises'

/**
 * The line of a phone at the edge of its network: most of what is sent arrives at once, some of it takes seconds,
 * and what was sent later overtakes it. With TILL_SLOW=1 all browser tests run on such lines, and have to pass: it
 * shows races that a fast machine meets once in a hundred runs.
 */
export function slowLine(): Promise<void> {
  const kind = Math.random()
  const mostMs = kind < 0.6 ? 60 : kind < 0.95 ? 900 : 3500
  return sleep(mostMs * Math.random())
}
