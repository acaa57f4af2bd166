import type { Extent, Window } from './nextWindow'

/** In points, until a group has been measured. */
const USUAL_HEIGHT = 300

/** What is known of the heights of a list's groups. One that was not drawn yet counts as high as the others. */
export function groupHeights() {
  const heights = new Map<number, number>()
  let sum = 0
  let last: Extent | undefined
  const measured = (group: number, height: number): void => {
    const before = heights.get(group)
    if (before === height) return
    heights.set(group, height)
    sum += height - (before ?? 0)
    last = undefined
  }
  /** Added up once for all who ask between two measurements: a user who scrolls asks with every picture. */
  const extentOf = ({ from, to }: Window): Extent => {
    if (last?.from === from && last.to === to) return last
    const usual = heights.size > 0 ? sum / heights.size : USUAL_HEIGHT
    const above = [0]
    let height = 0
    for (let group = from; group < to; group++) {
      height += heights.get(group) ?? usual
      above.push(height)
    }
    last = { from, to, above: (group) => above[group - from] ?? height }
    return last
  }
  return { measured, extentOf }
}
