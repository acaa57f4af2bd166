/*
 * Prints one contract's man-days for a month as a slip for the client to sign, with a row for each
 * post and a total below, in the language of the paper it is given.
 */
import type { PaperLanguage } from '#/i18n/languageOf'
import { sumOf } from '#/billing/sumOf'
import { monthAndYear } from '#/i18n/months'
import { paidDays } from '#/desks/manpower/rules/contract'
import type { Shop } from '../../frame/shop'
import { deskSlip } from '../papers/deskSlip'
import { monthOf } from './contracts'

/** What the client signs: who was there for how many days. */
export function attendanceSheet(
  shop: Shop,
  id: string,
  month: string,
  { tr, trf }: PaperLanguage,
): Response {
  // The man-days come in the order of the posts of this same contract, so they are matched by
  // position; sorting or filtering one without the other would put days against the wrong post.
  const { contract, mandays } = monthOf(shop, id, month)
  return deskSlip(shop, `${tr('Attendance sheet')} ${monthAndYear(month, tr)}`, [
    [tr('Client'), contract.clientName],
    [tr('Site'), contract.siteName],
    [tr('Working days in a month'), String(paidDays(contract))],
    ...contract.posts.map(
      ({ post, shift, heads }, at) =>
        [
          `${post}, ${shift}, ${trf('{0} heads', heads)}`,
          trf('{0} man-days', mandays[at] ?? 0),
        ] as const,
    ),
    [
      tr('All posts'),
      trf(
        '{0} man-days',
        sumOf(mandays, (days) => days),
      ),
    ],
    [tr('Signed for the client'), ' '],
  ])
}
