const DOUBLE_PRESS_MS = 400
/** How far a finger moves meanwhile. */
const SAME_SPOT = 16

interface Press {
  /** When it was made, which a busy phone hears of later. */
  time: number
  x: number
  y: number
  /** Another one for each button on the screen, whatever it says. */
  button: unknown
  label: string | null | undefined
  text: string | null
}

let last: Press | null = null
/** After a press that was kept back, until the finger rests or goes elsewhere. */
let goesOn = false
let keptBack = Number.NEGATIVE_INFINITY

/** When a press was kept back last. */
export const keptBackAt = (): number => keptBack

/** "Add · 2" and "Add · 3" are one button, and so is an item whose stock has come to stand beside its name. */
const lettersOf = ({ label, text }: Press): string =>
  (label ?? text ?? '').replaceAll(/[^\p{L}\p{M}]/gu, '')

const isSame = (first: Press, second: Press): boolean =>
  first.button === second.button && lettersOf(first) === lettersOf(second)

/** A key and a screen reader press no spot, which is near to none. */
const isAtOnce = (first: Press, second: Press): boolean =>
  second.time - first.time < DOUBLE_PRESS_MS &&
  Math.hypot(second.x - first.x, second.y - first.y) < SAME_SPOT

/**
 * Asked once of each press. Whoever presses twice by habit means one button, and by the second time another may lie
 * under the finger, or the same one says something else: it emptied the bill, and took money that nobody had seen.
 * Whoever still goes on means it.
 */
export function isStray(press: Press): boolean {
  const before = last
  last = press
  if (before === null || !isAtOnce(before, press)) goesOn = false
  else if (!goesOn && !isSame(before, press)) {
    goesOn = true
    keptBack = performance.now()
    return true
  }
  return false
}
