/*
 * Ties each committee view to a key and lists the chips that choose between them. CommitteeKey
 * comes from the map, so a chip with an unknown key does not compile, whereas a view without a
 * chip goes unnoticed.
 */
import type { ComponentType } from 'react'
import { tr } from '#/i18n/tr'
import { CollectView } from './CollectView'
import { EnamView } from './EnamView'
import { FeeReturnView } from './FeeReturnView'
import { AamadView, HisabView, KharidView } from './FormView'
import { MarketFeeView } from './MarketFeeView'
import { TdsView } from './TdsView'

/** What the market committee asks for, in the order of its chips. */
export const COMMITTEE_VIEWS = {
  fee: MarketFeeView,
  collect: CollectView,
  aamad: AamadView,
  kharid: KharidView,
  hisab: HisabView,
  feeReturn: FeeReturnView,
  tds: TdsView,
  enam: EnamView,
} as const satisfies Record<string, ComponentType>

export type CommitteeKey = keyof typeof COMMITTEE_VIEWS

/**
 * A function, so that the words are translated at each call and not once at import.
 */
export const committeeChips = (): [CommitteeKey, string][] => [
  ['fee', tr('Market fee owed')],
  ['collect', tr('Collect today')],
  ['aamad', tr('Aamad and jins register')],
  ['kharid', tr('Kharid bills')],
  ['hisab', tr('Hisab patrak')],
  ['feeReturn', tr('Market fee return')],
  ['tds', 'TDS 194Q'],
  ['enam', 'e-NAM'],
]
