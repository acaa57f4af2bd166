/*
 * Adds to an item's mapped fields what has to be worked out: its GST and cess in force today, its
 * price slabs, and its texts for display and search. The rates are computed on each read, so they
 * follow the India day without a stored change.
 */
import { gstRateOn, type GstRateChange, type GstRateInForce } from '#/billing/gstRates'
import { indiaDay } from '#/billing/indiaDay'
import { recordWith } from '../fields/Field'
import { ITEM_FIELDS } from '../fields/item'
import { parseRateChanges } from '../parseRateChanges'
import { parseSlabs, type StoredSlab } from '../parseSlabs'

export class Product extends recordWith<'products', typeof ITEM_FIELDS>(ITEM_FIELDS) {
  get gstRateChanges(): GstRateChange[] | null {
    return parseRateChanges(this.raw.gst_rate_changes)
  }
  /** Undefined while nothing about the item's slabs has reached the phone, null where it has none. */
  get gstRateSlabs(): StoredSlab[] | null | undefined {
    return parseSlabs(this.raw.gst_rate_slabs)
  }
  get gstRateToday(): GstRateInForce {
    const { ownGstRateBps, gstRateChanges } = this
    return gstRateOn({ defaultGstRateBps: ownGstRateBps, gstRateChanges }, indiaDay())
  }
  get gstRateBps(): number | null {
    return this.gstRateToday.rateBps
  }
  /**
   * An item that is exempt today bears no cess, whatever its own rate says.
   */
  get cessRateBps(): number {
    return this.gstRateToday.exempt ? 0 : this.ownCessRateBps
  }

  /**
   * A size "M" without a colour gives "M", with no separator; neither gives an empty text.
   */
  get variantLabel(): string {
    return [this.variantSize, this.variantColour].filter((part) => part !== null).join(' · ')
  }
  /** What the item is also found by. */
  get searchNames(): string | null {
    // With no names at all the joined text is empty and becomes null.
    return [this.aliases, this.saltComposition].filter((part) => part !== null).join(',') || null
  }
}
