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
  readonly unanswered: Map<string, string>
  readonly #of: CardMemory | undefined
  #button: string | null = null

  /** @param of the card that it stands on, which then knows of its presses, too */
  constructor(of?: CardMemory) {
    this.#of = of
    this.unanswered = of?.unanswered ?? new Map<string, string>()
  }

  /** The button that saves or issues it, as the card shows it now. */
  get button(): string | null {
    return this.#button
  }

  /** @param label null once it is gone */
  show(label: string | null): void {
    this.#button = label
    this.#of?.show(label)
  }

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
