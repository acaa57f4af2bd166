/** What the QR code of a lot's tag says, before the lot's id. */
export const LOT_QR_PREFIX = 'orvanta://mandi/lot/'

export const lotQrText = (lotId: string): string => LOT_QR_PREFIX + lotId

const ID = /^[0-9a-f]{8}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{12}$/

/** The lot that a scanned tag names, by the text of its code or by the bare id. */
export function lotIdFromScan(scanned: string): string | null {
  const text = scanned.trim().toLowerCase()
  const id = text.startsWith(LOT_QR_PREFIX) ? text.slice(LOT_QR_PREFIX.length) : text
  return ID.test(id) ? id : null
}
