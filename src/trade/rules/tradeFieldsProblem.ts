import { trk } from '../../i18n/tr'

/** The first problem of a record's trade fields. Which trade keeps which field is not looked up yet. */
export function tradeFieldsProblem(
  _trade: string,
  _sections: readonly string[] | null,
  _place: 'header' | 'line',
  _document: string,
  values: unknown,
): string | null {
  if (values === null || values === undefined) return null
  return typeof values === 'object' && !Array.isArray(values)
    ? null
    : trk('Trade fields must be an object')
}
