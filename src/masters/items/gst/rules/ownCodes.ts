import { kindOf } from '#/billing/gstQuestions'
import type { RateSuggestion } from '#/billing/rateClient'

interface CodedItem {
  name: string
  hsnCode: string
  gstRateBps: number | null
}

const SHORTEST = 3
const MOST_WORDS = 4

/** What names are compared by: "100 g" says nothing of the goods. */
export const nameWords = (name: string): string[] =>
  name
    .toLowerCase()
    .split(/[^\p{L}\p{M}]+/u)
    .filter((word) => word.length >= SHORTEST)
    .slice(0, MOST_WORDS)

const MOST = 5

/** The codes of the shop's own items of a similar name, the most alike first. */
export function ownCodes(name: string, items: readonly CodedItem[]): RateSuggestion[] {
  const words = nameWords(name)
  const codes = new Map<string, { alike: number; row: RateSuggestion }>()
  for (const item of items) {
    const lower = item.name.toLowerCase()
    const alike = words.filter((word) => lower.includes(word)).length
    const code = item.hsnCode
    const known = codes.get(code)
    if (!alike || !code || (known && known.alike >= alike)) continue
    const { gstRateBps: rateBps, name: description } = item
    codes.set(code, {
      alike,
      row: { kind: kindOf(code), code, description, rateBps, exempt: rateBps === 0 },
    })
  }
  return [...codes.values()]
    .sort((a, b) => b.alike - a.alike)
    .slice(0, MOST)
    .map(({ row }) => row)
}
