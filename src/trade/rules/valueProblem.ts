/*
 * Judges one cleaned value against its field definition and gives one translated sentence, or null
 * if it is fine. valueProblem finds the name in the current language and sends the value to the
 * check for its type. Each check tests the JavaScript type first, because the later limits rely on
 * it, and stops at the first problem.
 */
import { isIsoDate } from '#/billing/calendarDay'
import { getLang, trf } from '#/i18n/tr'
import { luhnOk } from './luhnOk'
import { NOTE_MAX } from './shortNotes'
import type { TradeFieldDef, TradeValue } from './tradeField'
import { labelOf } from './triLabel'

function textProblem(field: TradeFieldDef, name: string, value: TradeValue): string | null {
  if (typeof value !== 'string') return trf('{0}: must be text', name)
  const { max, strict, pattern, hint, luhn } = field
  // A max of 0 counts as no limit here and for lists, but is a real limit for numbers.
  if (max && value.length > max) return trf('{0}: too long (max {1})', name, max)
  // The pattern matches anywhere in the text unless it brings its own ^ and $: "\d+" alone would
  // accept "a1".
  if (strict && pattern && !new RegExp(pattern).test(value)) {
    return hint
      ? trf('{0}: not in the right form ({1})', name, labelOf(hint, getLang()))
      : trf('{0}: not in the right form', name)
  }
  return luhn && !luhnOk(value) ? trf('{0}: not a valid number - check the last digit', name) : null
}

function numberProblem({ min, max }: TradeFieldDef, name: string, value: TradeValue) {
  // Text is not converted: "12" fails here just as 12.5 does, so Number below changes nothing and
  // only settles the type.
  if (!Number.isInteger(value)) return trf('{0}: must be a whole number', name)
  const number = Number(value)
  // Both bounds are inclusive: with 1 to 180, 0 and 181 are refused. Comparing with undefined lets
  // a bound of 0 count.
  if (min !== undefined && number < min) return trf('{0}: must be at least {1}', name, min)
  return max !== undefined && number > max ? trf('{0}: must be at most {1}', name, max) : null
}

function listProblem({ type, max }: TradeFieldDef, name: string, value: TradeValue) {
  if (typeof value !== 'object') return trf('{0}: must be a list', name)
  if (max && value.length > max) return trf('{0}: too many (max {1})', name, max)
  // Only "list" limits the length of its entries; "items" limits just their number.
  return type === 'list' && value.some((entry) => entry.length > NOTE_MAX)
    ? trf('{0}: an entry is too long (max 30)', name)
    : null
}

/** What is wrong with a cleaned value of a field, in one sentence. */
export function valueProblem(field: TradeFieldDef, value: TradeValue): string | null {
  const name = labelOf(field.label, getLang())
  switch (field.type) {
    case 'text':
    case 'upper':
    case 'contact':
      return textProblem(field, name, value)
    case 'int':
      return numberProblem(field, name, value)
    case 'date':
      return typeof value === 'string' && isIsoDate(value)
        ? null
        : trf('{0}: not a valid date', name)
    case 'bool':
      return typeof value === 'boolean' ? null : trf('{0}: must be yes or no', name)
    case 'select':
      // A select without options refuses every value.
      return field.options?.some(([code]) => code === value)
        ? null
        : trf('{0}: not one of the options', name)
    case 'items':
    case 'list':
      return listProblem(field, name, value)
    default:
      return null
  }
}
