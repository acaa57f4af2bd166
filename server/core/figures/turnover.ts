import {
  compositionLapsed,
  compositionLimitPaise,
  EINVOICE_LIMIT_PAISE,
  registrationLimitPaise,
  WARN_FROM_PERCENT,
} from '#/billing/turnoverLimits'
import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import { yearUpTo } from '../books/years'
import { type Business, businessOf } from '../business/business'
import { usualCompositionBps } from './composition'
import { netSalesOf } from './figures'
import { turnoverByDay, turnoverOf } from './passedOn'

/** Services alone pay composition tax at this rate; a kitchen at 5 %, every other shop below. */
const SERVICES_BPS = 600
const KITCHEN_BPS = 500

interface Limit {
  code: keyof typeof WARN_FROM_PERCENT
  limitPaise: number
}

function limitOf(business: Business): Limit {
  const { registrationType, stateCode } = business
  const rate = usualCompositionBps(business)
  switch (registrationType) {
    case 'unregistered':
      return {
        code: 'REGISTRATION',
        limitPaise: registrationLimitPaise(stateCode, rate < KITCHEN_BPS),
      }
    case 'composition':
      return {
        code: 'COMPOSITION',
        limitPaise: compositionLimitPaise(stateCode, rate === SERVICES_BPS),
      }
    default:
      return { code: 'EINVOICE', limitPaise: EINVOICE_LIMIT_PAISE }
  }
}

/** The first day on which the sales since the year's beginning came to so much. */
function dayOf(days: ReadonlyMap<string, number>, isReached: (turnoverPaise: number) => boolean) {
  let turnoverPaise = 0
  for (const [day, paise] of [...days].toSorted(([a], [b]) => (a < b ? -1 : 1))) {
    turnoverPaise += paise
    if (isReached(turnoverPaise)) return day
  }
  return null
}

interface Warning extends Limit {
  percent: number
  /** The day from which the shop is warned. */
  warnedOn: string
  passedOn: string | null
}

/** The limit of turnover that comes next for the shop, once this year's is near it. */
export function turnoverWarnings(
  shop: Shop,
  today: string,
  business: Business = businessOf(shop),
): Warning[] {
  const { code, limitPaise } = limitOf(business)
  const percentOf = (paise: number): number => Math.floor((paise / limitPaise) * 100)
  const isNear = (paise: number): boolean => percentOf(paise) >= WARN_FROM_PERCENT[code]
  const year = yearUpTo(today)
  // Most shops are far from it, and Home need not read what they have passed on.
  if (!isNear(netSalesOf(shop, year))) return []
  const turnoverPaise = turnoverOf(shop, year)
  if (!isNear(turnoverPaise)) return []
  const days = turnoverByDay(shop, year)
  // A shop with exactly as much has to register before its next sale.
  const isPassed = (paise: number): boolean =>
    code === 'REGISTRATION' ? paise >= limitPaise : compositionLapsed(paise, limitPaise)
  return [
    {
      code,
      limitPaise,
      percent: percentOf(turnoverPaise),
      warnedOn: dayOf(days, isNear) ?? today,
      // What came back since may have brought it below again.
      passedOn: isPassed(turnoverPaise) ? dayOf(days, isPassed) : null,
    },
  ]
}

/** Keeps the day on which the law ended the composition scheme for a shop; a bill that was typed wrong ends nothing. */
export function noteLapse(shop: Shop): void {
  const business = businessOf(shop)
  if (business.registrationType !== 'composition') return
  const [warning] = turnoverWarnings(shop, indiaDay(shop.db.now()), business)
  const compositionLapsedOn = warning?.passedOn ?? null
  if (compositionLapsedOn === (business.compositionLapsedOn ?? null)) return
  shop.records<Business>('business').change(shop.id, { compositionLapsedOn })
}
