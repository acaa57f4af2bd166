/** An old ornament or article that the buyer handed in against a new bill, as the bill's trade fields have it. */

export const OLD_ITEM_FIELDS = [
  'oldModel',
  'oldImei',
  'oldItemRs',
  'oldItemPaise',
  'oldMetal',
  'oldPurity',
  'oldWt',
  'oldDeduct',
  'oldValuePaise',
] as const

type Fields = Readonly<Record<string, unknown>> | null | undefined

const REFERENCE_MAX = 120
export const EXCHANGE = 'Exchange'

interface Paid {
  source: string
  reference?: string | null | undefined
}

/** Whether a payment is an old item that was taken, and no money. */
export const isExchange = ({ source, reference }: Paid): boolean =>
  source === 'OTHER' && Boolean(reference?.startsWith(EXCHANGE))

/** Rupees as somebody typed them; null for anything else. */
export function rupeesTextToPaise(value: unknown): number | null {
  const text = typeof value === 'number' ? String(value) : value
  const found = typeof text === 'string' ? /^(\d{1,9})(?:\.(\d{1,2}))?$/.exec(text.trim()) : null
  return found ? Number(found[1]) * 100 + Number((found[2] ?? '').padEnd(2, '0')) : null
}

const isAmount = (value: unknown): value is number => Number.isInteger(value) && Number(value) > 0

export function oldItemValuePaise(fields: Fields): number {
  const known = [fields?.['oldValuePaise'], fields?.['oldItemPaise']].find(isAmount)
  return known ?? rupeesTextToPaise(fields?.['oldItemRs']) ?? 0
}

export function oldItemKind(fields: Fields): 'gold' | 'item' | null {
  if (oldItemValuePaise(fields) === 0) return null
  const weight = fields?.['oldWt']
  return weight === undefined || weight === null || weight === '' ? 'item' : 'gold'
}

/** By it the payment is known again as an old item that was taken. */
export function oldItemReference(fields: Fields): string {
  const model = fields?.['oldModel']
  const name = typeof model === 'string' ? model.trim() : ''
  const isNamed = oldItemKind(fields) !== 'gold' && name !== ''
  return isNamed ? `${EXCHANGE}: ${name}`.slice(0, REFERENCE_MAX) : EXCHANGE
}

export interface OldItemSettlement {
  valuePaise: number
  /** As much of it as pays what the bill still owes. */
  settlePaise: number
  /** What it is worth beyond the whole bill. */
  excessPaise: number
}

export function oldItemSettlement(
  fields: Fields,
  billTotalPaise: number,
  owedPaise: number,
  /** What payments for this very item have settled already: it pays once. */
  takenPaise = 0,
): OldItemSettlement | null {
  const valuePaise = oldItemValuePaise(fields)
  if (valuePaise === 0) return null
  return {
    valuePaise,
    settlePaise: Math.max(0, Math.min(valuePaise - takenPaise, owedPaise)),
    excessPaise: Math.max(0, valuePaise - Math.max(0, billTotalPaise)),
  }
}

interface BillWithItem {
  totalPaise: number
  paidOutPaise: number
  deletedAt: number | null
}

/** What the shop still has to pay out for it: nothing once the bill, and the old item with it, is cancelled. */
export function leftToPayOut(fields: Fields, bill: BillWithItem): number {
  const { totalPaise, paidOutPaise, deletedAt } = bill
  if (deletedAt !== null) return 0
  const excessPaise = oldItemSettlement(fields, totalPaise, 0)?.excessPaise ?? 0
  return Math.max(0, excessPaise - paidOutPaise)
}

const scaled = (value: number | null | undefined, decimals: number): string => {
  if (value == null) return '-'
  const digits = String(value).padStart(decimals + 1, '0')
  return `${digits.slice(0, -decimals)}.${digits.slice(-decimals)}`
}

/** Whole milligrams as grams. */
export const mgText = (mg: number | null | undefined): string => scaled(mg, 3)

/** Whole basis points as per cent. */
export const bpsText = (bps: number | null | undefined): string => scaled(bps, 2)
