import { trk } from '../i18n/tr'

/** Freight, packing and the like: an amount beside the items, which the bill discount leaves alone. */
export interface BillCharge {
  name: string
  amountPaise: number
  gstRateBps: number
  sacCode?: string | null | undefined
  /** An expense paid on the buyer's behalf: it reaches the total untaxed. */
  pureAgent?: boolean | undefined
  receiptNo?: string | null | undefined
  receiptAmountPaise?: number | null | undefined
}

const preset = (name: string, sacCode: string): BillCharge => ({
  name,
  amountPaise: 0,
  gstRateBps: 1800,
  sacCode,
})

/** The charges offered with one tap; their names are translated where they are shown. */
export const CHARGE_PRESETS: readonly BillCharge[] = [
  preset(trk('Freight'), '996791'),
  preset(trk('Packing'), '998540'),
  preset(trk('Delivery'), '996812'),
  preset(trk('Fitting'), '999799'),
  preset(trk('Handling'), '996799'),
  preset(trk('AMC'), '998719'),
  preset(trk('Other'), '999799'),
]

export const isKeptCharge = (charge: BillCharge): boolean =>
  charge.amountPaise > 0 && charge.name.trim() !== ''
