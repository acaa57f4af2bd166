/*
 * Shows and changes how a shop numbers its documents, with one record for each document type,
 * series and fiscal year. Reading builds a card for the usual series of each numbered kind in the
 * current year, and beside the cards a list of the series in use. A change runs through
 * `changeSeries`, which checks the year, renames if asked, and tries the merged record on a sample
 * number before storing it. Both ways take the present state from `seriesOf` and `highestNumber`,
 * so what is shown and what is judged agree.
 */
import { z } from 'zod'
import { isCounting, renderNumber } from '#/settings/business/rules/seriesFormat'
import {
  fiscalYearOf,
  formatOf,
  highestNumber,
  isLegalNumber,
  isNumberedKind,
  isOfDevice,
  LONGEST_NUMBER,
  NUMBERED,
  type NumberedKind,
  NUMBER_TABLES,
  type NumberSeries,
  seriesOf,
  USUAL_FORMAT,
} from '../../core/documents/numbers'
import { hasFiledNumbersOf } from '../../core/returns/filings'
import { area } from '../../frame/area'
import { text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import { may, only } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

/**
 * A field left out keeps its present value, because the sent ones are laid over the present
 * record. `nextNumber` starts at 1, so testing it for truth later on misses no number that was
 * sent.
 */
const seriesChange = z.object({
  documentType: z.string().refine(isNumberedKind),
  fiscalYear: z.string().regex(/^\d{4}-\d{2}$/),
  series: z
    .string()
    .trim()
    .regex(/^[A-Z0-9-]{1,10}$/i, 'A prefix has up to 10 letters, digits and hyphens.')
    .optional(),
  /** What the series was called until now. */
  renamed: text(10).optional(),
  numberFormat: text(60).optional(),
  nextNumber: z.int().min(1).max(9_999_999).optional(),
})

type SeriesChange = z.output<typeof seriesChange>

interface Name {
  documentType: NumberedKind
  series: string
  fiscalYear: string
}

/** The documents whose numbers a sales return lists. */
const REPORTED: ReadonlySet<NumberedKind> = new Set(['invoice', 'credit-note', 'sales-debit-note'])

const keptSeries = (shop: Shop) => shop.records<NumberSeries>('numberSeries')

/**
 * '2026-27' gives 2027-04-01, the first day of the next fiscal year, and so '2027-28'.
 */
const nextYearOf = (fiscalYear: string): string =>
  fiscalYearOf(`${Number(fiscalYear.slice(0, 4)) + 1}-04-01`)

/**
 * Prints the number that would come next without giving it: 'TX-{N:4}' at 208 makes TX-0208.
 */
const nextNumberOf = ({ numberFormat, fiscalYear, nextNumber, series }: NumberSeries): string =>
  renderNumber(numberFormat, fiscalYear, nextNumber, series)

/**
 * Once the tax office has a list of a year's numbers, they run on as they began. A format that can give no
 * further number may always be changed: the till would stand still.
 */
function isLocked(shop: Shop, present: NumberSeries): boolean {
  const { documentType, series, fiscalYear } = present
  // All four have to hold. A year without a given number stays open, which lets next year be set
  // up while this one is locked.
  return (
    REPORTED.has(documentType) &&
    highestNumber(shop, documentType, series, fiscalYear) > 0 &&
    isLegalNumber(nextNumberOf(present), documentType) &&
    hasFiledNumbersOf(shop, fiscalYear)
  )
}

function numberingCard(shop: Shop, documentType: NumberedKind, fiscalYear: string) {
  const series = NUMBERED[documentType]
  // There is a present state even when nobody has saved one, so a card can be drawn for a shop
  // that never touched its numbering.
  const present = seriesOf(shop, documentType, series, fiscalYear)
  const locked = isLocked(shop, present)
  return {
    ...present,
    highWaterMark: highestNumber(shop, documentType, series, fiscalYear),
    locked,
    next: nextNumberOf(present),
    ...(locked && { nextYear: seriesOf(shop, documentType, series, nextYearOf(fiscalYear)) }),
    defaultFormat: formatOf(documentType),
    ...(REPORTED.has(documentType) && { rule: 'CGST Rule 46(b)' }),
  }
}

/** Those that have given a number, and those that are set up to; a device's own line is nobody's choice. */
function allSeries(shop: Shop) {
  const given = shop.rows<Name>(
    `SELECT DISTINCT document_type AS documentType, series, fiscal_year AS fiscalYear
     FROM document_numbers WHERE business_id = :business`,
  )
  // The key joins all three fields, so a series that is both set up and in use appears once for
  // each document type and year.
  const named = new Map(
    [...given, ...keptSeries(shop).list()].map(({ documentType, series, fiscalYear }) => [
      `${documentType} ${series} ${fiscalYear}`,
      { documentType, series, fiscalYear },
    ]),
  )
  return [...named.values()]
    .filter(({ series }) => !isOfDevice(series, ''))
    .map(({ documentType, series, fiscalYear }) => ({
      ...seriesOf(shop, documentType, series, fiscalYear),
      highWaterMark: highestNumber(shop, documentType, series, fiscalYear),
    }))
}

/**
 * Gives the kept records of a series a new name. This is possible only while no number bears the
 * old one, as given numbers are stored under the name of their series.
 */
function rename(shop: Shop, documentType: NumberedKind, from: string, to: string): void {
  // No fiscal year is asked for: one number from any year is enough to hold the name.
  const hasGiven = shop.row(
    `SELECT 1 FROM document_numbers
     WHERE business_id = :business AND document_type = :documentType AND series = :from LIMIT 1`,
    { documentType, from },
  )
  if (hasGiven) {
    refuse(409, 'SERIES_IN_USE', `${from} has given numbers already, so it keeps its name.`)
  }
  // The usual series of a type counts as existing even when no record is kept for it.
  if (keptSeries(shop).first({ documentType, series: to }) || to === NUMBERED[documentType]) {
    refuse(409, 'SERIES_EXISTS', `There is a series ${to} already.`)
  }
  // A series can have a record for each year that was set up, and all of them have to move
  // together.
  for (const { id } of keptSeries(shop).list({ where: { documentType, series: from } })) {
    keptSeries(shop).change(id, { series: to })
  }
}

function changeSeries(shop: Shop, { documentType, fiscalYear, renamed, ...sent }: SeriesChange) {
  // Without a series the change is for the usual one of the type. What remains in `changes` is at
  // most the format and the next number.
  const { series = NUMBERED[documentType], ...changes } = sent
  const thisYear = fiscalYearOf(shop.db.now())
  // Years are compared as text, which works because the four digits in front put '2025-26' before
  // '2026-27'.
  if (fiscalYear < thisYear) {
    refuse(409, 'YEAR_OVER', `${fiscalYear} is over: its numbers stay as they were printed.`)
  }
  if (fiscalYear > nextYearOf(thisYear)) {
    refuse(422, 'YEAR_FAR', 'Numbers can be set for this year and the next one.')
  }
  // Has to come before the present state is read, so that it is found under the new name: B set to
  // 50 and renamed to C goes on as C at 50.
  if (renamed && renamed !== series) rename(shop, documentType, renamed, series)

  const present = seriesOf(shop, documentType, series, fiscalYear)
  const highest = highestNumber(shop, documentType, series, fiscalYear)
  // With 209 as the highest number given, 209 is refused and 210 is taken.
  if (changes.nextNumber && changes.nextNumber <= highest) {
    refuse(409, 'NUMBER_USED', `Number ${highest} is given already: go on with a higher one.`)
  }
  // The lock is judged by the record as it stands, not by what was sent.
  if (isLocked(shop, present)) {
    refuse(
      409,
      'NUMBERS_REPORTED',
      'A GST return with the numbers of this year is filed. A change can begin on 1 April.',
    )
  }
  const next = { ...present, ...changes }
  // The sample comes from the merged record, so a new format is tried with the next number that
  // will really be used.
  const sample = nextNumberOf(next)
  // A format can reach into a device's series even when the series itself does not:
  // 'INVM1/{YY}/{N:4}' sent for INV is refused, and the message takes INVM1 from the part before
  // the first slash.
  if (isOfDevice(series, sample)) {
    const code = isOfDevice(series, '') ? series : sample.split('/')[0]
    refuse(422, 'SERIES_RESERVED', `The series ${code} belongs to a device. Choose another one.`)
  }
  // One legal sample is not enough: 'TX-{FY}' has no counter and would print the same number on
  // each bill.
  if (!isLegalNumber(sample, documentType) || !isCounting(next.numberFormat)) {
    refuse(422, 'BAD_FORMAT', `${sample} is not a number that GST allows on a bill.`)
  }
  const kept = keptSeries(shop).first({ documentType, series, fiscalYear })
  return kept ? keptSeries(shop).change(kept.id, next) : keptSeries(shop).add(next)
}

export const answers = area({
  tables: NUMBER_TABLES,

  answers: {
    'GET /numbering-series': may(['settings.read', 'billing.read'], ({ shop }) => {
      // The cards are for the year of the shop's own clock. Other years appear only in the list of
      // series.
      const fiscalYear = fiscalYearOf(shop.db.now())
      return {
        documents: Object.keys(NUMBERED)
          .filter(isNumberedKind)
          .map((type) => numberingCard(shop, type, fiscalYear)),
        series: allSeries(shop),
        maxFormatLength: LONGEST_NUMBER,
        formatPresets: [
          { format: USUAL_FORMAT, label: 'INV/26-27/0001' },
          { format: '{SERIES}-{N}', label: 'INV-1' },
        ],
      }
    }),
    'PUT /numbering-series': only(['owner', 'admin'], ({ shop, body }) =>
      changeSeries(shop, body(seriesChange)),
    ),
  },

  deeds: {
    'changed the numbers of documents': ['PUT /numbering-series'],
  },
})
