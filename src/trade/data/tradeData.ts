import type { FieldPlace } from '../rules/tradeField'
import type { TradeProfile } from '../rules/tradeProfile'
import type { FieldKey } from './fields'

/** Profiles list only fields that are defined at their place; items may carry an auto-part record. */
type FieldLists = {
  readonly [Place in FieldPlace]?: readonly (Place extends 'item'
    ? FieldKey<'item'> | 'autoPart.*'
    : FieldKey<Place>)[]
}

/** What a section adds to its trade. Slabs, default rate and paper are the trade's alone. */
export type SectionPart = FieldLists &
  Partial<Omit<TradeProfile, FieldPlace | 'gstSlabsBps' | 'defaultGstBps' | 'paper'>>

/** What a trade gives over the blank profile, with its sections by code. */
export type TradeData = FieldLists &
  Partial<Omit<TradeProfile, FieldPlace>> &
  Pick<TradeProfile, 'docs'> & { readonly sections?: Readonly<Record<string, SectionPart>> }
