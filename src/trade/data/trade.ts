import type { FeatureKey, RowKey } from '../rules/screenTemplate'
import type { TradeWords } from '../rules/tradeWords'
import type { TradeData } from './tradeData'

/** What a section's screens add: most rows follow from its documents. */
export interface SectionScreens {
  readonly rows?: readonly RowKey[]
  readonly features?: readonly FeatureKey[]
}

export interface TradeScreens extends SectionScreens {
  /** Beside the shop's name on the bill editor. */
  readonly label: string
  readonly hiddenModules?: readonly string[]
  readonly sections?: Readonly<Record<string, SectionScreens>>
}

/** All that makes one trade: what its records hold, what its screens offer, what it calls things. */
export interface Trade {
  readonly profile: TradeData
  readonly screens: TradeScreens
  /** Laid over the words of the general shop. */
  readonly words: Partial<TradeWords>
}
