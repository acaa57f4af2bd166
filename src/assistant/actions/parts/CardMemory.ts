import { createContext } from 'react'

type Change<T> = T | ((now: T) => T)

/**
 * What a card holds. The sheet is closed while somebody looks something up, and while an answer is on its
 * way: what was typed, what was made and the key of the last press are there when it opens again.
 */
export class CardMemory {
  readonly #values = new Map<string, unknown>()
  readonly #listeners = new Set<() => void>()
  /** By the button: the key of each press of which nobody knows yet what became of it. */
  readonly unanswered = new Map<string, string>()

  /** @param name has one type of value on each card */
  get<T>(name: string, start: () => T): T {
    if (!this.#values.has(name)) this.#values.set(name, start())
    return this.#values.get(name) as T
  }

  set<T>(name: string, change: Change<T>): void {
    const next =
      typeof change === 'function'
        ? (change as (now: unknown) => T)(this.#values.get(name))
        : change
    this.#values.set(name, next)
    for (const listener of this.#listeners) listener()
  }

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener)
    return () => void this.#listeners.delete(listener)
  }
}

/** The guide puts the card's own around it. */
export const InCard = createContext(new CardMemory())
