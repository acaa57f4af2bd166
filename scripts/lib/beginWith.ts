import type { BrowserContext } from 'playwright-core'
import type { Beginning } from '#/app/tryOut'

/** Tells the application, the first time that it opens there, with what to begin. */
export function beginWith(context: BrowserContext, beginning: Beginning): Promise<unknown> {
  return context.addInitScript((wanted) => {
    // Opened a second time it goes on with what it has, as a phone does.
    if (!location.protocol.startsWith('http') || sessionStorage.getItem('begun')) return
    sessionStorage.setItem('begun', 'yes')
    globalThis.tillBegins = wanted
  }, beginning)
}
