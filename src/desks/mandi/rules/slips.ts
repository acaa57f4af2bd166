import { trk } from '#/i18n/tr'

/** What is printed of a lot. */
export const LOT_SLIP_KINDS = [
  ['AAMAD', trk('Aamad slip (arrival receipt)')],
  ['GATE', trk('Gate pass')],
  ['TOKEN', trk('Token')],
  ['TAG', trk('Lot tag with QR')],
] as const
export type LotSlipKind = (typeof LOT_SLIP_KINDS)[number][0]

export const LOT_SLIP_PAPERS = [
  ['A5', trk('A5 page')],
  ['ROLL80', trk('80 mm roll')],
  ['ROLL58', trk('58 mm roll')],
] as const
export type LotSlipPaper = (typeof LOT_SLIP_PAPERS)[number][0]

/** As the file is called that is shared. */
export const slipName = (lotNo: number, kind: LotSlipKind): string =>
  `lot-${lotNo}-${kind.toLowerCase()}.pdf`
