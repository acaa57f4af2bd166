import {
  buildFormat,
  fitsUpTo,
  type FormatParts,
  isCounting,
  LEGAL_NUMBER,
  parseFormat,
  renderNumber,
  type SeriesFormat,
  tidyFormat,
} from './seriesFormat'

interface YearNumbers {
  fiscalYear: string
  numberFormat: SeriesFormat
  nextNumber: number
}

/** A kind of document with the series that its numbers come from. */
export interface NumberingCard extends YearNumbers {
  documentType: string
  series: string
  /** The highest number given in the year; 0 without any. */
  highWaterMark: number
  /** This year's numbers run on as they are: what is set begins with the next one. */
  locked?: boolean
  nextYear?: YearNumbers
  /** The next number as it will be printed. */
  next?: string
  defaultFormat?: SeriesFormat
  /** The law that limits the numbers. */
  rule?: string
}

/** Any series of the shop, of any year. */
export interface SeriesRow extends Omit<YearNumbers, 'numberFormat'> {
  documentType: string
  series: string
  numberFormat?: SeriesFormat | null
  highWaterMark: number
}

export interface FormatPreset {
  format: SeriesFormat
  label: string
}

export interface NumberingOverview {
  documents: readonly NumberingCard[]
  series: readonly SeriesRow[]
  maxFormatLength?: number
  formatPresets?: readonly FormatPreset[]
}

/** What is left out stays as it is. */
export interface SeriesChange {
  documentType: string
  fiscalYear: string
  series?: string
  /** What the series was called, where its name is changed. */
  renamed?: string
  numberFormat?: SeriesFormat
  nextNumber?: number
}

/** What stands in the boxes of a kind's numbers. */
export interface NumberDraft {
  parts: FormatParts
  ownFormat: string
  isOwn: boolean
  nextNumber: string
}

/** The year that is changed: this one, or the next where this one's numbers run on. */
export const baseOf = (card: NumberingCard): YearNumbers => (card.locked && card.nextYear) || card

export function draftOf(card: NumberingCard): NumberDraft {
  const { numberFormat, nextNumber } = baseOf(card)
  const parts = parseFormat(numberFormat, card.series)
  return {
    parts: parts ?? { code: card.series, year: '{FYSHORT}', sep: '/', digits: 4 },
    ownFormat: parts ? '' : numberFormat,
    isOwn: parts === null,
    nextNumber: String(nextNumber),
  }
}

/** The format that a kind has which nobody has set up. */
export function defaultDraft({ defaultFormat = '', series }: NumberingCard): Partial<NumberDraft> {
  const parts = parseFormat(defaultFormat, series)
  return parts ? { parts, isOwn: false } : { ownFormat: defaultFormat, isOwn: true }
}

export interface NumberCheck {
  format: SeriesFormat
  next: number
  preview: string
  isLegal: boolean
  isTooLong: boolean
  /** The number is given already, or one above it. */
  isTaken: boolean
  isStandard: boolean
  reach: number
  isOk: boolean
  /** What is sent; null when nothing was changed. */
  change: SeriesChange | null
}

/** What a draft comes to, in the numbers of this financial year. */
export function checkNumbers(
  card: NumberingCard,
  draft: NumberDraft,
  thisYear: string,
  longest: number,
): NumberCheck {
  const { series, documentType, highWaterMark, defaultFormat } = card
  const base = baseOf(card)
  const format = draft.isOwn ? draft.ownFormat.trim() : buildFormat(draft.parts)
  const next = Number(draft.nextNumber) || base.nextNumber
  const preview = renderNumber(format, thisYear, next, series)
  const isLegal = LEGAL_NUMBER.test(preview) && isCounting(format)
  const reach = isLegal ? fitsUpTo(format, thisYear, longest, series) : 0
  const isTooLong = preview.length > longest || reach === 0
  const isTaken = !card.locked && next <= highWaterMark
  const changes = {
    ...(format !== tidyFormat(base.numberFormat, series) && { numberFormat: format }),
    ...(next !== base.nextNumber && { nextNumber: next }),
  }
  return {
    format,
    next,
    preview,
    isLegal,
    isTooLong,
    isTaken,
    reach,
    isStandard: defaultFormat !== undefined && format === tidyFormat(defaultFormat, series),
    isOk: isLegal && !isTooLong && !isTaken,
    change:
      Object.keys(changes).length > 0
        ? { documentType, fiscalYear: base.fiscalYear, series, ...changes }
        : null,
  }
}
