import { beforeTouches } from '#/platform/lastUse'

/** What boxes have taken and not handed on yet. */
const waiting = new Set<() => void>()

export const hold = (hand: () => void): void => void waiting.add(hand)
export const release = (hand: () => void): void => void waiting.delete(hand)

/** Before anything is done with what is typed: the last key may be a moment old. */
export function settleTyping(): void {
  for (const hand of waiting) hand()
}

// A busy phone hears of a key and of the button behind it within a moment.
beforeTouches(settleTyping)
