import type { PreparedOf } from '#/assistant/rules/preparedAction'
import type { NumberingCard } from '#/settings/business/rules/numbering'
import {
  buildFormat,
  cleanCode,
  parseFormat,
  renderNumber,
} from '#/settings/business/rules/seriesFormat'

type Changes = PreparedOf<'edit_numbering'>['changes']

/**
 * How the numbers will be written. The prefix is a part of the format: under a series of another name the
 * bills would go on with their old numbers. Null for a format that only its own form can change.
 */
export function formatWith(
  { numberFormat, series }: Pick<NumberingCard, 'numberFormat' | 'series'>,
  prefix: string | null | undefined,
): string | null {
  const code = cleanCode(prefix ?? '')
  if (!code) return numberFormat
  const parts = parseFormat(numberFormat, series)
  return parts && buildFormat({ ...parts, code })
}

/** The next number as it will be printed; null where the card cannot change the format. */
export function nextNumberWith(card: NumberingCard, { prefix, next }: Changes): string | null {
  const format = formatWith(card, prefix)
  return format && renderNumber(format, card.fiscalYear, next ?? card.nextNumber, card.series)
}
