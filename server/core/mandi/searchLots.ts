import type { Values } from '../../frame/database'
import type { Shop } from '../../frame/shop'
import { products } from '../items/items'
import { contacts } from '../parties/parties'
import { villageOf } from './names'

const MOST_WORDS = 6
/** A lot is looked for as the screen writes it: "Lot 12". */
const LOT: readonly string[] = ['lot', 'लॉट', 'લૉટ']

type Named = readonly (readonly [id: string, text: string])[]

const idsOf = (records: Named, word: string): string =>
  JSON.stringify(records.flatMap(([id, text]) => (text.toLowerCase().includes(word) ? id : [])))

/**
 * The condition under which a lot has every typed word in its farmer, village, produce, vehicle or number.
 * The names are looked up first: a year's lots are too many to be read for each page of what is found.
 */
export function searchLots(
  shop: Shop,
  search: string | undefined,
): { conditions: string[]; values: Values } {
  const words = (search ?? '')
    .toLowerCase()
    .split(/\s+/)
    .filter((word) => word && !LOT.includes(word))
    .slice(0, MOST_WORDS)
  if (words.length === 0) return { conditions: [], values: {} }
  const parties: Named = contacts(shop)
    .list()
    .map((party) => [party.id, `${party.displayName} ${villageOf(party) ?? ''}`])
  const items: Named = products(shop)
    .list()
    .map(({ id, name }) => [id, name])
  const values = words.map((word, at) => ({
    [`word${at}`]: word,
    [`parties${at}`]: idsOf(parties, word),
    [`items${at}`]: idsOf(items, word),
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
