import type { Shell } from '#/shell/areaRoutes'
import type { Route } from '#/shell/areas'

export interface GuideShell {
  /** Nothing happens before the shell has given its own. */
  readonly open: Shell['open']
  readonly mayShow: Shell['mayShow']
  /** What is on show. */
  readonly top: Route
}

let shell: GuideShell = { open: () => undefined, mayShow: () => false, top: { name: 'home' } }
const listeners = new Set<() => void>()

/** Told whenever another screen comes to the top. */
export function setGuideShell(
  open: Shell['open'],
  top: Route,
  mayShow: Shell['mayShow'] = shell.mayShow,
): void {
  shell = { open, top, mayShow }
  for (const listener of listeners) listener()
}

export const guideShell = (): GuideShell => shell

export function onGuideShell(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
