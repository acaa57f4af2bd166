import { percentToBps } from '#/billing/typedFields'
import { formatPaise } from '#/billing/units'
import { trf, trk } from '#/i18n/tr'
import type { RuleCode } from '#/billing/ruleOverrides'

/** What a payment is sent with about the tax that was kept back from it. */
export interface TdsBody {
  tdsPaise?: number
  tdsSection?: string
  tdsRateBps?: number
  tdsBasePaise?: number
  tdsOverrideCode?: string
  tdsOverrideReason?: string
  tdsDeclaration?: '194C6'
  tdsDeclarationPan?: string
}

/** Off; not settled yet, so that nothing may be saved; or settled, with what is paid after it. */
export type TdsValue = 'off' | 'waiting' | (TdsBody & { tdsPaise: number; netPaise: number })

export function tdsBody(value: TdsValue): TdsBody {
  if (typeof value === 'string') return {}
  const { netPaise: _, ...body } = value
  return body
}

/** A bill that a payment settles. */
export interface LinkedBill {
  taxablePaise: number
  totalPaise: number
}

export const purchaseBillLinked = (bill: {
  totalPaise: number
  inputGstPaise?: number | null
}): LinkedBill => ({
  taxablePaise: bill.totalPaise - (bill.inputGstPaise ?? 0),
  totalPaise: bill.totalPaise,
})

/** A tax that the buyer pays himself stands beside the total. */
export const invoiceLinked = (invoice: {
  totalPaise: number
  taxPaise: number
  cessPaise: number
  reverseCharge: boolean
}): LinkedBill => ({
  taxablePaise:
    invoice.totalPaise - (invoice.reverseCharge ? 0 : invoice.taxPaise + invoice.cessPaise),
  totalPaise: invoice.totalPaise,
})

export type BaseAdvice =
  | { kind: 'whole' }
  | { kind: 'ask' }
  | { kind: 'bill'; billTaxablePaise: number; billTotalPaise: number }

/** What the tax is cut on by the bills that are paid: without their GST, where they show it. */
export function tdsBaseAdvice(of: {
  bills: readonly LinkedBill[]
  shopNoGst: boolean
}): BaseAdvice {
  if (of.shopNoGst) return { kind: 'whole' }
  const bills = of.bills.filter(({ totalPaise }) => totalPaise > 0)
  if (bills.length === 0) return { kind: 'ask' }
  let billTaxablePaise = 0
  let billTotalPaise = 0
  for (const { taxablePaise, totalPaise } of bills) {
    billTaxablePaise += Math.min(Math.max(taxablePaise, 0), totalPaise)
    billTotalPaise += totalPaise
  }
  return billTaxablePaise < billTotalPaise
    ? { kind: 'bill', billTaxablePaise, billTotalPaise }
    : { kind: 'whole' }
}

export function tdsPickBreaks(
  { kind }: BaseAdvice,
  pick: 'whole' | 'without_gst',
): RuleCode | null {
  if (kind === 'bill' && pick === 'whole') return 'TDS_BASE_WITH_GST'
  return kind === 'whole' && pick === 'without_gst' ? 'TDS_BASE_WHOLE' : null
}

/** A rate as people type one: "0,75", ".5" and "2." will do. */
export const typedRate = (text: string): number | null =>
  percentToBps(text.trim().replace(',', '.').replace(/^\./, '0.').replace(/\.$/, ''))

const WARNINGS: Readonly<Record<string, string>> = {
  SMALL_194C: trk(
    'Under 194C, TDS starts when one payment is above ₹30,000 or the year adds up to above ₹1 lakh. Check before you cut TDS on a smaller payment.',
  ),
  NOT_WHOLE_RUPEE: trk('TDS is rounded to the nearest rupee. Check the amount you typed.'),
  MORE_THAN_BASE: trk('The TDS is more than the amount it is worked on. Check it.'),
  RATE_UNUSUAL: trk('The usual rate for {0} is {1}. Check the rate with your CA.'),
}

/** Nothing for a warning that this version does not know. */
export function tdsWarningText(warning: {
  code: string
  section?: string
  usual?: string
}): string | null {
  const text = WARNINGS[warning.code]
  return text ? trf(text, warning.section ?? '', warning.usual ?? '') : null
}

/** The GST that a whole amount may hold, in basis points as a choice names them. */
const GST_IN_AMOUNT = ['1800', '500', '4000', '300'] as const

export type BaseChoice = '' | 'bill' | 'known' | 'none' | (typeof GST_IN_AMOUNT)[number]

interface BaseAsked {
  advice: BaseAdvice
  /** The caller knows the amount before GST; null while it has none apart. */
  known: { basePaise: number } | null | undefined
}

/** What can be chosen as the amount that the tax is cut on. */
export function baseOptions({ advice, known }: BaseAsked, chosen: BaseChoice) {
  const rates = known || advice.kind === 'bill' ? [] : GST_IN_AMOUNT
  const options: (readonly [BaseChoice, string])[] = []
  if (chosen === '') options.push(['', trf('Choose: does the bill show GST separately?')])
  if (advice.kind === 'bill') {
    options.push(['bill', trf('Amount without GST (as the bills show it)')])
  }
  if (known) {
    options.push(['known', trf('Amount without GST ({0})', formatPaise(known.basePaise))])
  }
  for (const rate of rates) {
    options.push([rate, trf('Amount without {0}% GST', Number(rate) / 100)])
  }
  options.push(['none', trf('Whole amount (GST not shown separately)')])
  return options.map(([value, label]) => ({ value, label }))
}

export function baseSentence({ advice, known }: BaseAsked, chosen: BaseChoice): string {
  if (chosen === '') {
    return trk(
      'No bill is picked, so choose: when GST is shown separately on the bill, TDS is cut on the amount without GST; if not, on the whole amount.',
    )
  }
  if (known === undefined && advice.kind === 'bill') {
    return trk('The bills show GST separately, so TDS is cut on the amount without GST.')
  }
  if (known === undefined && advice.kind === 'whole') {
    return trk('The bills show no GST, so TDS is cut on the whole amount.')
  }
  return trk('When GST is shown separately on the bill, TDS is cut on the amount without GST.')
}
