import type { DocKind } from './tradeProfile'

const QUOTES: readonly DocKind[] = ['quotation', 'estimate', 'proforma']

const NEEDED: Readonly<Partial<Record<string, readonly DocKind[]>>> = {
  invoice: ['invoice'],
  credit_note: ['creditNote'],
  receipt: ['receipt'],
  quotation: QUOTES,
  quotation_followup: QUOTES,
  order: ['salesOrder'],
}

/** Whether a shop that makes these documents has use for a kind of message. */
export function messageKindOffered(kind: string, docs: readonly string[]): boolean {
  const needed = NEEDED[kind]
  return !needed || needed.some((doc) => docs.includes(doc))
}
