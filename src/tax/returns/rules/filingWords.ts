import { trk } from '#/i18n/tr'

const STATUS: Readonly<Record<string, string>> = {
  DRAFT: trk('Being prepared'),
  REVIEWED: trk('Checked, not filed'),
  FILED: trk('Filed'),
}

/** In English; the screen translates it. What this version does not know is shown as it came. */
export const filingStatus = (status: string): string => STATUS[status] ?? status

export const returnName = (returnType: string): string =>
  returnType === 'GSTR1' ? 'GSTR-1' : 'GSTR-3B'
