import type { Product } from '#/store/records/Product'
import type { BillDraft } from './BillDraft'

/** A code or an answer about GST from somebody who may not change the item. */
export interface ItemTax {
  readonly hsnCode: string
  readonly gstVariant: string | null
  readonly gstRateBps: number | null
  /** As the item's own column keeps them. */
  readonly slabs: string | null
}

export const itemTaxOf = ({ raw }: Product): ItemTax => ({
  hsnCode: raw.hsn_code,
  gstVariant: raw.gst_variant,
  gstRateBps: raw.gst_rate_bps,
  slabs: raw.gst_rate_slabs,
})

/** The item as the bill has it. What the shop has said of it since counts more. */
function taxedBy(product: Product, tax: ItemTax): Product {
  const { raw } = product
  const isOwn = raw.hsn_code !== '' && raw.hsn_code !== tax.hsnCode
  if (isOwn || (raw.hsn_code === tax.hsnCode && (raw.gst_variant || !tax.gstVariant))) {
    return product
  }
  const taxed = product.copy()
  taxed.become({
    ...raw,
    hsn_code: tax.hsnCode,
    gst_variant: tax.gstVariant,
    gst_rate_bps: tax.gstRateBps,
    gst_rate_slabs: tax.slabs,
  })
  return taxed
}

/** Whatever brings an item to the bill brings it as the shop has it. */
export function withItemTaxes(draft: BillDraft): BillDraft {
  const { itemTaxes, rows } = draft
  let isSame = true
  const taxed = rows.map((row) => {
    const tax = row.product && itemTaxes[row.product.id]
    const product = tax ? taxedBy(row.product, tax) : row.product
    if (product === row.product) return row
    isSame = false
    return { ...row, product }
  })
  return isSame ? draft : { ...draft, rows: taxed }
}
