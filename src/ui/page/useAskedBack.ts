import { useEffect } from 'react'
import { tr } from '#/i18n/tr'
import { useBackGuard } from '#/shell/backGuards'
import { confirm } from '../doc/confirm'

/** What a form holds that would be gone: texts, or a press whose answer got lost. */
export type Held = 'typed' | 'unanswered'

/** Whoever has agreed to leave is not asked again by what stands around the form. */
let hasAgreed = false

/** The forms on show that hold something, for whatever opens a screen from outside of them. */
const holding = new Map<object, Held>()

export function addHolding(form: object, held: Held): () => void {
  holding.set(form, held)
  return () => void holding.delete(form)
}

/** Whether a form on show would lose what it holds. */
export const isFormHeld = (): boolean => holding.size > 0

export const isLeaving = (): boolean => hasAgreed

export function askToLeave(leave: () => void, held: Held = 'typed'): void {
  if (hasAgreed) return leave()
  const [title, text] =
    held === 'typed'
      ? [tr('Leave without saving?'), tr('What you typed here is not saved yet.')]
      : [
          tr('Leave before the answer is there?'),
          tr(
            'It may be saved already. Open this form again to find out: it goes on where you left it, and nothing is booked twice.',
          ),
        ]
  confirm(
    title,
    text,
    tr('Leave'),
    () => {
      hasAgreed = true
      try {
        leave()
      } finally {
        hasAgreed = false
      }
    },
    true,
  )
}

/** What somebody has agreed to leave for presses that are still at work. */
const left = new Set<readonly object[]>()

/**
 * Does what takes the screen away, after a question where a form on it holds something.
 * @param own whoever leads away: its lost press is asked again by that, not left
 */
export function leaveForms(then: () => void, own?: object): void {
  const agreed = new Set([own, ...[...left].flat()])
  const all = [...holding].flatMap(([form, held]) => (agreed.has(form) ? [] : held))
  if (all.length === 0) then()
  else askToLeave(then, all.includes('unanswered') ? 'unanswered' : 'typed')
}

/**
 * The same for a press that is answered first, and leads away then: it asks before anything is done, and once it
 * is answered only for what was typed since.
 */
export function leaveAfter(press: () => Promise<unknown>, own?: object): void {
  const leave = async () => {
    const forms = [...holding.keys()]
    left.add(forms)
    await press().finally(() => left.delete(forms))
  }
  leaveForms(() => void leave(), own)
}

/**
 * The way back from a form. Whichever way it is left, by the arrow, the phone's button or the list
 * beside it, what was typed does not go without a question.
 */
export function useAskedBack(isTyped: boolean, onBack: () => void): () => void {
  const ask = () => askToLeave(onBack)
  useBackGuard(isTyped, ask)
  useEffect(() => (isTyped ? addHolding({}, 'typed') : undefined), [isTyped])
  return isTyped ? ask : onBack
}
