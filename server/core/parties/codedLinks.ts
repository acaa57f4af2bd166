import { randomInt } from 'node:crypto'
import type { House } from '../../frame/area'
import type { Kind } from '../../frame/kinds'
import { fingerprint } from '../../frame/sealed'
import type { Shop } from '../../frame/shop'

const LINK_DAYS = 30
const DAY_MS = 86_400_000

/** Letters and digits alone: a chat ends a link before a dash that it closes with, and the rest opens nothing. */
const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'
/** Nobody guesses one in 2^148. */
const CODE_LENGTH = 25

/** What a customer opens by one code: an SMS has no room for an address that names shop and record as well. */
export interface Coded {
  /** Lies sealed, so that nothing can be found by it. */
  secret: string
  codeMark?: string
}

export const CODED_LINKS = `
  CREATE INDEX IF NOT EXISTS coded_links ON records (json_extract(data, '$.codeMark'))
    WHERE json_extract(data, '$.codeMark') IS NOT NULL;
`

const markOf = (code: string): string => fingerprint('link', code)

/** Those of an earlier version are known by their secret as soon as they are handed out or opened again. */
export const coded = (secret: string): Required<Coded> => ({ secret, codeMark: markOf(secret) })

export const newSecret = (): string =>
  Array.from({ length: CODE_LENGTH }, () => LETTERS[randomInt(LETTERS.length)]).join('')

export const newCode = (): Required<Coded> => coded(newSecret())

/** Of whichever shop it is; null where nobody was ever given this code. */
export function codedLink(
  house: House,
  kind: Kind,
  code: string,
): { shop: Shop; id: string } | null {
  const found = house.db.row<{ business: string; id: string }>(
    `SELECT business_id AS business, id FROM records
     WHERE json_extract(data, '$.codeMark') = :mark AND kind = :kind`,
    { mark: markOf(code), kind },
  )
  return found ? { shop: house.shop(found.business), id: found.id } : null
}

/** A link lives so long from when it was last handed out. */
export const linkEnd = (shop: Shop): string =>
  new Date(shop.db.now() + LINK_DAYS * DAY_MS).toISOString()
