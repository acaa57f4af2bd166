import { trk } from '#/i18n/tr'

const MRP_PER_WORDS: Readonly<Partial<Record<string, string>>> = {
  MTR: trk('metre'),
  KGS: trk('kg'),
  GMS: trk('gram'),
  LTR: trk('litre'),
  SQF: trk('sq ft'),
  SQM: trk('sq m'),
}

/** The word after "MRP per", where the unit has one. */
export const mrpPerWord = (unit: string | null | undefined): string | null =>
  MRP_PER_WORDS[(unit ?? '').toUpperCase()] ?? null
