import { tr, trk } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { NoteStatus } from '#/documents/sales/notes/client'

/** English; the label is translated where it is shown. */
export const NOTE_TAGS: Readonly<Record<NoteStatus, DocTag>> = {
  DRAFT: { label: trk('Draft'), tone: 'wait' },
  ISSUED: { label: trk('Issued'), tone: 'done' },
  CANCELLED: { label: trk('Cancelled'), tone: 'off' },
}

/** Inside a sentence: "This one is cancelled." */
export const stateWord = (status: string): string =>
  tr(Object.entries(NOTE_TAGS).find(([key]) => key === status)?.[1].label ?? status).toLowerCase()
