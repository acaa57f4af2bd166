import { tr } from '#/i18n/tr'
import type { DocRef } from '#/sell/issued/types'
import type { DocTag } from '#/ui/doc/Tag'
import type { CreditNote } from '#/documents/sales/client'
import type { NoteStatus } from '#/documents/sales/notes/client'
import { buyerName } from '#/documents/sales/rules/partyName'
import { NOTE_TAGS } from '../rules/noteTag'

/** The note as whatever shares or prints it takes it: only an issued one has a paper. */
export const docOfNote = (note: CreditNote): DocRef => ({
  kind: 'CREDIT_NOTE',
  id: note.status === 'ISSUED' ? note.id : null,
  number: note.creditNoteNumber ?? null,
  totalPaise: note.totalPaise,
  partyName: buyerName(note),
  contactId: note.contactId,
  hold: tr('Issue the credit note first — it gets its number, then the link and PDF.'),
})

export function tagOfNote(status: NoteStatus): DocTag {
  const tag = NOTE_TAGS[status]
  return { ...tag, label: tr(tag.label) }
}
