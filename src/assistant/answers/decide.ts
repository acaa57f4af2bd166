import type { GuideQuestion } from './readQuestion'
import type { GuideHit } from './search'

export type Decision =
  | { readonly kind: 'none' }
  | { readonly kind: 'one'; readonly hit: GuideHit }
  | { readonly kind: 'choose'; readonly hits: readonly GuideHit[] }

const MINIMUM_COVERAGE = 0.45
const CLEAR_LEAD = 1.2
const NONE: Decision = { kind: 'none' }

/** A field of a screen that fits as well as the screen itself is the better place. */
function innermost(top: GuideHit, kept: readonly GuideHit[]): GuideHit {
  const child = kept.find(
    ({ node, coverage, score }) =>
      node.kind !== 'screen' &&
      node.parent === top.node.id &&
      coverage >= top.coverage - 0.001 &&
      score >= 0.8 * top.score,
  )
  return child ?? top
}

/** A place and what holds it are no two answers. */
const isOtherPlace = ({ node: top }: GuideHit, { node }: GuideHit) =>
  node.screen !== top.screen ||
  !(
    node.kind === 'screen' ||
    top.kind === 'screen' ||
    node.parent === top.id ||
    top.parent === node.id
  )

/** One clear place, a choice of up to three, or nothing that this phone should answer. */
export function decide(question: GuideQuestion, hits: readonly GuideHit[]): Decision {
  const { where, change, problem, asks, moneyish, figure, content, self } = question
  if (!(where || change || problem || asks)) return NONE
  if (moneyish || figure || content.length === 0) return NONE
  const kept = hits.filter(({ coverage }) => coverage >= MINIMUM_COVERAGE)
  const [first] = kept
  if (!first || (self && first.node.theirs)) return NONE

  const top = innermost(first, kept)
  const rivals = kept.filter((hit) => hit !== top && isOtherPlace(top, hit))
  const [rival] = rivals
  if (!rival || top.score >= CLEAR_LEAD * rival.score) return { kind: 'one', hit: top }
  const names = new Set<string>()
  const others = [top, ...rivals.filter(({ score }) => score >= 0.65 * top.score)].filter(
    ({ node: { screen, label } }) => {
      const name = `${screen} ${label}`
      return !names.has(name) && names.add(name)
    },
  )
  return others.length > 1
    ? { kind: 'choose', hits: others.slice(0, 3) }
    : { kind: 'one', hit: top }
}
