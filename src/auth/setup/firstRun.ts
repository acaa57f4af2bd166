import { store, WELCOME_PENDING_KEY } from '#/net/session'
import type { Shell } from '#/shell/areaRoutes'

// A new business is welcomed once, by whichever shell comes up next.

const ignore = () => undefined

export const markWelcomePending = (): Promise<void> =>
  store.set(WELCOME_PENDING_KEY, '1').catch(ignore)

export const clearWelcome = (): Promise<void> => store.del(WELCOME_PENDING_KEY).catch(ignore)

export const welcomePending = (): Promise<boolean> =>
  store.get(WELCOME_PENDING_KEY).then(
    (stored) => stored === '1',
    () => false,
  )

const tourListeners = new Set<() => void>()

export function onStartTour(listener: () => void): () => void {
  tourListeners.add(listener)
  return () => void tourListeners.delete(listener)
}

export function startTour(): void {
  for (const listener of tourListeners) listener()
}

let go: Shell['open'] | null = null

/** Called by the shell, which opens the screens. */
export function setFirstRunGo(open: Shell['open'] | null): void {
  go = open
}

export const firstRunGo: Shell['open'] = (route) => go?.(route)
