import { trk } from '../i18n/tr'

/** An amount beside the items of a bill, such as freight. */
export interface BillCharge {
  name: string
  amountPaise: number
  gstRateBps: number
  sacCode?: string | null
  /** Paid on the buyer's behalf: it joins the total untaxed. */
  pureAgent?: boolean
  receiptNo?: string | null
  receiptAmountPaise?: number | null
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
