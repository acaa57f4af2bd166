/*
 * Builds the empty-books wording per call, so tr runs at use.
 */
import { tr } from '#/i18n/tr'

export const nothingBooked = () => ({
  title: tr('Nothing in the books yet'),
  body: tr(
    'Your first bill, receipt or expense posts itself here — you never write an entry by hand.',
  ),
})
