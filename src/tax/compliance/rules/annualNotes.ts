import { trk } from '#/i18n/tr'

/** What whoever files a year's return has to know about its draft. */
export const ANNUAL_NOTES = {
  books: trk('Worked out from your books, by the dates on the documents.'),
  no2b: trk('No GSTR-2B of this year is in, so table 8 has nothing to compare with.'),
  someMonths2b: trk('Some months of this year have no GSTR-2B yet, so table 8 is not complete.'),
  running: trk('This year is not over yet.'),
  before: trk(
    'Months before you began here may be missing. Add them from the returns that you filed.',
  ),
} as const
