/** What the QR code of a lorry receipt begins with; on a parcel label its number follows. */
export const LR_QR_PREFIX = 'orvanta://lr/'

/** More parcels than this get no labels of their own. */
export const LABEL_COUNT_MAX = 500

const QR = /^orvanta:\/\/lr\/([\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12})(?:\/\d+)?$/i
const LONGEST_NUMBER = 40

export const lrQrText = (id: string): string => `${LR_QR_PREFIX}${id}`

export const labelQrText = (id: string, label: number): string => `${lrQrText(id)}/${label}`

/** "3 / 40" */
export const labelOf = (label: number, count: number): string => `${label} / ${count}`

export const labelCount = (packages: number | null | undefined): number =>
  packages && Number.isInteger(packages) && packages >= 1 ? Math.min(packages, LABEL_COUNT_MAX) : 1

/** What was read from a label or typed: a receipt by its id, or what may be its number. */
export function readScan(text: string): { id: string } | { number: string } | null {
  const read = text.trim()
  const id = QR.exec(read)?.[1]
  if (id) return { id: id.toLowerCase() }
  return read && read.length <= LONGEST_NUMBER ? { number: read.toUpperCase() } : null
}
