import type { TradeKey } from '#/trade/rules/tradeKeys'

/** An answer to a question that many ask, found by its words. */
export interface GuideTopic {
  /** Each of them has to be in the question: "rent|kiraya|किराया|ભાડું" is any one of these. */
  readonly all: readonly string[]
  readonly not?: string
  readonly trades: 'all' | readonly TradeKey[]
  /** A shop that chose sections needs one of these, and none of `unless`. */
  readonly sections?: readonly string[]
  readonly unless?: readonly string[]
  /** For the times when the server cannot be asked. */
  readonly noAiOnly?: boolean
  /** The screens or anchors it sends to, the best first. */
  readonly to?: readonly string[]
  /** Without one of those screens it is no answer. */
  readonly need?: boolean
  /** In English, Hindi in Latin letters, Hindi and Gujarati; [[Save]] is said as the button says it. */
  readonly say: readonly [en: string, hl: string, hi: string, gu: string]
}
