/*
 * Answers questions about GST rates from the rate book: a search by text, the entry for one code,
 * and the questions that go with it. Entries pass through entryHere or rateHere with the shop.
 */
import { QUESTIONS, type CodeKind } from '../core/rates/rateBookTable'
import { entryHere, rateHere } from '../core/rates/rateHere'
import { searchRates } from '../core/rates/searchRates'
import { area } from '../frame/area'
import { everyMember } from '../frame/rights'
import { refuse } from '../frame/refusal'
import type { Shop } from '../frame/shop'

type Query = Record<string, string | undefined>

/**
 * A limit that is missing, zero or not a number gives 20 rows.
 */
export const answers = area({
  answers: {
    'GET /gst/rates/search': everyMember(({ shop, query }) =>
      searchRates(query.q ?? '', kindOf(query))
        .slice(0, Number(query.limit) || 20)
        .map(({ prefix, ...entry }) => ({ ...entryHere(shop, prefix, entry), code: prefix })),
    ),

    'GET /gst/rates/resolve': everyMember(({ shop, query }) => rateBookEntry(shop, query)),
    'GET /gst/rates/lookup': everyMember(({ shop, query }) => rateBookEntry(shop, query)),
    'GET /gst/rates/questions': everyMember(() => ({ items: QUESTIONS })),
  },
})

/**
 * Serves both resolve and lookup, which therefore answer alike.
 */
function rateBookEntry(shop: Shop, query: Query) {
  return (
    rateHere(shop, query.code ?? '', kindOf(query)) ??
    refuse(404, 'NO_RATE', 'The rate book has no rate for this code.')
  )
}

/**
 * Only the exact text SAC counts; sac in small letters or no kind at all means HSN.
 */
function kindOf(query: Query): CodeKind {
  return query.kind === 'SAC' ? 'SAC' : 'HSN'
}
