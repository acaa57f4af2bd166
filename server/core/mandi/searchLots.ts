import type { Values } from '../../frame/database'
import type { Shop } from '../../frame/shop'
import { products } from '../items'
import { contacts } from '../parties'

const MOST_WORDS = 6

const idsOf = (
  records: readonly { id: string }[],
  word: string,
  textOf: (at: number) => string,
): string =>
  JSON.stringify(records.filter((_, at) => textOf(at).includes(word)).map(({ id }) => id))

/**
 * The condition under which a lot has every typed word in its farmer, village, produce, vehicle or number.
 * The names are looked up first: a year's lots are too many to be read for each page of what is found.
 */
export function searchLots(
  shop: Shop,
  search: string | undefined,
): { conditions: string[]; values: Values } {
  const words = (search ?? '').toLowerCase().split(/\s+/).filter(Boolean).slice(0, MOST_WORDS)
  if (words.length === 0) return { conditions: [], values: {} }
  const [parties, items] = [contacts(shop).list(), products(shop).list()]
  const partyTexts = parties.map(({ displayName, billingAddress }) =>
    `${displayName} ${String(billingAddress?.['city'] ?? '')}`.toLowerCase(),
  )
  const itemTexts = items.map(({ name }) => name.toLowerCase())
  const values = words.map((word, at) => ({
    [`word${at}`]: word,
    [`parties${at}`]: idsOf(parties, word, (n) => partyTexts[n]!),
    [`items${at}`]: idsOf(items, word, (n) => itemTexts[n]!),
  }))
  return {
    conditions: words.map(
      (_, at) => `(
        json_extract(data, '$.contactId') IN (SELECT value FROM json_each(:parties${at}))
        OR json_extract(data, '$.productId') IN (SELECT value FROM json_each(:items${at}))
        OR instr(lower(json_extract(data, '$.vehicleNo')), :word${at}) > 0
        OR CAST(json_extract(data, '$.lotNo') AS TEXT) = :word${at})`,
    ),
    values: Object.assign({}, ...values) as Values,
  }
}
