import { indiaDay } from '#/billing/indiaDay'
import { addDays, fyStartYear } from '#/billing/lawDays'
import type { CalendarEntry } from '#/tax/compliance/client'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { businessOf, type Registration, wasRegistered } from '../business/business'
import { turnoverOf } from '../figures/passedOn'
import { isPortalReturn, type ReturnForm, returnPeriod } from './dueDays'
import { dayOfFirstBill, isFiled } from './filings'
import { paymentsDue } from './paymentsDue'
import { filedPeriodOf, periodOfMonth } from './periods'
import { statementsDue } from './statementsDue'
import { gstFilings } from './toFile'

/** The returns that a registration asks for, each with how many months one may cover. */
function formsOf(registration: Registration): [ReturnForm, 1 | 3 | 12][] {
  if (registration === 'composition') {
    return [
      ['CMP08', 3],
      ['GSTR4', 12],
    ]
  }
  if (registration !== 'regular') return []
  return [
    ['GSTR1', 1],
    ['GSTR1', 3],
    ['GSTR3B', 1],
    ['GSTR3B', 3],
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
  turnoverOf(shop, year) <= SMALL_PAISE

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
  const { registrationType, formerSchemes = [], stateCode } = business
  const today = indiaDay(shop.db.now())
  const inSight = addDays(from, -DAYS_IN_SIGHT) ?? from
  const open = new Set(gstFilings(shop).flatMap(({ id, status }) => (status === 'FILED' ? [] : id)))
  const first = dayOfFirstBill(shop)
  /** Whether the shop can say here that it has filed such a return. */
  const isRecorded = (form: ReturnForm): boolean =>
    isPortalReturn(form) && registrationType === 'regular'
  const isDone = (form: ReturnForm, key: string, label: string): boolean =>
    isPortalReturn(form)
      ? isFiled(shop, form, key)
      : form === 'GSTR9' && Boolean(business.annualReturnFiled?.[label])

  const registrations = new Set([
    registrationType,
    ...formerSchemes.map((one) => one.registrationType),
  ])
  const returns = [...registrations]
    .flatMap((registration) =>
      formsOf(registration).flatMap(([form, months]) =>
        periodKeys(today, months)
          .map((key) => ({ form, key, ...returnPeriod(form, key, stateCode) }))
          .filter(
            ({ key, days }) =>
              wasRegistered(business, registration, days) &&
              (!isPortalReturn(form) || key === filedPeriodOf(business, days.from.slice(0, 7))),
          ),
      ),
    )
    .map((one) => ({ ...one, filed: isDone(one.form, one.key, one.label) }))
    .filter(({ form, key, days, dueDay, filed }) => {
      // A new shop owes nothing for the months before its first bill.
      if (dueDay < today && !filed && days.to < first) return false
      if (dueDay >= from) return dueDay <= to && days.from <= today
      if (filed) return false
      return isRecorded(form) ? open.has(`${form}-${key}`) : dueDay >= inSight
    })
    .map(({ form, key, days, label, dueDay, filed }) => {
      const optional = isOptional(shop, form, days)
      return {
        key: `${form}-${key}`,
        form,
        periodLabel: label,
        dueDate: dueDay,
        filed,
        optional,
        overdue: !filed && dueDay < today && (isRecorded(form) || (form === 'GSTR9' && !optional)),
      }
    })
  const others = [...paymentsDue(shop), ...statementsDue(shop)].filter(
    ({ dueDate }) => dueDate >= inSight && dueDate <= to,
  )
  return [...returns, ...others].toSorted((a, b) => a.dueDate.localeCompare(b.dueDate))
}
