import type { BillOptions } from '#/billing/billOptions'
import { indiaDay } from '#/billing/indiaDay'
import { dayPlus } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import { EWAY_LIMIT_PAISE, ewayExempt } from '#/desks/transport/rules/eway'

interface Line {
  hsnCode: string
  isCharge: boolean | null
  gstRateBps: number
  lineTotalPaise: number
}

interface Load {
  invoiceDate: number
  notes: string | null
  lines: readonly Line[]
  options: Pick<BillOptions, 'ewayBillNumber' | 'vehicleNumber' | 'transporterName'>
  /** Where the goods are, and where they go. */
  fromState: string | null | undefined
  toState: string | null | undefined
  /** Of a shop that charges GST: what has none is exempt, and travels without an e-way bill. */
  chargesGst: boolean
}

const NUMBER_IN_NOTE = /(?<!\d)\d{4}[ -]?\d{4}[ -]?\d{4}(?!\d)/

/** Whether goods that leave about now may be held on the road. What a customer carries home from the counter is not. */
export function needsEwayBill(load: Load, today = indiaDay()): boolean {
  const { options, notes, fromState, toState, chargesGst } = load
  const day = indiaDay(load.invoiceDate)
  if (today < day || today > dayPlus(day, 1)) return false
  if (options.ewayBillNumber || NUMBER_IN_NOTE.test(notes ?? '')) return false
  const leaves = Boolean(fromState && toState && fromState !== toState)
  if (!leaves && !options.vehicleNumber && !options.transporterName) return false
  const goods = load.lines.filter(
    ({ hsnCode, isCharge, gstRateBps }) =>
      !isCharge &&
      !hsnCode.startsWith('99') &&
      !ewayExempt(hsnCode) &&
      !(chargesGst && gstRateBps === 0),
  )
  return sumOf(goods, ({ lineTotalPaise }) => lineTotalPaise) > EWAY_LIMIT_PAISE
}
