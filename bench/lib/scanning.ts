import type { Page } from 'playwright-core'

/** From the Enter of a barcode reader to the picture of the line it brings. */
export async function scanning(page: Page, code: string, brings: string): Promise<number> {
  const answered = page.evaluate(
    (text) =>
      new Promise<number>((resolve, reject) => {
        setTimeout(() => reject(new Error(`“${text}” does not appear`)), 20_000)
        let pressed = 0
        const seen = new MutationObserver((changes) => {
          if (!changes.some(({ target }) => target.textContent?.includes(text))) return
          seen.disconnect()
          // First after the picture: what the page left for later is not waited for.
          requestAnimationFrame(() => {
            const shown = () => resolve(performance.now() - pressed)
            void scheduler.postTask(shown, { priority: 'user-blocking' })
          })
        })
        seen.observe(document.body, { childList: true, subtree: true, characterData: true })
        const press = (event: KeyboardEvent) => {
          if (event.key === 'Enter') pressed = performance.now()
        }
        addEventListener('keydown', press, { capture: true })
      }),
    brings,
  )
  await page.waitForTimeout(300)
  // As fast as a reader: the application tells it from a person by that.
  const { keyboard } = page
  await Promise.all(
    [...code.split(''), 'Enter'].flatMap((key) => [keyboard.down(key), keyboard.up(key)]),
  )
  return answered
}
