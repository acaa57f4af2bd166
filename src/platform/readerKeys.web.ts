import { areCodesTaken, giveCode } from './readerCodes'
import { codeIn, isBehindWord, typedOn, type TypedKey } from './typedRun'

const OVER_ALL = '[aria-modal=true]'
/** Somebody quick types a PIN as a reader does; no PIN is as long as this. */
const SHORTEST_IN_PIN = 7

type Field = HTMLInputElement | HTMLTextAreaElement
const isField = (target: EventTarget | null): target is Field =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement

/** What is opened over the page stands behind it in the body: a long bill itself is not looked through for it. */
function isCovered(field: Field): boolean {
  let part: Element = field
  while (part.parentElement && part.parentElement !== document.body) part = part.parentElement
  const parts = Array.from(document.body.children)
  return parts.slice(parts.indexOf(part) + 1).some((over) => over.querySelector(OVER_ALL))
}

/**
 * A search reads codes itself, as long as nothing lies over it and all of the code is in it: the first letters
 * may have come before it was there.
 */
function readsItself(target: EventTarget | null, code: string): boolean {
  return (
    isField(target) &&
    target.value.trim().endsWith(code) &&
    !isBehindWord(target.value, code) &&
    target.getAttribute('enterkeyhint') === 'search' &&
    !isCovered(target)
  )
}

/** As if it had been typed: the page's own fields follow what they are told, not what they hold. */
function putBack(field: Field, text: string): void {
  const { prototype } = field instanceof HTMLInputElement ? HTMLInputElement : HTMLTextAreaElement
  Object.getOwnPropertyDescriptor(prototype, 'value')?.set?.call(field, text)
  field.dispatchEvent(new Event('input', { bubbles: true }))
}

interface PageKey extends TypedKey {
  letter: string
}

let run: readonly PageKey[] = []

function look(event: KeyboardEvent): void {
  const { key, target, timeStamp, ctrlKey, altKey, metaKey } = event
  // Capital letters come with it.
  if (key === 'Shift') return
  if (key.length === 1 && !ctrlKey && !altKey && !metaKey) {
    const before = isField(target) ? target.value : ''
    run = typedOn(run, { at: timeStamp, before, letter: key })
    return
  }
  const keys = run
  run = []
  if (key !== 'Enter' || !areCodesTaken()) return
  const read = codeIn(keys, timeStamp, (at) =>
    keys
      .slice(at)
      .map(({ letter }) => letter)
      .join(''),
  )
  const isPin = target instanceof HTMLInputElement && target.type === 'password'
  if (!read || (isPin && read.code.length < SHORTEST_IN_PIN) || readsItself(target, read.code)) {
    return
  }
  // It would press the button that has the focus, or send what stands in the field.
  event.preventDefault()
  event.stopImmediatePropagation()
  if (isField(target)) putBack(target, read.first.before)
  giveCode(read.code)
}

/** Whoever touches something types the next word. */
function endRun(): void {
  run = []
}

let watching = 0

/** Catches what a barcode reader types, whichever button or field has the focus. */
export function watchReader(): () => void {
  if (watching++ === 0) {
    document.addEventListener('keydown', look, true)
    document.addEventListener('pointerdown', endRun, true)
  }
  return () => {
    if (--watching > 0) return
    document.removeEventListener('keydown', look, true)
    document.removeEventListener('pointerdown', endRun, true)
  }
}
