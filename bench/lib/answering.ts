/*
 * Sets up a watcher inside the page, presses the key from outside and returns the milliseconds the
 * page itself measured. Changes before the key do not count.
 */
import type { Page } from 'playwright-core'

/** From a key to the picture that shows the text it brings. */
export async function answering(page: Page, key: string, brings: string): Promise<number> {
  const answered = page.evaluate(
    (text) =>
      new Promise<number>((resolve, reject) => {
        setTimeout(() => reject(new Error(`“${text}” does not appear`)), 20_000)
        let pressed = 0
        const seen = new MutationObserver((changes) => {
          if (pressed === 0 || !changes.some(({ target }) => target.textContent?.includes(text)))
            return
          seen.disconnect()
          // The timeout set in the frame callback runs after that frame is drawn, so drawing is
          // part of the time.
          requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - pressed)))
        })
        seen.observe(document.body, { childList: true, subtree: true, characterData: true })
        const press = () => {
          pressed = performance.now()
        }
        // Capturing on the window starts the clock before the page's own key handlers run.
        addEventListener('keydown', press, { once: true, capture: true })
      }),
    brings,
  )
  await page.waitForTimeout(600)
  await page.keyboard.press(key)
  return answered
}
