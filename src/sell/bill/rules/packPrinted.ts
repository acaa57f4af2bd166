import { gs1Date, parseGs1 } from '#/devices/scan/rules/gs1'
import type { Product } from '#/store/records/Product'
import type { StockBatch } from './fefoPick'

/** What a pack's code says of this very pack, as far as the shop keeps it for the item. */
export interface PackPrinted {
  batchNo: string | null
  serial: string | null
}

export function packPrinted(
  { tracksBatches, tracksSerials }: Pick<Product, 'tracksBatches' | 'tracksSerials'>,
  code: string,
): PackPrinted {
  const read = tracksBatches || tracksSerials ? parseGs1(code) : null
  return {
    batchNo: (tracksBatches && read?.batch) || null,
    // As numbers are kept that somebody types.
    serial: (tracksSerials && read?.serial?.toUpperCase()) || null,
  }
}

type Named = Pick<StockBatch, 'batchNo' | 'expDate'>

const numberOf = ({ batchNo }: Named): string => batchNo.trim().toUpperCase()

/** Where a reader leaves the separators out, the expiry runs on behind the number. */
function isWithExpiry(batch: Named, printed: string): boolean {
  const number = numberOf(batch)
  if (number === '' || !printed.startsWith(`${number}17`)) return false
  const from = number.length + 2
  const day = gs1Date(printed.slice(from, from + 6))
  return day !== null && day.slice(0, 7) === batch.expDate?.slice(0, 7)
}

export const batchNamed = <Batch extends Named>(
  batches: readonly Batch[] | undefined,
  printed: string,
): Batch | undefined =>
  batches?.find((batch) => numberOf(batch) === printed) ??
  batches?.find((batch) => isWithExpiry(batch, printed))
