import { useEffect, useState } from 'react'
import { kindOf } from '#/billing/gstQuestions'
import { type RateSuggestion, searchRates } from '#/billing/rateClient'
import { HSN_RE } from '#/billing/taxCodes'
import { tr } from '#/i18n/tr'
import { eq, like, or, take } from '#/store/clauses'
import { products } from '#/store/database'
import { nameWords, ownCodes } from './rules/ownCodes'

const PAUSE_MS = 350
const SHORTEST_NAME = 3
const SHORTEST_CODE = 2
const LIKELY_ITEMS = 200

export interface CodeSearch {
  /** What was searched for: the digits typed so far, or the item's name. */
  searched: string
  rows: readonly RateSuggestion[]
}

const NOTHING: CodeSearch = { searched: '', rows: [] }

/** A whole code needs no search, and without any digits the name tells what the goods are. */
function soughtText(code: string, name: string): string {
  if (code) return code.length >= SHORTEST_CODE && !HSN_RE.test(code) ? code : ''
  return name.length >= SHORTEST_NAME ? name : ''
}

/** Without a connection the shop's own items know the codes of what it usually sells. */
async function fromOwnItems(name: string, lists: CodeQuestion['lists']): Promise<RateSuggestion[]> {
  const words = nameWords(name)
  if (words.length === 0) return []
  const alike = or(...words.map((word) => like('name', `%${word}%`)))
  const items = await products.query(eq('deleted_at', null), alike, take(LIKELY_ITEMS)).fetch()
  // Labour on a brake is no brake shoe.
  return ownCodes(name, items).filter(({ kind }) => lists.includes(kind))
}

/** A haircut is in no list of goods. */
const fromLists = async (text: string, lists: CodeQuestion['lists']): Promise<RateSuggestion[]> =>
  (await Promise.all(lists.map((kind) => searchRates(text, kind)))).flat()

/** Whoever can't read what a code is for taps the first one. */
const readable = (row: RateSuggestion): RateSuggestion => ({
  ...row,
  description: tr(row.description),
})

interface CodeQuestion {
  code: string
  name: string
  online: boolean
  /** Where it may be found, what is likelier first. Always the same ones. */
  lists: readonly RateSuggestion['kind'][]
}

export const GOODS_FIRST = ['HSN', 'SAC'] as const
export const SERVICES_FIRST = ['SAC', 'HSN'] as const
export const SERVICES_ONLY = ['SAC'] as const

/** The codes that may be meant, for an item that has none yet. */
export function useCodeSearch({ code, name, online, lists }: CodeQuestion): CodeSearch {
  const sought = soughtText(code.trim(), name.trim())
  const [found, setFound] = useState(NOTHING)
  useEffect(() => {
    if (!sought) return undefined
    let isWanted = true
    const search = async () => {
      const isCode = /^\d/.test(sought)
      const asked = () =>
        fromLists(sought, isCode ? lists.filter((kind) => kind === kindOf(sought)) : lists)
      const told = online ? (await asked().catch(() => [])).map(readable) : []
      const rows = told.length > 0 || isCode ? told : await fromOwnItems(sought, lists)
      if (isWanted) setFound({ searched: sought, rows })
    }
    const timer = setTimeout(() => {
      search().catch(() => {
        // The code can be typed.
      })
    }, PAUSE_MS)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [sought, online, lists])
  return sought && found.searched === sought ? found : NOTHING
}
