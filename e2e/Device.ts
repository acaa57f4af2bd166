import type { BrowserContext, CDPSession, Locator, Page } from 'playwright-core'
import { expect } from 'vitest'
import { gu } from '../src/books/reports/texts/gu'
import { hi } from '../src/books/reports/texts/hi'

const SERVER = '**/api/**'
const READER_KEY_MS = 2
const DOUBLE_PRESS_MS = 150

declare global {
  /** Whether what was pressed last moved away before the finger was up again. */
  var hasSlipped: boolean | undefined
}

/** For a new context: whether the browser says that it has a network is up to `goOffline`. */
export function letOffline(context: BrowserContext): Promise<unknown> {
  return context.addInitScript(() => {
    Object.defineProperty(Navigator.prototype, 'onLine', {
      get: () => sessionStorage.getItem('offline') === null,
    })
  })
}

/** For a new context: notices a press that came down on a button and went up beside it. */
export function notePresses(context: BrowserContext): Promise<unknown> {
  return context.addInitScript(() => {
    let pressed: EventTarget | null = null
    const noteDown = ({ target }: Event) => {
      pressed = (target instanceof Element && target.closest('button, a, [role], input')) || target
      globalThis.hasSlipped = true
    }
    const noteClick = (click: Event) => {
      if (pressed && click.composedPath().includes(pressed)) globalThis.hasSlipped = false
    }
    addEventListener('pointerdown', noteDown, true)
    // After the application, which keeps back the second half of a double press.
    document.addEventListener('click', noteClick, true)
  })
}

const inAnyLanguage = (text: string): RegExp =>
  new RegExp(`^(${[text, gu[text], hi[text]].join('|')})$`)

/**
 * A grocer is asked each morning for the cash in the drawer, when the first page is ready with it: whatever its
 * user was about to do, they answer first.
 */
export async function answerForDrawer(page: Page): Promise<void> {
  const question = page.getByRole('dialog', { name: inAnyLanguage("Today's opening cash") })
  const later = question.getByText(inAnyLanguage('Not today'))
  await page.addLocatorHandler(question, () => later.click())
}

/** One phone or tablet on which the application is open, told what its user does and sees. */
export class Device {
  /** What went wrong behind the screen; a test that ends with any of it fails. */
  readonly faults: string[] = []
  /** What the application noted of its work, with the seconds since it was opened: it tells why a test failed. */
  readonly notes: string[] = []
  readonly page: Page
  readonly #context: BrowserContext
  #fingers: Promise<CDPSession> | undefined

  constructor(page: Page) {
    this.page = page
    this.#context = page.context()
    page.on('pageerror', (error) => this.faults.push(String(error.stack ?? error)))
    const openedAt = Date.now()
    page.on('console', (message) => {
      this.notes.push(`${((Date.now() - openedAt) / 1000).toFixed(1)} ${message.text()}`)
      if (message.type() !== 'error') return
      // The browser itself reports every refused or lost request; the screens answer for those.
      if (message.text().startsWith('Failed to load resource')) return
      this.faults.push(message.text())
    })
  }

  /** What acts at times of its own. */
  #hand(): Promise<CDPSession> {
    return (this.#fingers ??= this.#context.newCDPSession(this.page))
  }

  #shown(text: string | RegExp): Locator {
    return this.page.getByText(text, { exact: true }).filter({ visible: true }).first()
  }

  async sees(...texts: (string | RegExp)[]): Promise<void> {
    for (const text of texts) await this.#shown(text).waitFor()
  }

  async seesNo(text: string | RegExp): Promise<void> {
    await this.#shown(text).waitFor({ state: 'hidden' })
  }

  /** Presses a button, a row or a tile by the words on it. */
  async press(name: string | RegExp): Promise<void> {
    const named = this.page.getByRole('button', { name, exact: true }).filter({ visible: true })
    // The title of a screen often says the same as its button, and does nothing.
    const words = this.page
      .getByText(name, { exact: true })
      .and(this.page.locator(':not(h1, h2, [role=heading])'))
      .filter({ visible: true })
    await this.pressOn(named.or(words).first())
  }

  /** Whoever sees that a press has done nothing presses again. */
  async pressOn(button: Locator): Promise<void> {
    await button.click()
    // What was still loading above it has moved it away under the finger, or a machine was as fast as a double press.
    const hasSlipped = await this.page.evaluate(() => globalThis.hasSlipped).catch(() => false)
    if (!hasSlipped || !(await button.isVisible())) return
    this.notes.push(`${String(button)} slipped away and was pressed again`)
    await button.click()
  }

  /** Presses a button twice, as some do by habit. */
  async pressTwice(name: string | RegExp, isDone: () => Promise<unknown>): Promise<void> {
    await this.pressTwiceOn(this.page.getByRole('button', { name, exact: true }).first(), isDone)
  }

  /**
   * The finger stays where it is. A busy machine may take longer to do what the first press says: the second has the
   * time at which a person makes it.
   */
  async pressTwiceOn(button: Locator, isDone: () => Promise<unknown>): Promise<void> {
    // Once it lies still.
    await button.click({ trial: true })
    const { x, y, width, height } = (await button.boundingBox())!
    const touchPoints = [{ x: x + width / 2, y: y + height / 2 }]
    const finger = await this.#hand()
    const began = Date.now()
    for (const after of [0, DOUBLE_PRESS_MS]) {
      const at = { timestamp: (began + after) / 1000 }
      await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints, ...at })
      await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], ...at })
      await isDone()
    }
  }

  async type(field: string | RegExp, value: string): Promise<void> {
    const box = this.page.getByLabel(field, { exact: true })
    await box
      .or(this.page.getByPlaceholder(field, { exact: true }))
      .first()
      .fill(value)
  }

  /** A barcode reader types like a very fast keyboard, ends with Enter, and waits for nobody. */
  async scan(code: string): Promise<void> {
    const reader = await this.#hand()
    // Each key has its own time, as from the wire: a busy machine hands them on in pieces.
    const began = Date.now()
    await Promise.all(
      [...code.split(''), 'Enter'].flatMap((key, at) => {
        const text = key === 'Enter' ? '\r' : key
        const pressed = {
          key,
          windowsVirtualKeyCode: text.toUpperCase().charCodeAt(0),
          timestamp: (began + at * READER_KEY_MS) / 1000,
        }
        return [
          reader.send('Input.dispatchKeyEvent', { type: 'keyDown', text, ...pressed }),
          reader.send('Input.dispatchKeyEvent', { type: 'keyUp', ...pressed }),
        ]
      }),
    )
  }

  /** The application's own files stay at hand, as on a phone: only the server is out of reach. */
  async goOffline(): Promise<void> {
    await this.#context.route(SERVER, (route) => route.abort('internetdisconnected'))
    await this.page.evaluate(() => {
      sessionStorage.setItem('offline', 'yes')
      dispatchEvent(new Event('offline'))
    })
  }

  async goOnline(): Promise<void> {
    await this.#context.unroute(SERVER)
    await this.page.evaluate(() => {
      sessionStorage.removeItem('offline')
      dispatchEvent(new Event('online'))
    })
  }

  /** Waits until a file of the application says that: a person has paused for that long, too. */
  async keeps(file: string, text: string): Promise<void> {
    const read = async (name: string) => {
      try {
        let folder = await navigator.storage.getDirectory()
        for (const inner of ['files', 'documents']) folder = await folder.getDirectoryHandle(inner)
        return await (await (await folder.getFileHandle(name)).getFile()).text()
      } catch {
        // It is still to be written.
        return ''
      }
    }
    await expect.poll(() => this.page.evaluate(read, file)).toContain(text)
  }

  /** Another application is in front for so long, as during a call. */
  async goesAway(ms: number): Promise<void> {
    const show = (state: DocumentVisibilityState) =>
      this.page.evaluate((now) => {
        Object.defineProperty(document, 'visibilityState', { get: () => now, configurable: true })
        document.dispatchEvent(new Event('visibilitychange'))
      }, state)
    await show('hidden')
    await this.page.clock.setFixedTime(Date.now() + ms)
    await show('visible')
  }

  /** Closes the application and opens it again, as after a power cut. */
  async restart(): Promise<void> {
    await this.page.reload()
  }

  expectNoFaults(): void {
    expect(this.faults, 'errors behind the screen').toEqual([])
  }
}
