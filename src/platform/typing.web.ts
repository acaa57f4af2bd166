import type { Spot } from './typing'

export type { Spot }

/** Whether something there would lie on the box that is being typed in. */
export function isTypedAt({ right, bottom, size }: Spot): boolean {
  const box = document.activeElement
  if (!box?.matches('input, textarea')) return false
  const place = box.getBoundingClientRect()
  const [x, y] = [window.innerWidth - right, window.innerHeight - bottom]
  return place.right > x - size && place.left < x && place.bottom > y - size && place.top < y
}

const EVENTS = ['focusin', 'focusout', 'scroll', 'resize'] as const

export function onTyping(listener: () => void): () => void {
  // A scrolled list tells nobody above it, unless asked on the way down.
  for (const event of EVENTS) window.addEventListener(event, listener, true)
  return () => {
    for (const event of EVENTS) window.removeEventListener(event, listener, true)
  }
}
