import { ENTRIES, rateOf } from '../core/rateBook'
import { QUESTIONS, type CodeKind } from '../core/rateBookTable'
import { area } from '../frame/area'
import { everyMember } from '../frame/rights'
import { found } from '../frame/pages'
import { refuse } from '../frame/refusal'

type Query = Record<string, string | undefined>

export const answers = area({
  answers: {
    'GET /gst/rates/search': everyMember(({ query }) =>
      searched(query)
        .slice(0, Number(query.limit) || 20)
        .map(({ prefix, ...entry }) => ({ ...entry, code: prefix })),
    ),

    'GET /gst/rates/resolve': everyMember(({ query }) => rateBookEntry(query)),
    'GET /gst/rates/lookup': everyMember(({ query }) => rateBookEntry(query)),
    'GET /gst/rates/questions': everyMember(() => ({ items: QUESTIONS })),
  },
})

/** "Neem soap" is a soap, though the book has no neem: then any one of the words will do. */
function searched(query: Query) {
  const { q = '' } = query
  const ofKind = ENTRIES.filter(({ kind }) => kind === kindOf(query))
  const whole = ofKind.filter(
    ({ prefix, description }) => prefix.startsWith(q) || found(q, prefix, description),
  )
  if (whole.length > 0) return whole
  const words = q.split(/\s+/).filter((word) => word.length > 2)
  return ofKind.filter(({ description }) => words.some((word) => found(word, description)))
}

function rateBookEntry(query: Query) {
  return (
    rateOf(query.code ?? '', kindOf(query)) ??
    refuse(404, 'NO_RATE', 'The rate book has no rate for this code.')
  )
}

function kindOf(query: Query): CodeKind {
  return query.kind === 'SAC' ? 'SAC' : 'HSN'
}
