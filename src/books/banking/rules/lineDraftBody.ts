import type { LineDraft, LineDraftBody } from '../client'

/** What is typed about a bank line that the books lack. */
export interface LineForm {
  name: string
  category: string
  note: string
  /** It is what the draft says: for a bill, the shop's own debts, a loan, what a supplier owes, a cheque or cards. */
  isAgainstBill: boolean
  /** Of the shop's other accounts the one between which and the bank the money only moved. */
  otherAccountId: string | null
}

export const startLine = ({ contactName, category, narration }: LineDraft): LineForm => ({
  name: contactName ?? '',
  category: category ?? '',
  note: narration,
  isAgainstBill: true,
  otherAccountId: null,
})

/** Whether it is still for the party of the shop's list. */
export const isLinked = (draft: LineDraft, { name }: Pick<LineForm, 'name'>): boolean =>
  Boolean(draft.contactId) && name.trim() === (draft.contactName ?? '')

/** A farmer who is owed nothing gets an advance, which his next patti takes back. */
export const isPaidAhead = ({ owed }: Pick<LineDraft, 'owed'>): boolean =>
  owed?.owedPaise === 0 && owed.parts.length > 0

/** Unless somebody is named who brought it, or another purpose for which it was taken. */
export const isOwnCash = (draft: LineDraft, { name, category }: LineForm): boolean =>
  Boolean(draft.isOwnCash) &&
  (draft.kind === 'receipt' ? name.trim() === '' : category.trim() === draft.category)

export function lineDraftBody(draft: LineDraft, form: LineForm): LineDraftBody {
  const { kind, contactId, invoiceId, owed, owing, loan, bounced, cards } = draft
  if (form.isAgainstBill && bounced) return { kind, chequeId: bounced.id }
  if (form.isAgainstBill && cards) return { kind, isOfCards: true }
  if (form.isAgainstBill && loan) return { kind, loanId: loan.id }
  if (form.isAgainstBill && owed) return { kind, owedTo: owed.to }
  if (form.isAgainstBill && owing) return { kind, owedBy: owing.to }
  const [name, category, notes] = [form.name, form.category, form.note].map((text) => text.trim())
  if (form.otherAccountId) {
    return { kind, otherAccountId: form.otherAccountId, ...(notes && { notes }) }
  }
  return {
    kind,
    ...(contactId && isLinked(draft, form) ? { contactId } : name && { payerName: name }),
    ...(kind === 'expense' && category && { category }),
    ...(notes && { notes }),
    ...(kind === 'receipt' && invoiceId && form.isAgainstBill && { invoiceId }),
  }
}
