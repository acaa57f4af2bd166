/** A field without a keyboard is there for a reader alone. */
const TYPED_IN = 'input:not([inputmode=none]), textarea, select, [contenteditable=true]'
const OVER_ALL = '[aria-modal=true]'

/**
 * A barcode reader types where the browser's focus is: on the button that was pressed last, which its
 * Enter would press again. Told before the first such letter arrives, `take` may give it a field. The
 * space bar and Enter alone still press what somebody has moved to with the keyboard. `isOver` is for a
 * field in a sheet, which hears nothing of the screen below, nor that of it.
 */
export function onStrayKeys(take: (key: string) => void, isOver = false): () => void {
  const look = ({ key, target, ctrlKey, altKey, metaKey }: KeyboardEvent) => {
    const isLetter = key.length === 1 && key !== ' ' && !ctrlKey && !altKey && !metaKey
    if (!isLetter || (target instanceof Element && target.closest(TYPED_IN))) return
    // It looks through the whole page.
    const isCovered = document.querySelector(OVER_ALL) !== null
    if (isCovered === isOver) take(key)
  }
  document.addEventListener('keydown', look, true)
  return () => document.removeEventListener('keydown', look, true)
}
