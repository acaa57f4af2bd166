import { trk } from '#/i18n/tr'

/** The trade whose jobs keep a lock code, the customer's word about data and a repair warranty. */
export const REPAIR_TERMS_TRADE = 'retail'
/** The trade whose jobs keep a warranty on labour, in days and km. */
export const LABOUR_WARRANTY_TRADE = 'automobile'

export const REPAIR_WARRANTY_MAX_DAYS = 3650
export const LABOUR_WARRANTY_MAX_KM = 100_000
export const NEXT_AFTER_KM_MAX = 200_000
export const NEXT_AFTER_MONTHS_MAX = 60

interface RepairTerms {
  lockCode?: string | null | undefined
  dataWaiver?: boolean | null | undefined
  warrantyDays?: number | null | undefined
  warrantyKm?: number | null | undefined
}

const isWholeUpTo = (value: number | null | undefined, most: number): boolean =>
  value == null || (Number.isInteger(value) && value >= 0 && value <= most)

/** Why a shop of this trade cannot keep these terms on a job, in English; null where it can. */
export function repairTermsProblem(trade: string | null, terms: RepairTerms): string | null {
  const { lockCode, dataWaiver, warrantyDays, warrantyKm } = terms
  const hasTerms = Boolean(lockCode?.trim()) || dataWaiver === true
  if (trade !== REPAIR_TERMS_TRADE && trade !== LABOUR_WARRANTY_TRADE) {
    return hasTerms || warrantyDays || warrantyKm
      ? trk(
          'Only a mobile / electronics shop keeps the lock code, data waiver and repair warranty on a job card',
        )
      : null
  }
  if (trade === LABOUR_WARRANTY_TRADE && hasTerms) {
    return trk('Only a mobile / electronics shop keeps the lock code and data waiver on a job card')
  }
  if (trade === REPAIR_TERMS_TRADE && warrantyKm) {
    return trk('A warranty in km is for a garage job card')
  }
  if (!isWholeUpTo(warrantyDays, REPAIR_WARRANTY_MAX_DAYS)) {
    return trk('The repair warranty is a whole number of days, up to 3650')
  }
  return isWholeUpTo(warrantyKm, LABOUR_WARRANTY_MAX_KM)
    ? null
    : trk('The labour warranty in km is a whole number, up to 100000')
}

/** Why the next service cannot be so far away, in English; null where it can. */
export function nextServiceGapProblem(
  afterKm: number | null | undefined,
  afterMonths: number | null | undefined,
): string | null {
  if (!isWholeUpTo(afterKm, NEXT_AFTER_KM_MAX)) {
    return trk('Next service after: a whole number of km, up to 200000')
  }
  return isWholeUpTo(afterMonths, NEXT_AFTER_MONTHS_MAX)
    ? null
    : trk('Next service after: a whole number of months, up to 60')
}
