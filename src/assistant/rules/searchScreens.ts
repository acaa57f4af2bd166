import type { GuideScreen } from '#/trade/rules/guide/guideScreen'

type Translate = (text: string) => string

/** The screens whose words are in a question that nobody can answer now, the best first. */
export function searchScreens(
  screens: readonly GuideScreen[],
  query: string,
  translate: Translate,
  atMost = 6,
): GuideScreen[] {
  const words = query
    .toLowerCase()
    .split(/[\s,.?!।]+/)
    .filter((word) => word.length >= 2)
  if (words.length === 0) return []
  const both = (text: string) => `${text} ${translate(text)}`
  return screens
    .filter(({ route }) => route !== null)
    .map((screen) => {
      const title = both(screen.title).toLowerCase()
      const about = [screen.about, ...(screen.anchors ?? []).map((anchor) => anchor.about)]
        .map(both)
        .join(' ')
        .toLowerCase()
      // What else people call it: "excel^5" weighs more for the guide, which knows whole sentences.
      const names = (screen.words ?? '').toLowerCase().split(/(?:\^\d+)?\s+/)
      const pointsOf = (word: string) => {
        if (title.includes(word)) return 3
        return names.some((name) => name.startsWith(word)) ? 2 : Number(about.includes(word))
      }
      return { screen, score: words.reduce((sum, word) => sum + pointsOf(word), 0) }
    })
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score)
    .slice(0, atMost)
    .map(({ screen }) => screen)
}
