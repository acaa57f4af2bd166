import type { FoundSerial } from '#/masters/stock/inventory/client'

/** The number of the bill that a piece was sold on. */
export const soldOnBill = ({ events }: FoundSerial): string | null =>
  events.findLast(({ kind }) => kind === 'SOLD')?.documentNumber ?? null
