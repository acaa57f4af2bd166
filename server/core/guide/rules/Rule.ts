import type { GuideReply } from '#/assistant/rules/guideReply'
import type { TradeKey } from '#/trade/rules/tradeKeys'
import type { Asked } from '../Asked'
import type { Said } from '../words/said'

export type Rule = {
  /** What it knows. */
  does: string
  /** Questions that are answered otherwise without it. */
  says: readonly string[]
  /** The trade and the sections of the shop that asks them, where any shop will not do. */
  askedIn?: readonly [trade: TradeKey, ...sections: string[]]
} & (
  | {
      when: (said: Said) => boolean
      /** The work that is not meant then. */
      never: readonly string[]
    }
  | {
      /** What is meant in place of what was weighed highest; `first` is what that was before some work was ruled out. */
      instead: (asked: Asked, key: string, first: string, never: readonly string[]) => string | null
    }
  | {
      /** Two that the same words can mean. */
      either: (asked: Asked, key: string) => readonly string[] | null
    }
  | {
      /** What has to be known first. */
      asks: (asked: Asked, key: string) => GuideReply | null
    }
)
