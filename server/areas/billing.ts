import { rateOf } from '../core/rates/rateBook'
import { QUESTIONS, type CodeKind } from '../core/rates/rateBookTable'
import { searchRates } from '../core/rates/searchRates'
import { area } from '../frame/area'
import { everyMember } from '../frame/rights'
import { refuse } from '../frame/refusal'

type Query = Record<string, string | undefined>

export const answers = area({
  answers: {
    'GET /gst/rates/search': everyMember(({ query }) =>
      searchRates(query.q ?? '', kindOf(query))
        .slice(0, Number(query.limit) || 20)
        .map(({ prefix, ...entry }) => ({ ...entry, code: prefix })),
    ),

    'GET /gst/rates/resolve': everyMember(({ query }) => rateBookEntry(query)),
    'GET /gst/rates/lookup': everyMember(({ query }) => rateBookEntry(query)),
    'GET /gst/rates/questions': everyMember(() => ({ items: QUESTIONS })),
  },
})

function rateBookEntry(query: Query) {
  return (
    rateOf(query.code ?? '', kindOf(query)) ??
    refuse(404, 'NO_RATE', 'The rate book has no rate for this code.')
  )
}

function kindOf(query: Query): CodeKind {
  return query.kind === 'SAC' ? 'SAC' : 'HSN'
}
