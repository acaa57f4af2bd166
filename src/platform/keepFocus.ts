import { TextInput } from 'react-native'

/** Sooner than anyone takes up a reader after touching the screen. */
const LOOK_MS = 150

/** Fields that want the focus when no other has it; what lies on top came last. */
const waiting: (() => void)[] = []
let timer: ReturnType<typeof setInterval> | undefined

function look(): void {
  if (!TextInput.State.currentlyFocusedInput()) waiting.at(-1)?.()
}

/**
 * Gives a field the focus whenever no other has it. Android tells nobody that a field was left for
 * nothing, as by a tap beside it, so this looks for itself.
 */
export function keepFocus(take: () => void): () => void {
  waiting.push(take)
  timer ??= setInterval(look, LOOK_MS)
  return () => {
    waiting.splice(waiting.indexOf(take), 1)
    if (waiting.length > 0) return
    clearInterval(timer)
    timer = undefined
  }
}
