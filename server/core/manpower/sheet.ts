import { monthLabel } from '#/billing/upcomingRate'
import type { Shop } from '../../frame/shop'
import { deskSlip } from '../papers/deskSlip'
import { monthOf } from './contracts'

/** What the client signs: who was there for how many days. */
export function attendanceSheet(shop: Shop, id: string, month: string): Response {
  const { contract, mandays } = monthOf(shop, id, month)
  return deskSlip(shop, `Attendance ${monthLabel(month)}`, [
    ['Client', contract.clientName],
    ['Site', contract.siteName],
    ['Working days in a month', String(contract.workingDays)],
    ...contract.posts.map(
      ({ post, shift, heads }, at) =>
        [`${post}, ${shift}, ${heads} heads`, `${mandays[at] ?? 0} man-days`] as const,
    ),
    ['All posts', `${mandays.reduce((sum, days) => sum + days, 0)} man-days`],
    ['Signed for the client', ' '],
  ])
}
