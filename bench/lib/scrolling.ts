import type { Page } from 'playwright-core'

const SCROLLS = 80

/** Milliseconds between the pictures that a page shows while its user scrolls. */
export async function scrolling(
  page: Page,
  { pictures = SCROLLS, step = 300, restMs = 0 } = {},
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
  while (!scrolling.isOver) {
    await page.mouse.wheel(0, step)
    if (restMs > 0) await page.waitForTimeout(restMs)
  }
  return gaps
}
