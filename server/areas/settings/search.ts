/*
 * Answers the shop's search request: the query string is checked and given its default limit, then
 * passed to the core search along with the member's own access.
 */
import { z } from 'zod'
import {
  DEFAULT_GROUP_LIMIT,
  MAX_GROUP_LIMIT,
  MAX_QUERY_LENGTH,
} from '#/settings/account/search/rules/searchRules'
import { searchShop } from '../../core/search/search'
import { area } from '../../frame/area'
import { readInput } from '../../frame/input'
import { everyMember } from '../../frame/rights'

/**
 * Trimming comes before the length check, so a query of spaces alone is refused; the limit arrives
 * as text and is turned into a number.
 */
const asked = z.object({
  q: z.string().trim().min(1).max(MAX_QUERY_LENGTH),
  limit: z.coerce.number().int().min(1).max(MAX_GROUP_LIMIT).default(DEFAULT_GROUP_LIMIT),
})

export const answers = area({
  answers: {
    // Which records are looked through is up to the member's own access.
    'GET /search': everyMember(({ shop, query, can }) => {
      const { q, limit } = readInput(asked, query)
      return searchShop(shop, q, limit, can)
    }),
  },
})
