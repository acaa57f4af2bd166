import { dayPlus } from '#/billing/lawDays'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { firstOpenDay, isYearClosed } from '../books/closedYears'
import { sideOf } from '../books/journals'
import { type Amount, amounts, LAST_DAY, type Source } from '../books/voucher'
import { type Business, businessOf, hasNoGst } from '../business/business'
import { isLostBefore, leftBefore } from './creditLeft'
import { namesOfTaxes } from './creditUsed'
import { sumOf } from './monthTax'
import { monthAfter } from './periods'

/** Credit that the law took, by the last day on which the shop could use it. */
interface Lost {
  day: string
  amounts: Amount[]
}

const losses = (shop: Shop): Records<Lost> => shop.whole.records<Lost>('gstCreditLost')

/** The last days before the shop went over to the composition scheme, or gave GST up, and did not come back at once. */
function lastDays(business: Business): string[] {
  const { registrationType, formerSchemes = [] } = business
  const all = [...formerSchemes, { registrationType, until: LAST_DAY }]
  // What was changed and changed back on one day never was.
  const schemes = all.filter(({ until }, at) => at === 0 || until > all[at - 1]!.until)
  return schemes.flatMap(({ registrationType: as, until }, at) => {
    const next = schemes[at + 1]
    if (!next || hasNoGst(as) || !hasNoGst(next.registrationType)) return []
    const isLost =
      next.until === LAST_DAY ||
      isLostBefore(business, monthAfter(next.until.slice(0, 7)), until.slice(0, 7))
    return isLost ? until : []
  })
}

/**
 * Whoever goes over to the composition scheme can use no credit any more: what the last return has left of it is a
 * cost of that day.
 */
export function loseCredit(shop: Shop): void {
  const days = lastDays(businessOf(shop))
  const isFree = (day: string): boolean => !isYearClosed(shop, day)
  for (const { id, day } of losses(shop).list()) {
    if (!days.includes(id) && isFree(day)) losses(shop).remove(id)
  }
  for (const last of days) {
    const before = losses(shop).find(last)
    if (before && !isFree(before.day)) continue
    const { credit } = leftBefore(shop.whole, `${monthAfter(last.slice(0, 7))}-01`)
    const lost: Lost = {
      day: firstOpenDay(shop, dayPlus(last, 1)),
      amounts: amounts(
        { account: 'expenses', paise: sumOf(credit) },
        ...namesOfTaxes(shop).map(([head, tax]) => ({
          account: 'inputGst' as const,
          tax,
          paise: 0 - credit[head],
        })),
      ),
    }
    losses(shop).put(last, lost, lost)
  }
}

/** For shops that changed before the books knew of it. */
export function loseOlderCredit(shop: Shop): void {
  if (lastDays(businessOf(shop)).some((last) => !losses(shop).find(last))) loseCredit(shop)
}

export const creditLostSource: Source = {
  type: 'credit-used',
  vouchers: (shop) =>
    losses(shop)
      .list()
      .filter((lost) => lost.amounts.length > 0)
      .map(({ id, day, amounts: lost }) => ({
        type: 'credit-used',
        id: `lost-${id}`,
        number: null,
        day,
        contactId: null,
        partyName: null,
        narration: 'GST credit that could not be used any more',
        amountPaise: sideOf(lost),
        postings: lost.map((amount) => ({ ...amount, day, contactId: null })),
      })),
}
