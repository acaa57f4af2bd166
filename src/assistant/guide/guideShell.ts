import type { Shell } from '#/shell/areaRoutes'
import type { Route } from '#/shell/areas'

export interface GuideShell {
  /** Nothing happens before the shell has given its own. */
  readonly open: Shell['open']
  readonly isBuilt: Shell['isBuilt']
  /** What is on show. */
  readonly top: Route
}

let shell: GuideShell = { open: () => undefined, isBuilt: () => false, top: { name: 'home' } }
const listeners = new Set<() => void>()

/** Told whenever another screen comes to the top. */
export function setGuideShell(
  open: Shell['open'],
  top: Route,
  isBuilt: Shell['isBuilt'] = shell.isBuilt,
): void {
  shell = { open, top, isBuilt }
  for (const listener of listeners) listener()
}

export const guideShell = (): GuideShell => shell

export function onGuideShell(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
