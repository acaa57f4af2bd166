import { buildIndex, type GuideIndex } from '#/assistant/answers/search'
import type { GuideScreen } from '#/trade/rules/guide/guideScreen'
import { loadDictionary } from '#/i18n/dictionary'
import { tr } from '#/i18n/tr'

let built: { screens: readonly GuideScreen[]; index: GuideIndex } | undefined

/** The index if it is there: an answer that waits for nothing is drawn at once, without a "Thinking…" before it. */
export const readyIndex = (screens: readonly GuideScreen[]): GuideIndex | undefined =>
  built?.screens === screens ? built.index : undefined

/**
 * Questions come in any of the languages, whichever the application speaks: the index needs the words of all.
 * It is made once for each list of screens.
 */
export async function guideIndex(screens: readonly GuideScreen[]): Promise<GuideIndex> {
  if (built?.screens === screens) return built.index
  await Promise.allSettled([loadDictionary('hi'), loadDictionary('gu')])
  const open = screens.filter(({ route }) => route !== null)
  built = { screens, index: buildIndex(open, tr) }
  return built.index
}
