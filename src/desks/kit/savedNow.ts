import { tr, trc } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { type Fields, type Raw, same } from './rules/form'

interface Worded {
  readonly kind: string
  readonly words?: readonly (readonly [unknown, string])[]
  readonly meaning?: string
}

function told({ kind, words, meaning = '' }: Worded, held: unknown): string {
  const word = words?.find(([value]) => value === held)?.[1]
  if (word !== undefined) return trc(meaning, word)
  // Of a party or a list of rows the name alone says where to look.
  if (typeof held !== 'string') return ''
  return (kind === 'day' ? shortDate(held) : held) || '—'
}

/** What a record says by now, where the form says something else: "Weight (kg) 1300 · Driver —". */
export const savedNow = (fields: Fields, raw: Raw, known: Raw): string =>
  Object.entries(fields)
    .filter(([name, field]) => field.label && !same(raw[name], known[name]))
    .map(([name, field]) => `${tr(field.label)} ${told(field, known[name])}`.trim())
    .join(' · ')
