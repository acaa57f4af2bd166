/** The groups of rows from one to before another; from -Infinity, also those that are put in front later. */
export interface Window {
  from: number
  to: number
}

/** All groups of a list, and the height of each in points. */
export interface Extent extends Window {
  heightOf: (group: number) => number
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

function within({ from: first, to: end, heightOf }: Extent, top: number, bottom: number): Window {
  let [from, at] = [first, 0]
  while (from < end - 1 && at + heightOf(from) <= top) at += heightOf(from++)
  let to = from
  while (to < end && (at < bottom || to === from)) at += heightOf(to++)
  return { from, to }
}
