import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { readLineForm, type LineForm } from './lineForm'

/** Where the copy of the one new bill lies. */
export const DRAFT_FILE = 'invoice-draft.json'

/** An older copy is of no use to anybody. */
export const DRAFT_MAX_AGE_MS = 86_400_000

/** The small copy of a new bill by which it comes back after the application was closed. */
export interface InvoiceDraft {
  at: number
  customerId: string | null
  lines: readonly LineForm[]
  /** What is typed beside the lines. */
  texts?: unknown
}

export type DraftContent = Omit<InvoiceDraft, 'at'>

export const isEmptyDraft = ({ customerId, lines }: DraftContent): boolean =>
  !customerId && lines.length === 0

export const encodeDraft = ({ customerId, lines, texts }: DraftContent, at: number): string =>
  JSON.stringify({ at, customerId, lines, texts })

export function decodeDraft(text: string | null, now: number): InvoiceDraft | null {
  let value: unknown
  try {
    value = JSON.parse(text || 'null')
  } catch {
    return null
  }
  if (!isValueObject(value) || !Array.isArray(value['lines'])) return null
  const { at } = value
  if (typeof at !== 'number' || !Number.isFinite(at) || now - at > DRAFT_MAX_AGE_MS) return null
  const customerId = typeof value['customerId'] === 'string' ? value['customerId'] : null
  const draft = {
    at,
    customerId,
    lines: value['lines'].flatMap((line) => readLineForm(line) ?? []),
    texts: value['texts'],
  }
  return isEmptyDraft(draft) ? null : draft
}
