import { trk } from '#/i18n/tr'
import { isValueObject } from '#/trade/rules/cleanTradeFields'

/** Money that a dealer pays to the registration office or an insurer for the buyer, and charges back. */

export const PURE_AGENT_RECEIPT_MIN = 3
export const PURE_AGENT_RECEIPT_MAX = 40
export const PURE_AGENT_NOTE = trk(
  'Paid to the RTO / insurer on your behalf, as per the receipt. Not part of the value of our supply (CGST Rule 33).',
)
export const PURE_AGENT_RECEIPT_PREFIX = 'Receipt no. '

interface AgentCharge {
  amountPaise: number
  pureAgent?: boolean | undefined
  receiptNo?: string | null | undefined
  receiptAmountPaise?: number | null | undefined
}

/** Why the law would tax the charge after all. */
export function pureAgentProblem(charge: AgentCharge, hasVehicles: boolean): string | null {
  if (!charge.pureAgent) return null
  if (!hasVehicles) {
    return trk("Paid on the customer's behalf is for a vehicle dealer's RTO and insurance charges.")
  }
  const { length } = (charge.receiptNo ?? '').trim()
  if (length < PURE_AGENT_RECEIPT_MIN || length > PURE_AGENT_RECEIPT_MAX) {
    return trk(
      "Type the receipt number (the RTO receipt, or the insurer's policy and receipt number) to leave this out of the bill's value.",
    )
  }
  if (!Number.isInteger(charge.receiptAmountPaise)) return trk('Type the amount on the receipt.')
  return charge.receiptAmountPaise === charge.amountPaise
    ? null
    : trk(
        "The amount on the receipt is not the amount charged. Only what was actually paid can be left out of the bill's value.",
      )
}

export const pureAgentTotalPaise = (charges: readonly AgentCharge[] | null | undefined): number =>
  (charges ?? []).reduce((sum, charge) => sum + (charge.pureAgent ? charge.amountPaise : 0), 0)

export const pureAgentReceiptLine = (receiptNo: string): string =>
  PURE_AGENT_RECEIPT_PREFIX + receiptNo.trim()

/** What the paper says under money that was paid for the customer; null without the receipt's number. */
export function paidForCustomer(tradeFields: unknown): string | null {
  const { pureAgentReceipt: no } = isValueObject(tradeFields) ? tradeFields : {}
  return typeof no === 'string' && no.trim() ? pureAgentReceiptLine(no) : null
}

/** What a line of a stored bill says about it. */
export function pureAgentOfLine(line: {
  isCharge: boolean
  landDeductionPaise?: number | null
  description?: string | null
}): { pureAgent: boolean; receiptNo: string } {
  if (!line.isCharge || !((line.landDeductionPaise ?? 0) > 0)) {
    return { pureAgent: false, receiptNo: '' }
  }
  const description = (line.description ?? '').trim()
  const told = description.startsWith(PURE_AGENT_RECEIPT_PREFIX.trim())
  return {
    pureAgent: true,
    receiptNo: told ? description.slice(PURE_AGENT_RECEIPT_PREFIX.trim().length).trim() : '',
  }
}

/** The same of a charge that was stored as a record. */
export function pureAgentOfSnapshot(value: unknown): {
  pureAgent?: true
  receiptNo?: string
  receiptAmountPaise?: number
} {
  if (!isValueObject(value) || value['pureAgent'] !== true) return {}
  const { receiptNo, receiptAmountPaise } = value
  return {
    pureAgent: true,
    ...(typeof receiptNo === 'string' && { receiptNo }),
    ...(typeof receiptAmountPaise === 'number' && { receiptAmountPaise }),
  }
}
