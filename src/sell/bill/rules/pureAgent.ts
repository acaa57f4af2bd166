import { trk } from '#/i18n/tr'
import { isValueObject } from '#/trade/rules/cleanTradeFields'

/**
 * Money that a shop pays for its customer and charges back: a vehicle dealer to the registration office or an insurer, an
 * accountant or a lawyer to a government office.
 */
export type PassesOn = 'vehicles' | 'office' | null

/** Which shop has the box for it. */
export function passesOn(
  trade: string | null,
  sections: readonly string[] | null | undefined,
): PassesOn {
  if (sections?.includes('vehicles')) return 'vehicles'
  const isOffice = trade === 'services' && (sections ?? []).every((code) => code === 'general')
  return isOffice ? 'office' : null
}

export const PURE_AGENT_RECEIPT_MIN = 3
export const PURE_AGENT_RECEIPT_MAX = 40

/** What the box is called, what stands below it, and what is said without a receipt. */
export const PURE_AGENT_WORDS = {
  vehicles: {
    label: trk("Paid to the RTO / insurer on the customer's behalf (left out of the bill's value)"),
    note: trk(
      'Paid to the RTO / insurer on your behalf, as per the receipt. Not part of the value of our supply (CGST Rule 33).',
    ),
    receipt: trk(
      "Type the receipt number (the RTO receipt, or the insurer's policy and receipt number) to leave this out of the bill's value.",
    ),
  },
  office: {
    label: trk(
      "Paid to a government office on the customer's behalf (left out of the bill's value)",
    ),
    note: trk(
      'Paid to a government office on your behalf, as per the receipt. Not part of the value of our supply (CGST Rule 33).',
    ),
    receipt: trk("Type the number of the office's receipt to leave this out of the bill's value."),
  },
} as const
export const PURE_AGENT_RECEIPT_PREFIX = 'Receipt no. '

interface AgentCharge {
  amountPaise: number
  pureAgent?: boolean | undefined
  receiptNo?: string | null | undefined
  receiptAmountPaise?: number | null | undefined
}

/** Why the law would tax the charge after all. */
export function pureAgentProblem(charge: AgentCharge, by: PassesOn): string | null {
  if (!charge.pureAgent) return null
  if (!by) {
    return trk("Paid on the customer's behalf is for a vehicle dealer's RTO and insurance charges.")
  }
  const { length } = (charge.receiptNo ?? '').trim()
  if (length < PURE_AGENT_RECEIPT_MIN || length > PURE_AGENT_RECEIPT_MAX) {
    return PURE_AGENT_WORDS[by].receipt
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
