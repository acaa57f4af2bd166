/*
 * Suggests codes for a name from items the shop already has. Items sharing a word with the name
 * are grouped by code, then by rate within each code, and the largest rate group speaks for it. At
 * most five codes come back, those with the most shared words first.
 */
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

/** The codes of the shop's own items of a similar name, each at the rate that most of them have. */
export function ownCodes(name: string, items: readonly CodedItem[]): RateSuggestion[] {
  const words = nameWords(name)
  const likely = items.flatMap((item) => {
    const lower = item.name.toLowerCase()
    const alike = words.filter((word) => lower.includes(word)).length
    return alike > 0 && item.hsnCode ? { ...factsOf(item), alike } : []
  })
  const codes = [...Map.groupBy(likely, ({ code }) => code).values()].map((same) => {
    const byRate = [...Map.groupBy(same, ({ rateBps }) => rateBps).values()]
    // The sort is stable, so of two rates with equally many items the one met first stays in
    // front.
    const [most = same] = byRate.sort((a, b) => b.length - a.length)
    const [first] = [...most].sort((a, b) => b.alike - a.alike)
    // The rank counts the best match at any rate, while the description comes from the winning
    // rate.
    return { alike: Math.max(...same.map((one) => one.alike)), items: same.length, first: first! }
  })
  return codes
    .sort((a, b) => b.alike - a.alike || b.items - a.items)
    .slice(0, MOST)
    .map(({ first: { code, description, rateBps } }) => ({
      kind: kindOf(code),
      code,
      description,
      rateBps,
      exempt: rateBps === 0,
    }))
}

const factsOf = ({ hsnCode: code, gstRateBps: rateBps, name: description }: CodedItem) => ({
  code,
  rateBps,
  description,
})
