import { emptyRow } from '../engine/rows'
import type { Row } from '../schema'
import type { InvoiceLine } from './InvoiceLine'
import { Product } from './Product'

const keeper = {
  update: () => {
    throw new Error('This item is no longer on the phone')
  },
  remove: () => undefined,
}

/** An item that has left the phone, as a bill's line remembers it: the bill must keep the line. */
export function goneProduct(line: InvoiceLine): Product {
  const { raw } = line
  const row = {
    ...emptyRow('products'),
    id: raw.product_id,
    name: raw.name,
    hsn_code: raw.hsn_code,
    unit: raw.unit,
    selling_price_paise: raw.unit_price_paise,
    gst_rate_bps: raw.gst_rate_bps,
    // The rate that the line was billed at holds, whatever one piece costs.
    gst_rate_slabs: 'null',
    mrp_paise: raw.mrp_paise,
    drug_schedule: raw.drug_schedule,
    is_liquor: raw.is_liquor,
    tracks_serials: line.serialNumbers.length > 0,
  }
  // The empty row has every column of the table.
  return new Product(row as unknown as Row<'products'>, keeper)
}
