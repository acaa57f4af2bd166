/*
 * Draws the fields from which a number format is composed: a typed code, a year token, a separator
 * and a digit count. It holds no state of its own; the values come in as parts, and a change goes
 * out through onChange as a patch with just the one key that changed, so the parent has to merge
 * it into the rest.
 */
import { tr, trk } from '#/i18n/tr'
import {
  cleanCode,
  type FormatParts,
  renderNumber,
  type Separator,
  type YearToken,
} from '#/settings/business/rules/seriesFormat'
import { Mini } from './Mini'
import { Pick } from './Pick'

/**
 * The empty string stands for a format without a year. It is falsy, so its label comes from
 * NO_YEAR instead of renderNumber.
 */
const YEARS: readonly YearToken[] = ['{FY}', '{FYSHORT}', '{YYYY}', '']
const NO_YEAR = trk('No year')
const SEPARATORS: readonly Separator[] = ['/', '-']
/**
 * Strings, because Pick needs string keys; the choice is turned back with Number. A key of '3' is
 * labelled '001'.
 */
const DIGITS = ['1', '2', '3', '4', '5'] as const

interface BuilderFieldsProps {
  parts: FormatParts
  thisYear: string
  onChange: (next: Partial<FormatParts>) => void
}

/** A format put together from choices. */
export function BuilderFields({ parts, thisYear, onChange }: BuilderFieldsProps) {
  return (
    <>
      <Mini
        label={tr('Your code (optional)')}
        autoCapitalize="characters"
        value={parts.code}
        onChangeText={(typed) => onChange({ code: cleanCode(typed) })}
      />
      <Pick
        label={tr('Year')}
        value={parts.year}
        options={YEARS.map((key) => ({
          key,
          label: key ? renderNumber(key, thisYear, 0) : tr(NO_YEAR),
        }))}
        onChange={(year) => onChange({ year })}
      />
      <Pick
        label={tr('Between parts')}
        value={parts.sep}
        options={SEPARATORS.map((key) => ({ key, label: key }))}
        onChange={(sep) => onChange({ sep })}
      />
      <Pick<string>
        label={tr('Digits')}
        value={String(parts.digits)}
        options={DIGITS.map((key) => ({ key, label: '1'.padStart(Number(key), '0') }))}
        onChange={(digits) => onChange({ digits: Number(digits) })}
      />
    </>
  )
}
