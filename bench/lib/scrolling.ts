import type { Page } from 'playwright-core'

const SCROLLS = 80

/** Every 16 milliseconds, as often as a screen shows a picture. */
const PACE_MS = 16

/**
 * Milliseconds between the pictures that a page shows while its user scrolls: as fast as it follows, or so
 * many points a second.
 */
export async function scrolling(
  page: Page,
  { pictures = SCROLLS, speed = 0 } = {},
): Promise<number[]> {
  await page.mouse.move(300, 500)
  const gaps = page.evaluate(
    (wanted) =>
      new Promise<number[]>((resolve) => {
        const times: number[] = []
        const next = (time: number) => {
          times.push(time)
          if (times.length < wanted) requestAnimationFrame(next)
          else resolve(times.slice(1).map((now, i) => now - (times[i] ?? 0)))
        }
        requestAnimationFrame(next)
      }),
    pictures,
  )
  const scrolling = { isOver: false }
  void gaps.then(() => {
    scrolling.isOver = true
  })
  const turned: Promise<void>[] = []
  for (let next = Date.now(); !scrolling.isOver; next += PACE_MS) {
    if (speed === 0) await page.mouse.wheel(0, 300)
    else {
      turned.push(page.mouse.wheel(0, (speed * PACE_MS) / 1000))
      await page.waitForTimeout(Math.max(0, next + PACE_MS - Date.now()))
    }
  }
  await Promise.all(turned)
  return gaps
}
