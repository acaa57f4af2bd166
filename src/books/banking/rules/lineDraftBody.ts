import { tr } from '#/i18n/tr'
import type { LineDraft, LineDraftBody } from '../client'
import { settledBy } from './lineReading'

/** What is typed about a bank line that the books lack. */
export interface LineForm {
  name: string
  category: string
  note: string
  /** It settles what the draft says, or pays the bill that the line names. */
  isAsRead: boolean
  /** Of the shop's other accounts the one between which and the bank the money only moved. */
  otherAccountId: string | null
}

export const startLine = (draft: LineDraft): LineForm => {
  const { contactId, contactName, category, narration } = draft
  return {
    // Without a customer it is what the line says, in the server's words.
    name: contactId || !contactName ? (contactName ?? '') : tr(contactName),
    category: category ?? '',
    note: narration,
    isAsRead: true,
    otherAccountId: null,
  }
}

/** Whether it is still for the party of the shop's list. */
export const isLinked = (draft: LineDraft, { name }: Pick<LineForm, 'name'>): boolean =>
  Boolean(draft.contactId) && name.trim() === (draft.contactName ?? '')

/** Unless somebody is named who brought it, or another purpose for which it was taken. */
export const isOwnCash = (draft: LineDraft, { name, category }: LineForm): boolean =>
  draft.reading.kind === 'cash' &&
  (draft.kind === 'receipt' ? name.trim() === '' : category.trim() === draft.category)

/** Money for the government pays a debt, and is no expense, unless it was for something else. */
export const isTax = (draft: LineDraft, { category }: LineForm): boolean =>
  draft.reading.kind === 'tax' && category.trim() === draft.category

export function lineDraftBody(draft: LineDraft, form: LineForm): LineDraftBody {
  const { kind, contactId, invoiceId } = draft
  const settles = form.isAsRead ? settledBy(draft.reading) : null
  if (settles) return { kind, settles }
  const [name, category, notes] = [form.name, form.category, form.note].map((text) => text.trim())
  if (form.otherAccountId) {
    return { kind, otherAccountId: form.otherAccountId, ...(notes && { notes }) }
  }
  return {
    kind,
    ...(contactId && isLinked(draft, form) ? { contactId } : name && { payerName: name }),
    ...(kind === 'expense' && category && { category }),
    ...(notes && { notes }),
    ...(kind === 'receipt' && invoiceId && form.isAsRead && { invoiceId }),
  }
}
