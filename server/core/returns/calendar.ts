import { indiaDay } from '../../../src/billing/indiaDay'
import { addDays, fyStartYear } from '../../../src/billing/lawDays'
import type { CalendarEntry } from '../../../src/tax/compliance/client'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { type Business, businessOf } from '../business'
import { figuresOf } from '../figures/figures'
import { isPortalReturn, type ReturnForm, returnPeriod } from './dueDays'
import { isFiled } from './filings'
import { periodOfMonth } from './periods'

/** The returns of a shop by how it is registered, each with how many months one covers. */
function formsOf({ registrationType, gstFilingFrequency }: Business): [ReturnForm, 1 | 3 | 12][] {
  if (registrationType === 'composition') {
    return [
      ['CMP08', 3],
      ['GSTR4', 12],
    ]
  }
  if (registrationType !== 'regular') return []
  const months = gstFilingFrequency === 'QUARTERLY' ? 3 : 1
  return [
    ['GSTR1', months],
    ['GSTR3B', months],
    ['GSTR9', 12],
  ]
}

const MONTHS_BACK = 24
/** Nobody can say here that one of the others was filed: it stays in sight for a while, and is called no more than due. */
const DAYS_IN_SIGHT = 30
/** Up to this turnover the annual return may be left out. */
const SMALL_PAISE = 2_00_00_000_00

const isOptional = (shop: Shop, form: ReturnForm, year: Days): boolean =>
  form === 'GSTR9' &&
  (businessOf(shop).aatoCrore ?? 0) <= 2 &&
  figuresOf(shop, year).netSalesPaise <= SMALL_PAISE

/** The periods that ended lately, by the months in which they did. */
function periodKeys(today: string, months: 1 | 3 | 12): string[] {
  const [year, month] = [Number(today.slice(0, 4)), Number(today.slice(5, 7))]
  const keys = Array.from({ length: MONTHS_BACK + 4 }, (_, at) => {
    const start = new Date(Date.UTC(year, month - 1 + 3 - at, 1)).toISOString().slice(0, 7)
    return months === 12 ? `FY${fyStartYear(`${start}-01`)}` : periodOfMonth(start, months === 3)
  })
  return [...new Set(keys)].toReversed()
}

/** What falls due in these days, and before them whatever is still open. */
export function returnCalendar(shop: Shop, from: string, to: string): CalendarEntry[] {
  const business = businessOf(shop)
  const today = indiaDay(shop.db.now())
  const first = shop.row<{ day: string | null }>(
    `SELECT date(min(json_extract(data, '$.invoiceDate')), '+330 minutes') AS day FROM records
     WHERE business_id = :business AND kind = 'invoice'
       AND json_extract(data, '$.status') <> 'OLD'`,
  )?.day
  const inSight = addDays(from, -DAYS_IN_SIGHT) ?? from
  return formsOf(business)
    .flatMap(([form, months]) =>
      periodKeys(today, months).map((key) => {
        const { days, label, dueDay } = returnPeriod(form, key, business.stateCode)
        const filed = isPortalReturn(form) && isFiled(shop, form, key)
        return { form, key, days, label, dueDay, filed }
      }),
    )
    .filter(({ form, days, dueDay, filed }) =>
      dueDay >= from
        ? dueDay <= to && days.from <= today
        : // A shop owes no return for the time before its first bill.
          !filed && days.to >= (first ?? today) && (isPortalReturn(form) || dueDay >= inSight),
    )
    .toSorted((a, b) => (a.dueDay < b.dueDay ? -1 : a.dueDay > b.dueDay ? 1 : 0))
    .map(({ form, key, days, label, dueDay, filed }) => ({
      ...{ key: `${form}-${key}`, form, periodLabel: label, dueDate: dueDay, filed },
      overdue: isPortalReturn(form) && !filed && dueDay < today,
      optional: isOptional(shop, form, days),
    }))
}
