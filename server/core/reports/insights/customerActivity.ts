/*
 * Sorts customers into active, gone quiet and never bought by the age of their last bill, with
 * what they have bought in all. Bills in the books are joined with what boughtBefore knows, for
 * both the last day and the amount.
 */
import type { CustomerActivity, CustomerStatus } from '#/books/reports/client'
import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import type { Shop } from '#server/frame/shop'
import { valuesOf, WITH_BILLS } from '../../books/heads'
import { ALL_DAYS } from '../../books/voucher'
import { figuresBy, SALES } from '../../figures/figures'
import { contacts } from '../../parties/parties'
import { boughtBefore } from '../trade/billFacts'

/**
 * The query goes over all days, not a period. A contact without a bill is missing from the map.
 */
const lastBills = (shop: Shop): Map<string, string> =>
  new Map(
    shop
      .rows<{ contactId: string; day: string }>(
        `${WITH_BILLS} SELECT contactId, max(day) AS day FROM bill GROUP BY contactId`,
        valuesOf(ALL_DAYS),
      )
      .map(({ contactId, day }) => [contactId, day]),
  )

/** Who still buys, and who has gone quiet: whoever bought most comes first. */
export function customerActivity(shop: Shop, days: number): CustomerActivity {
  const today = indiaDay(shop.db.now())
  const [last, figures] = [lastBills(shop), figuresBy(shop, ALL_DAYS, 'contact', SALES)]
  const before = boughtBefore(shop)
  // The limit itself still counts as active: with days at 30, a bill 30 days ago is active and one
  // 31 days ago is inactive.
  const statusOf = (daysSince: number | null): CustomerStatus =>
    daysSince === null ? 'never' : daysSince > days ? 'inactive' : 'active'
  const rows = contacts(shop)
    .list()
    .filter(({ type, isActive }) => type !== 'VENDOR' && isActive)
    .map(({ id, displayName, phone }) => {
      // A bill in the books wins; the earlier record is asked only when there is none.
      const lastBillOn = last.get(id) ?? before.get(id)?.lastOn ?? null
      const daysSince = lastBillOn === null ? null : daysBetween(lastBillOn, today)
      return {
        id,
        name: displayName,
        phone: phone ?? null,
        lastBillOn,
        daysSince,
        status: statusOf(daysSince),
        lifetimePaise: (figures.get(id)?.salesPaise ?? 0) + (before.get(id)?.paise ?? 0),
      }
    })
    .toSorted((a, b) => b.lifetimePaise - a.lifetimePaise)
  // Counted over the finished rows, so the three counts add up to the number of rows.
  const counted = (status: CustomerStatus) => rows.filter((row) => row.status === status).length
  return {
    days,
    inactiveCount: counted('inactive'),
    activeCount: counted('active'),
    neverCount: counted('never'),
    rows,
  }
}
