import { noteUse } from './lastUse'

const USES = ['pointerdown', 'keydown', 'wheel'] as const

/** Notices every key and touch, whatever lies over the screen. */
export function watchUse(): () => void {
  for (const use of USES) document.addEventListener(use, noteUse, { capture: true, passive: true })
  return () => {
    for (const use of USES) document.removeEventListener(use, noteUse, true)
  }
}
