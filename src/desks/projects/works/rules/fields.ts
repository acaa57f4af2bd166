/*
 * Describes the boxes of the works forms as tables, from a field's name to its rules. Rules nest:
 * the inner one reads the text, and outer ones such as needed or aboveZero narrow what it may
 * hold. What takes two boxes to judge is left to securityProblem and wastageProblem, which return
 * a sentence or null. The tables are built once, when the module loads, so their labels are only
 * marked with trk, while the two functions translate on the spot.
 */
import {
  aboveZero,
  asking,
  atMost,
  choice,
  day,
  lines,
  money,
  needed,
  percent,
  quantity,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import type { Fault, Values } from '#/desks/kit/rules/form'
import { own } from '#/desks/rentals/rules/fields'
import { tr, trk } from '#/i18n/tr'
import type { RateBookBody } from '../../types/works'
import { rateRowsOf } from './rateRows'

/**
 * A tender can be written down before its value or last date is known, so those two may stay
 * empty; a value that is typed has to be above zero.
 */
export const TENDER = {
  tenderNo: needed(words(trk('Tender number'), 60)),
  authority: needed(words(trk('Department'), 120)),
  workName: needed(words(trk('Name of the work'), 200)),
  estimatedValuePaise: aboveZero(money(trk('Estimated value (₹)'))),
  lastDateOn: day(trk('Last date to submit')),
}

const ROWS = trk(
  'One row per line: code, description, unit, rate in rupees (separated by a tab or a comma)',
)

/**
 * Rows go back into the box with tabs between the columns, so a description with commas still
 * splits into four. A rate of 24550 paise returns as 245.5.
 */
const rates = {
  ...own<RateBookBody['items'], string>(
    ROWS,
    '',
    '',
    (text) => (text.trim() === '' ? null : rateRowsOf(text).rows),
    // What the server refused opens again as it was pasted.
    (rows) =>
      rows
        .map(({ code, description, unit, ratePaise }) =>
          [code, description, unit, String(ratePaise / 100)].join('\t'),
        )
        .join('\n'),
  ),
  // Set after the spread to take the place of any faultIn from own. It parses through rateRowsOf,
  // which remembers the last text, so reading and checking the same text costs one parse.
  faultIn(text: string): Fault | null {
    const problem = rateRowsOf(text).problem
    return problem === null ? null : { label: trk('Load a rate book'), ask: problem }
  },
}

export const RATE_BOOK = {
  name: needed(words(trk('Name of the book, for example DSR 2023'), 120)),
  kind: choice<RateBookBody['kind']>(
    '',
    [
      ['DSR', 'DSR'],
      ['SOR', 'SOR'],
      ['OTHER', trk('Other')],
    ],
    'DSR',
  ),
  authority: words(trk('Department'), 120),
  items: needed(rates),
}

export const SECURITY_KINDS = [
  ['EMD', trk('Earnest money (EMD)')],
  ['SECURITY_DEPOSIT', trk('Security deposit')],
  ['PERFORMANCE_GUARANTEE', trk('Performance bank guarantee')],
] as const

export const SECURITY_MODES = [
  ['DD', trk('Demand draft')],
  ['BG', trk('Bank guarantee')],
  ['FDR', trk('Fixed deposit receipt')],
  ['CASH', trk('Cash')],
  ['ONLINE', trk('Online')],
  ['OTHER', trk('Other')],
] as const

/**
 * validTill is optional here because only some modes need it; securityProblem decides that from
 * the mode.
 */
export const SECURITY = {
  kind: choice('', SECURITY_KINDS, 'EMD'),
  mode: choice('', SECURITY_MODES, 'BG'),
  amountPaise: needed(aboveZero(money(trk('Amount (₹)')))),
  instrumentNo: words(trk('Number of the instrument'), 60),
  bank: words(trk('Bank'), 80),
  issuedOn: needed(day(trk('Given on'))),
  validTill: day(trk('deposit|Last day')),
}

/** A guarantee ends by itself: whoever forgets the day has none. */
const hasLastDay = (mode: string): boolean => mode === 'BG' || mode === 'FDR'

export function securityProblem(values: Values<typeof SECURITY>): string | null {
  const { mode, issuedOn, validTill } = values
  if (hasLastDay(mode) && !validTill) {
    return tr(
      'A bank guarantee or a fixed deposit has a last day: type it so the reminder can work.',
    )
  }
  // The days are compared as text, which follows the calendar for year-month-day. Ending on the
  // day it was given is allowed.
  return validTill && issuedOn && validTill < issuedOn
    ? tr('The last day is before the day it was given')
    : null
}

const qty = (label: string) => ({
  ...quantity(label),
  // Gives null for an empty box and undefined for text that is no quantity. The text itself is
  // kept, not a number: "12.5" passes, while ".5" and "1.2345" do not.
  read: (raw: string) => {
    const text = raw.trim()
    if (text === '') return null
    return /^\d{1,8}(\.\d{1,3})?$/.test(text) ? text : undefined
  },
})

export const WASTAGE = {
  day: needed(day(trk('Day'))),
  material: needed(words(trk('Material'), 120)),
  unit: needed(words(trk('Unit'), 10)),
  issuedQty: needed(qty(trk('Quantity issued'))),
  wastedQty: needed(qty(trk('Quantity wasted'))),
  allowedBps: percent(trk('Allowed wastage (%)')),
  ratePaise: aboveZero(money(trk('Cost of one unit (₹, optional)'))),
  note: words(trk('Note'), 300),
}

export function wastageProblem({ issuedQty, wastedQty }: Values<typeof WASTAGE>): string | null {
  // Empty boxes are already caught by needed, so there is nothing to compare yet.
  if (issuedQty === null || wastedQty === null) return null
  // Both quantities are text and must become numbers first: as text, "9" would be more than "10".
  // Wasting all that was issued is allowed.
  if (Number(issuedQty) === 0) return tr('Write how much was issued.')
  return Number(wastedQty) > Number(issuedQty) ? tr('More was wasted than was issued.') : null
}

/**
 * The limit is in basis points: 2% is 200 and passes, 2.5% is 250 and does not.
 */
const share = (label: string) =>
  atMost(200, asking(trk('A client keeps 2% at most'), percent(label)))

export const DEDUCTIONS = {
  labourCessBps: share(trk('Labour welfare cess (%)')),
  gstTdsBps: share(trk('GST-TDS kept by the client (%)')),
}

export const HANDOVER = {
  completedOn: needed(day(trk('work|Handed over on'))),
  defectLiabilityMonths: needed(
    atMost(
      120,
      asking(trk('Type the months, up to 120.'), whole(trk('Defect liability (months)'))),
    ),
  ),
  note: lines(trk('Remarks on the certificate'), 300),
}
