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
 * Keeps what breaks from taking along what stands around it. One odd answer is asked for again without a
 * word, and no kept answer that was on the screen is used for it.
 */
export class Boundary extends Component<BoundaryProps, BoundaryState> {
  override state: BoundaryState = { is: 'whole', life: 0 }
  #builtAt = Date.now()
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
    else this.#again()
  }

  readonly #again = (): void => {
    void forgetShownSince(this.#builtAt).then(() => {
      if (this.#isGone) return
      this.#builtAt = Date.now()
      this.setState(({ life }) => ({ is: 'whole', life: life + 1 }))
    })
  }

  override render(): ReactNode {
    const { is, life } = this.state
    if (is === 'waiting') return null
    if (is === 'broken') return <Again value={this.#again}>{this.props.broken}</Again>
    return <Fragment key={life}>{this.props.children}</Fragment>
  }
}
