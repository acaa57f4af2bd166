import { forgetWithShop } from '../store/owner/shopMemory'

/** A press of which nobody knows yet what became of it. */
export interface Unanswered {
  /** Under the same key it is done once, however often it is sent. */
  key: string
  /** What the form held, for the one that is opened again. */
  typed?: unknown
}

/** By the form: it may be closed before the answer comes, and opened again after it got lost. */
const presses = new Map<string, Unanswered>()

export const forgetPresses = (): void => presses.clear()

// Another shop's books know nothing of the key.
forgetWithShop(forgetPresses)

/** Of the buttons of a form each has its own. */
const nameOf = (form: string, step: string): string => `${form} · ${step}`

export const pressOf = (form: string, step: string): Unanswered | undefined =>
  presses.get(nameOf(form, step))

/** The first that is open, of whichever button. */
export const unanswered = (form: string): Unanswered | undefined =>
  [...presses].find(([name]) => name.startsWith(nameOf(form, '')))?.[1]

export const holdPress = (form: string, step: string, press: Unanswered): void =>
  void presses.set(nameOf(form, step), press)

export const endPress = (form: string, step: string): void =>
  void presses.delete(nameOf(form, step))
