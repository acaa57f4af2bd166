import type { BrowserContext, Locator, Page } from 'playwright-core'
import { expect } from 'vitest'

/** One phone or tablet on which the application is open, told what its user does and sees. */
export class Device {
  /** What went wrong behind the screen; a test that ends with any of it fails. */
  readonly faults: string[] = []
  readonly page: Page
  readonly #context: BrowserContext
  #online = true

  constructor(page: Page) {
    this.page = page
    this.#context = page.context()
    page.on('pageerror', (error) => this.faults.push(String(error.stack ?? error)))
    page.on('console', (message) => {
      if (message.type() !== 'error') return
      // The browser itself reports every refused or lost request; the screens answer for those.
      if (message.text().startsWith('Failed to load resource')) return
      this.faults.push(message.text())
    })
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
    await named.or(this.#shown(name)).first().click()
  }

  async type(field: string | RegExp, value: string): Promise<void> {
    const box = this.page.getByLabel(field, { exact: true })
    await box
      .or(this.page.getByPlaceholder(field, { exact: true }))
      .first()
      .fill(value)
  }

  /** A barcode reader types like a very fast keyboard and ends with Enter. */
  async scan(code: string): Promise<void> {
    await this.page.keyboard.type(code, { delay: 3 })
    await this.page.keyboard.press('Enter')
  }

  async goOffline(): Promise<void> {
    this.#online = false
    await this.#context.setOffline(true)
  }

  async goOnline(): Promise<void> {
    this.#online = true
    await this.#context.setOffline(false)
  }

  /** Closes the application and opens it again, as after a power cut. */
  async restart(): Promise<void> {
    // A browser fetches the application anew, a phone has it.
    await this.#context.setOffline(false)
    await this.page.reload()
    await this.#context.setOffline(!this.#online)
  }

  expectNoFaults(): void {
    expect(this.faults, 'errors behind the screen').toEqual([])
  }
}
