/** The groups of rows from one to before another; from -Infinity, also those that are put in front later. */
export interface Window {
  from: number
  to: number
}

/** All groups of a list, and how many points of it lie above each; above the one after the last, all. */
export interface Extent extends Window {
  above: (group: number) => number
}

/** So many screens of rows are kept ready before and after the one in view. */
const READY = 1.5

/**
 * The groups to draw next, for a user who looks at `height` points of the list from `top` on. What he sees
 * comes at once; the rest one group at a time, so that no picture waits for it.
 */
export function nextWindow(now: Window, list: Extent, top: number, height: number): Window {
  const seen = within(list, top, top + height)
  const ready = within(list, top - READY * height, top + (1 + READY) * height)
  const isNear = now.from <= seen.to && now.to >= seen.from
  let from = isNear ? Math.min(now.from, seen.from) : seen.from
  let to = isNear ? Math.max(now.to, seen.to) : seen.to
  if (from >= now.from && to <= now.to) {
    if (to < ready.to) to += 1
    else if (from > ready.from) from -= 1
  }
  // What is far away goes together with what comes: each change of the list has its price.
  if (from < now.from || to > now.to) {
    from = Math.max(from, ready.from)
    to = Math.min(to, ready.to)
  }
  if (from === list.from) from = -Infinity
  return from === now.from && to === now.to ? now : { from, to }
}

/** At least one group, also for a place before or behind the list. */
function within(list: Extent, top: number, bottom: number): Window {
  const from = firstOf(list.from, list.to - 1, (group) => list.above(group + 1) > top)
  return { from, to: firstOf(from + 1, list.to, (group) => list.above(group) >= bottom) }
}

/** The first group for which something holds that holds for all after it; the last one if for none. */
function firstOf(from: number, to: number, holds: (group: number) => boolean): number {
  let [first, last] = [from, to]
  while (first < last) {
    const middle = Math.floor((first + last) / 2)
    if (holds(middle)) last = middle
    else first = middle + 1
  }
  return first
}
