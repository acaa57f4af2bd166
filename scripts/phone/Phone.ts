import { setTimeout as sleep } from 'node:timers/promises'
import vm from 'node:vm'
import { buildSync } from 'esbuild'
import type { Route } from '#/shell/areas'
import type { Shell } from '#/shell/areaRoutes'
import { type Bundle, explained, filesAt, notingRuns } from './bundle'
import type { Android } from './native'
import type { Outside } from './native/outside'

const PATIENCE_MS = 60_000
/** From one touch to the next, as quickly as a person can. */
const TOUCH_MS = 150

let nativeSide: vm.Script | undefined

/** Android's side of the application, built for the phone's own engine. */
function nativeScript(): vm.Script {
  const entry = { entryPoints: [`${import.meta.dirname}/native/index.ts`], bundle: true }
  const [file] = buildSync({ ...entry, globalName: 'native', write: false }).outputFiles
  return new vm.Script(`${file?.text}; native.android`, { filename: 'android.js' })
}

const matches = (wanted: string | RegExp) => (text: string | undefined) =>
  typeof wanted === 'string' ? wanted === text : wanted.test(text ?? '')

/**
 * A phone on which one application runs, told what its user does and sees. The application is the
 * one that shops install, with all that only phones load; Android is made up. Sizes and places on the
 * screen, the keyboard and our Kotlin code are not there.
 */
export class Phone {
  /** Errors with their stack, and warnings in the log. */
  readonly #faults: string[] = []
  #bundle: Bundle | undefined
  /** Requests that are not answered yet. */
  #waiting = 0
  readonly #context = vm.createContext()
  readonly #native: Android

  /** Whatever address the application asks, `server` answers. */
  constructor(server: string) {
    const outside: Outside = {
      node: process.getBuiltinModule.bind(process),
      width: 360,
      height: 780,
      fault: (error) => this.#faults.push(String((error as Error | null)?.stack ?? error)),
      ask: async (url, options) => {
        const { pathname, search } = new URL(url)
        this.#waiting++
        try {
          return await fetch(new URL(pathname + search, server), options)
        } finally {
          this.#waiting--
        }
      },
    }
    Object.assign(this.#context, { outside })
    nativeSide ??= nativeScript()
    this.#native = nativeSide.runInContext(this.#context) as Android
  }

  async start(bundle: Bundle): Promise<void> {
    this.#bundle = bundle
    vm.runInContext(notingRuns(bundle.code), this.#context, { filename: bundle.path })
    // It registers itself after a moment.
    await sleep(0)
    this.#native.call('AppRegistry', 'runApplication', 'main', { rootTag: 1, fabric: true })
  }

  /** The application's own files that have run so far. */
  filesRun(): string[] {
    const places = vm.runInContext('[...modulesRun]', this.#context) as number[]
    return this.#bundle ? filesAt(this.#bundle, places) : []
  }

  /** What went wrong behind the screen, the first thing first. */
  faults(): string[] {
    const bundle = this.#bundle
    return bundle ? this.#faults.map((fault) => explained(fault, bundle)) : this.#faults
  }

  /** Waits until `look` finds something; where it never does, the error says what was on the screen. */
  async until<T>(
    look: () => T | Promise<T>,
    wish: string,
  ): Promise<Exclude<T, false | null | undefined>> {
    // The phone runs in this very process: it may be busy until after the end, so there is a last look.
    let isOver = false
    for (const end = Date.now() + PATIENCE_MS; !isOver; await sleep(20)) {
      isOver = Date.now() >= end
      const found = await look()
      if (found) return found as Exclude<T, false | null | undefined>
    }
    const shown = `${wish}. On the screen: ${this.texts().join(' | ')}`
    // What went wrong first is more often the cause than what the user then misses.
    throw new Error([shown, ...this.faults().slice(0, 1)].join('\nBefore that: '))
  }

  texts(): string[] {
    return this.#native.screen.texts()
  }

  sees(text: string | RegExp): Promise<string> {
    return this.until(() => this.texts().find(matches(text)), `Nowhere stands ${text}`)
  }

  #button(name: string | RegExp) {
    const find = () =>
      this.#native.screen.buttons().findLast(({ names }) => names.some(matches(name)))
    return this.until(find, `Nothing to press says ${name}`)
  }

  #field(name: string | RegExp) {
    const find = () =>
      this.#native.screen.fields().findLast(({ names }) => names.some(matches(name)))
    return this.until(find, `No field is called ${name}`)
  }

  /** Presses a button, a row or a tile by the words on it. */
  async press(name: string | RegExp): Promise<void> {
    const button = await this.#button(name)
    button.press()
    await sleep(TOUCH_MS)
  }

  /** Presses a button twice, as some do by habit. By the second time `next` lies under the finger. */
  async pressTwice(name: string | RegExp, next: string | RegExp): Promise<void> {
    const first = (await this.#button(name)).press()
    await sleep(TOUCH_MS)
    const below = await this.#button(next)
    below.press({ ...first, timeStamp: first.timeStamp + TOUCH_MS })
    await sleep(TOUCH_MS)
  }

  /** Presses a button while the phone is busy: it hears of that after the rest. */
  async pressBefore(name: string | RegExp, rest: () => Promise<unknown>): Promise<void> {
    const button = await this.#button(name)
    const hear = button.pressUnheard()
    await rest()
    hear()
    await sleep(TOUCH_MS)
  }

  async type(name: string | RegExp, text: string): Promise<void> {
    const field = await this.#field(name)
    field.type(text)
    await sleep(TOUCH_MS)
  }

  /** Types, and presses a button, while the phone is busy: it hears of both at once. */
  async typeAndPress(name: string | RegExp, text: string, then: string | RegExp): Promise<void> {
    const [field, button] = [await this.#field(name), await this.#button(then)]
    field.type(text)
    button.press()
    await sleep(TOUCH_MS)
  }

  /**
   * A barcode reader types where the focus is and ends with Enter. With no field in focus Android
   * would give its keys to the first button, which sells the wrong item.
   */
  async scan(code: string): Promise<void> {
    const field = await this.until(
      () => this.#native.screen.focused(),
      'No field has the focus, so a reader would press a button',
    )
    field.type(code)
    field.enter(code)
    await sleep(TOUCH_MS)
  }

  /** Opens a screen as the application's own buttons do, and goes back from it. */
  async visit(route: Route): Promise<void> {
    const shell = this.#native.screen.given('shell') as Shell | undefined
    if (!shell) throw new Error('No screen is open from which another could be opened')
    const before = this.texts().join('\n')
    shell.open(route)
    await this.until(() => this.texts().join('\n') !== before, `${route.name} does not open`)
    await sleep(TOUCH_MS)
    await this.until(() => this.#waiting === 0, `${route.name} never ends asking the server`)
    await sleep(TOUCH_MS)
    shell.back()
    await sleep(0)
  }
}
