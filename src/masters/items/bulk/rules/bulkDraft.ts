/*
 * Turns the texts of the bulk edit form into the changes to send and a flag for wrong input.
 * readBulkDraft reads the boxes shared by all trades and adds either jewelChanges or priceChanges,
 * so a jeweller's sale price, MRP and percentage are never read. A blank box leaves its key out of
 * the changes, which keeps what the item has.
 */
import { HSN_RE } from '#/billing/taxCodes'
import { rupeesToPaise } from '#/billing/units'
import type { BulkEditChanges } from '#/masters/items/catalogue/client'
import { percentChangeBps } from './percentChange'

/** What is to change, as it was typed; blank keeps what an item has. */
export interface BulkDraft {
  readonly sale: string
  readonly purchase: string
  readonly mrp: string
  readonly percent: string
  readonly hsn: string
  readonly reorder: string
  /**
   * Basis points as text: '0' is a non-empty string, so a zero rate is sent, while '' keeps the
   * present one.
   */
  readonly gstBps: string
  /** Undefined changes nothing, null takes the category off. */
  readonly categoryId: string | null | undefined
  readonly billing: 'keep' | 'hide' | 'show'
  readonly barcodes: boolean
  readonly metal: '' | 'GOLD' | 'SILVER' | 'PLATINUM'
  readonly purity: string
  readonly makingMode: '' | 'PER_GRAM' | 'PERCENT' | 'FLAT'
  readonly making: string
  readonly huid: string
}

export const NO_CHANGES: BulkDraft = {
  sale: '',
  purchase: '',
  mrp: '',
  percent: '',
  hsn: '',
  reorder: '',
  gstBps: '',
  categoryId: undefined,
  billing: 'keep',
  barcodes: false,
  metal: '',
  purity: '',
  makingMode: '',
  making: '',
  huid: '',
}

interface Typed {
  changes: BulkEditChanges
  /**
   * Changes can still hold a malformed text when this is true, so a caller must look here before
   * sending them.
   */
  isBad: boolean
}

/** The jeweller's own boxes; the others' prices come from the day's rates there. */
function jewelChanges(draft: BulkDraft, chosen: number): Typed {
  const { metal, makingMode } = draft
  // Upper-cased before the patterns test them, so 'ab12cd' passes and is sent as 'AB12CD'.
  const [purity, huid] = [draft.purity.trim().toUpperCase(), draft.huid.trim().toUpperCase()]
  const making = draft.making.trim()
  return {
    changes: {
      ...(metal && { metal }),
      ...(purity && { purity }),
      ...(makingMode && { makingMode }),
      ...(making && { making }),
      ...(huid && { huid }),
    },
    isBad:
      !/^[A-Z0-9.]{0,10}$/.test(purity) ||
      !/^(\d{1,9}(\.\d{1,2})?)?$/.test(making) ||
      // A HUID belongs to one piece.
      (huid !== '' && (!/^[A-Z0-9]{6}$/.test(huid) || chosen > 1)),
  }
}

/**
 * A new sale price and a percentage exclude each other: '45' with '5' is bad, as both would set
 * the same price.
 */
function priceChanges({ sale, mrp, percent }: BulkDraft): Typed {
  // Zero paise counts as missing here, so '0' adds no change and is reported as bad. A purchase
  // price is compared with null instead and may be 0.
  const [salePaise, mrpPaise] = [rupeesToPaise(sale), rupeesToPaise(mrp)]
  const changeBps = percentChangeBps(percent)
  const has = (text: string) => text.trim() !== ''
  return {
    changes: {
      ...(salePaise && { sellingPricePaise: salePaise }),
      ...(mrpPaise && { mrpPaise }),
      ...(changeBps !== null && { sellingPriceChangeBps: changeBps }),
    },
    isBad:
      (has(sale) && !salePaise) ||
      (has(mrp) && !mrpPaise) ||
      (has(percent) && (changeBps === null || has(sale))),
  }
}

/** Only what is to change, and whether a number is wrong. */
export function readBulkDraft(draft: BulkDraft, isJeweller: boolean, chosen: number): Typed {
  const { categoryId, billing, barcodes, gstBps } = draft
  const [purchase, hsnCode, reorderLevel] = [draft.purchase, draft.hsn, draft.reorder].map((text) =>
    text.trim(),
  )
  const purchasePricePaise = rupeesToPaise(purchase ?? '')
  // The count matters to a jeweller alone, for the HUID.
  const own = isJeweller ? jewelChanges(draft, chosen) : priceChanges(draft)
  return {
    changes: {
      ...own.changes,
      ...(purchasePricePaise !== null && { purchasePricePaise }),
      ...(hsnCode && { hsnCode }),
      ...(reorderLevel && { reorderLevel }),
      ...(gstBps && { defaultGstRateBps: Number(gstBps) }),
      ...(categoryId !== undefined && { categoryId }),
      ...(billing !== 'keep' && { notForSale: billing === 'hide' }),
      ...(barcodes && { generateBarcode: true }),
    },
    isBad:
      own.isBad ||
      Boolean(purchase && purchasePricePaise === null) ||
      Boolean(hsnCode && !HSN_RE.test(hsnCode)) ||
      Boolean(reorderLevel && !/^\d{1,7}(\.\d{1,3})?$/.test(reorderLevel)),
  }
}
