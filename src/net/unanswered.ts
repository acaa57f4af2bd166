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

// Another shop's books know nothing of the key.
forgetWithShop(() => presses.clear())

export const unanswered = (form: string): Unanswered | undefined => presses.get(form)

export const holdPress = (form: string, press: Unanswered): void => void presses.set(form, press)

export const endPress = (form: string): void => void presses.delete(form)
