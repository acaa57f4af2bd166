import { Component, createContext, Fragment, type ReactNode, useContext } from 'react'
import { forgetShownSince } from '#/net/cache/shownAnswers'
import { msSince } from '#/platform/msSince'
import { uncaughtHandler } from '#/platform/uncaughtErrors'

/** What breaks twice within that time breaks by itself, and not by one odd answer. */
const BREATH_MS = 10_000

const Again = createContext<() => void>(() => {})

/** Builds anew what broke, for whatever stands in its place. */
export const useAgain = (): (() => void) => useContext(Again)

interface BoundaryProps {
  children: ReactNode
  /** Stands where it broke. */
  broken: ReactNode
}

interface BoundaryState {
  is: 'whole' | 'waiting' | 'broken'
  /** Counts how often it was built. */
  life: number
}

/**
 * Keeps what breaks from taking along what stands around it. It is built anew once without a word: where one
 * odd answer did it, the next one is better.
 */
export class Boundary extends Component<BoundaryProps, BoundaryState> {
  override state: BoundaryState = { is: 'whole', life: 0 }
  readonly #openedAt = Date.now()
  #brokeAt = Number.NEGATIVE_INFINITY
  #isGone = false

  static getDerivedStateFromError = () => ({ is: 'waiting' as const })

  override componentDidMount(): void {
    this.#isGone = false
  }

  override componentWillUnmount(): void {
    this.#isGone = true
  }

  override componentDidCatch(error: unknown): void {
    uncaughtHandler()?.(error, false)
    const isRepeated = msSince(this.#brokeAt) < BREATH_MS
    this.#brokeAt = Date.now()
    if (isRepeated) this.setState({ is: 'broken' })
    else this.#build()
  }

  #build(): void {
    if (!this.#isGone) this.setState(({ life }) => ({ is: 'whole', life: life + 1 }))
  }

  /** No kept answer that was on the screen may break it once more. */
  readonly #again = (): void => {
    void forgetShownSince(this.#openedAt).then(() => this.#build())
  }

  override render(): ReactNode {
    const { is, life } = this.state
    if (is === 'waiting') return null
    if (is === 'broken') return <Again value={this.#again}>{this.props.broken}</Again>
    return <Fragment key={life}>{this.props.children}</Fragment>
  }
}
