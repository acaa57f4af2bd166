import { parseGs1 } from '#/devices/scan/rules/gs1'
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

export const batchNamed = <Batch extends Pick<StockBatch, 'batchNo'>>(
  batches: readonly Batch[] | undefined,
  printed: string,
): Batch | undefined => batches?.find(({ batchNo }) => batchNo.trim().toUpperCase() === printed)
