/*
 * Turns facts about tax limits into sentences: turnover against a limit, bills added up on one
 * vehicle, goods fetched by a buyer from another state, and the days the IRP still takes a bill.
 * Translation, money and dates come in as functions, and nothing is stored here. turnoverNeed is
 * the fuller form of turnoverLine and falls back to it, and both name the limit through limitName.
 * creditState stands apart: it sorts input GST into three states and gives no text.
 */
import { lapseLine } from '#/billing/registrationWords'
import { trk } from '#/i18n/tr'

/** Warnings in one sentence. None of them stops a bill. */

type Translate = (text: string) => string
/**
 * Takes numbers as well, because a percentage and a count of bills go in unformatted.
 */
type Fill = (text: string, ...values: (string | number)[]) => string

/**
 * A lakh is 100,000 rupees, and a rupee is 100 paise.
 */
const LAKH_PAISE = 10_000_000

/**
 * Rounds the limit to whole lakhs and picks a name by it: 200,000,000 paise gives 20. A missing
 * limit counts as 0 and so takes the last name of its code, Rs 40 lakh or Rs 1.5 crore. A code
 * that is neither of the two tested is named as the e-invoice limit. Each amount has a full text
 * of its own, since the whole text is the key for its translation.
 */
export function limitName(code: string, tr: Translate, limitPaise?: number | null): string {
  const lakh = Math.round((limitPaise ?? 0) / LAKH_PAISE)
  if (code === 'REGISTRATION') {
    if (lakh === 10) return tr(trk('GST registration limit (Rs 10 lakh)'))
    if (lakh === 20) return tr(trk('GST registration limit (Rs 20 lakh)'))
    return tr(trk('GST registration limit (Rs 40 lakh)'))
  }
  if (code === 'COMPOSITION') {
    if (lakh === 75) return tr(trk('composition limit (Rs 75 lakh)'))
    if (lakh === 50) return tr(trk('composition limit (Rs 50 lakh)'))
    return tr(trk('composition limit (Rs 1.5 crore)'))
  }
  return tr(trk('e-invoice limit (Rs 5 crore)'))
}

export interface TurnoverWarning {
  code: string
  /**
   * Goes into the sentence as it comes, without rounding.
   */
  percent: number
  limitPaise?: number | null
  /** The day on which the year's sales reached it. */
  passedOn?: string | null
}

/**
 * The name of the limit is translated first and then filled into the translated sentence. With 85
 * percent, REGISTRATION and 400,000,000 paise it says "85% of the GST registration limit (Rs 40
 * lakh)".
 */
export const turnoverLine = (warning: TurnoverWarning, tr: Translate, trf: Fill): string =>
  trf(
    trk(
      'Your turnover is {0}% of the {1}. This is a warning only; nothing stops your bills. Ask your CA.',
    ),
    warning.percent,
    limitName(warning.code, tr, warning.limitPaise),
  )

/** The same, and what has to be done once the limit is passed. */
export function turnoverNeed(
  warning: TurnoverWarning,
  tr: Translate,
  trf: Fill,
  day: (value: string) => string,
): string {
  const { code, passedOn, limitPaise } = warning
  // Only this code has a sentence of its own here for a limit that was reached. Without the day
  // there is nothing to fill in, so the general warning is used.
  if (passedOn && code === 'REGISTRATION') {
    return trf(
      trk(
        'Your turnover reached the {0} on {1}. You must register for GST within 30 days. Ask your CA.',
      ),
      limitName(code, tr, limitPaise),
      day(passedOn),
    )
  }
  // lapseLine may have nothing to say, and then the general warning steps in. The e-invoice limit
  // gets that warning even when passedOn is set.
  const lapse = code === 'COMPOSITION' ? lapseLine(passedOn, passedOn, trf, day) : null
  return lapse ?? turnoverLine(warning, tr, trf)
}

export interface VehicleSum {
  billCount: number
  vehicleNumber: string
  totalPaise: number
}

/**
 * Does not compare the sum with the limit, though the sentence says it is over. Call it only for
 * more than 5,000,000 paise, which is Rs 50,000.
 */
export const vehicleSumLine = (
  sum: VehicleSum,
  money: (paise: number) => string,
  trf: Fill,
): string =>
  trf(
    trk(
      '{0} bills on vehicle {1} come to {2}, over the Rs 50,000 e-way bill limit. This is a warning only; ask your CA.',
    ),
    sum.billCount,
    sum.vehicleNumber,
    money(sum.totalPaise),
  )

/**
 * Knows nothing of the sale; the caller decides whether the case applies.
 */
export const collectLine = (tr: Translate): string =>
  tr(
    trk(
      'A registered buyer from another state took these goods from your shop. Goods worth more than Rs 50,000 still need an e-way bill before they leave: you or the buyer must make it. The law does not say clearly who. This is a warning only; ask your CA.',
    ),
  )

export interface IrpWindow {
  applies: boolean
  state: string
  lastDay?: string | null
}

/**
 * Null means that there is nothing to warn about, so callers must be ready to show no line at all.
 */
export function irpLine(
  window: IrpWindow | null | undefined,
  tr: Translate,
  trf: Fill,
  day: (value: string) => string,
): string | null {
  if (!window?.applies) return null
  if (window.state === 'late') {
    return tr(
      trk('Too late for the IRP: it takes a bill only for 30 days from its date. Ask your CA.'),
    )
  }
  // A warning needs its last day, or the sentence would have a gap. States other than 'late' and
  // 'warn' stay silent.
  if (window.state !== 'warn' || !window.lastDay) return null
  return trf(
    trk('The IRP takes this bill only until {0} (30 days from its date). Report it in time.'),
    day(window.lastDay),
  )
}

export function creditState(facts: {
  inputGstPaise: number
  itcBlockedClause?: string | null
}): 'blocked' | 'eligible' | 'none' {
  // Tested before the clause, so a purchase without GST is 'none' even if a clause is noted on it:
  // 0 paise with a clause gives 'none', 18,000 with one gives 'blocked', 18,000 without one gives
  // 'eligible'.
  if (facts.inputGstPaise <= 0) return 'none'
  return facts.itcBlockedClause ? 'blocked' : 'eligible'
}
