import { areCodesTaken, giveCode, READER_MS, SHORTEST_CODE } from './readerCodes'

const OVER_ALL = '[aria-modal=true]'
/** Somebody quick types a PIN as a reader does; no PIN is as long as this. */
const SHORTEST_IN_PIN = 7

type Field = HTMLInputElement | HTMLTextAreaElement
const isField = (target: EventTarget | null): target is Field =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement

/**
 * A search reads codes itself, as long as nothing lies over it and all of the code is in it: the first letters
 * may have come before it was there.
 */
function readsItself(target: EventTarget | null, code: string): boolean {
  const top = Array.from(document.querySelectorAll(OVER_ALL)).at(-1) ?? document
  return (
    isField(target) &&
    target.value.trim().endsWith(code) &&
    target.getAttribute('enterkeyhint') === 'search' &&
    top.contains(target)
  )
}

/** As if it had been typed: the page's own fields follow what they are told, not what they hold. */
function putBack(field: Field, text: string): void {
  const { prototype } = field instanceof HTMLInputElement ? HTMLInputElement : HTMLTextAreaElement
  Object.getOwnPropertyDescriptor(prototype, 'value')?.set?.call(field, text)
  field.dispatchEvent(new Event('input', { bubbles: true }))
}

let typed = ''
let lastAt = 0
/** What the field held before the code was typed into it. */
let before = ''

function look(event: KeyboardEvent): void {
  const { key, target, timeStamp, ctrlKey, altKey, metaKey } = event
  // Capital letters come with it.
  if (key === 'Shift') return
  const isQuick = timeStamp - lastAt <= READER_MS
  lastAt = timeStamp
  if (key.length === 1 && !ctrlKey && !altKey && !metaKey) {
    if (!isQuick) typed = ''
    if (typed === '') before = isField(target) ? target.value : ''
    typed += key
    return
  }
  const code = typed.trim()
  typed = ''
  const isPin = target instanceof HTMLInputElement && target.type === 'password'
  const isCode = isQuick && code.length >= (isPin ? SHORTEST_IN_PIN : SHORTEST_CODE)
  if (key !== 'Enter' || !isCode || !areCodesTaken() || readsItself(target, code)) return
  // It would press the button that has the focus, or send what stands in the field.
  event.preventDefault()
  event.stopImmediatePropagation()
  if (isField(target)) putBack(target, before)
  giveCode(code)
}

let watching = 0

/** Catches what a barcode reader types, whichever button or field has the focus. */
export function watchReader(): () => void {
  if (watching++ === 0) document.addEventListener('keydown', look, true)
  return () => {
    if (--watching === 0) document.removeEventListener('keydown', look, true)
  }
}
