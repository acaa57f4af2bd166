/*
 * Turns the status of a site paper into a tag with a translated label and a tone.
 */
import { tr, trk } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'

/**
 * The labels are only marked for translation here; siteTag translates them when it is called.
 */
const TAGS: Readonly<Record<string, DocTag>> = {
  DRAFT: { label: trk('Draft'), tone: 'wait' },
  SIGNED: { label: trk('Signed'), tone: 'done' },
  APPROVED: { label: trk('Approved'), tone: 'done' },
  PAID: { label: trk('Paid'), tone: 'done' },
  CANCELLED: { label: trk('Cancelled'), tone: 'off' },
  REJECTED: { label: trk('Refused'), tone: 'off' },
}

/** How a sheet or an order of a site stands. */
export const siteTag = (status: string): DocTag => {
  const tag = TAGS[status]
  // A status without an entry is shown as it stands, in the waiting tone. The spread makes a copy,
  // so the shared entry keeps its untranslated label.
  return tag ? { ...tag, label: tr(tag.label) } : { label: status, tone: 'wait' }
}
