import { syncNow } from '#/store/sync/syncNow'

const QUIET_MS = 1000

let timer: ReturnType<typeof setTimeout> | undefined

/** For what is kept letter by letter: the other phones hear of it once the typing has stopped. */
export function syncSoon(): void {
  clearTimeout(timer)
  timer = setTimeout(() => void syncNow(), QUIET_MS)
}
