import { DatabaseSync, type StatementSync } from 'node:sqlite'
import { folder } from '#/platform/files.node.js'
import type { Folder } from '#/platform/folder'
import type { Driver, SqlRow, SqlValue } from '#/store/engine/driver'
import type { Application, Surroundings } from './bundle'
import { dateOf, type Clock } from './Clock'
import type { Network } from './Network'
import type { Random } from './random'

const never = new Promise<never>(() => undefined)

type Step = <R>(work: () => R | Promise<R>) => Promise<R>

/** A file is written whole or not at all; the application may end before it or right after. */
const inSteps = (files: Folder, step: Step): Folder => ({
  readText: (path) => step(() => files.readText(path)),
  readBytes: (path, limit) => step(() => files.readBytes(path, limit)),
  write: (path, content) => step(() => files.write(path, content)),
  remove: (path) => step(() => files.remove(path)),
  exists: (path) => step(() => files.exists(path)),
  size: (path) => step(() => files.size(path)),
  list: (path) => step(() => files.list(path)),
  uri: (path) => files.uri(path),
})

/** A phone: its storage outlives the application, which may end at any step and starts anew. */
export class Phone {
  readonly name: string
  readonly network: Network
  app!: Application
  /** Counts the starts of the application. */
  starts = 0
  warnings: string[] = []
  /** How far the phone's own clock is ahead. */
  clockErrorMs = 0
  readonly #clock: Clock
  readonly #random: Random
  readonly #start: (around: Surroundings) => Application
  readonly #disk = new DatabaseSync(':memory:')
  readonly #statements = new Map<string, StatementSync>()
  readonly #secrets = new Map<string, string>()
  readonly #documents = folder()
  /** The step at which the application ends; never while it is Infinity. */
  #lastStep = Infinity
  #steps = 0
  onEnd: () => void = () => undefined

  constructor(
    name: string,
    clock: Clock,
    random: Random,
    network: Network,
    start: (around: Surroundings) => Application,
  ) {
    this.name = name
    this.#clock = clock
    this.#random = random
    this.network = network
    this.#start = start
  }

  /** Starts the application; it will end at its `steps`th access to the disk or the network. */
  start(steps = Infinity): void {
    const life = ++this.starts
    const clock = this.#clock
    this.#steps = 0
    this.#lastStep = steps
    const isAlive = () => this.starts === life

    /** Runs a step, unless the application ends with it: just before the step or right after. */
    const step = async <R>(work: () => R | Promise<R>): Promise<R> => {
      if (!isAlive()) return never
      const isLast = ++this.#steps >= this.#lastStep
      if (isLast && this.#random.chance(0.5)) return this.#end()
      const result = await work()
      if (isLast && isAlive()) return this.#end()
      return isAlive() ? result : never
    }
    const timer = (work: () => void, ms = 0) => clock.after(ms, () => isAlive() && work())
    const repeats = new Map<number, number>()
    const repeat = (work: () => void, ms = 0): number => {
      const tick = () => {
        work()
        if (repeats.has(first)) repeats.set(first, timer(tick, ms))
      }
      const first = timer(tick, ms)
      repeats.set(first, first)
      return first
    }
    const stopRepeating = (id = 0) => {
      clock.cancel(repeats.get(id))
      repeats.delete(id)
    }
    const warn = (...said: unknown[]) => {
      if (isAlive()) this.warnings.push(said.map(String).join(' '))
    }
    this.app = this.#start({
      host: {
        secureStore: {
          get: (key) => step(() => this.#secrets.get(key) ?? null),
          set: (key, value) => step(() => void this.#secrets.set(key, value)),
          del: (key) => step(() => void this.#secrets.delete(key)),
        },
        networkState: async () => ({
          connected: this.network.isConnected,
          reachable: this.network.isConnected,
        }),
        openApplicationFile: async () => this.#driver(step),
        documents: inSteps(this.#documents, step),
      },
      setTimeout: timer,
      clearTimeout: (id) => clock.cancel(id),
      setInterval: repeat,
      clearInterval: stopRepeating,
      Date: dateOf(() => clock.now + this.clockErrorMs),
      crypto: { randomUUID: () => this.#random.uuid() },
      fetch: (url, init) => step(() => this.network.fetch(url, init)),
      console: { warn, error: warn },
    })
    this.app.setVersionSources(this.app.baseVersionFor, async () => this.name)
  }

  /** From now on the application runs on. */
  spare(): void {
    this.#lastStep = Infinity
  }

  /** Everything that is under way stops for good, in the middle of a sentence. */
  #end(): Promise<never> {
    this.starts++
    if (this.#disk.isTransaction) this.#disk.exec('ROLLBACK')
    this.onEnd()
    return never
  }

  /** One statement at a time, in the order asked, and now and then a slow one. */
  #driver(step: <R>(work: () => R) => Promise<R>): Driver {
    let last: Promise<unknown> = Promise.resolve()
    const inTurn = <R>(work: () => R): Promise<R> => {
      const run = last.then(async () => {
        if (this.#random.chance(0.05)) await this.#clock.sleep(this.#random.whole(1, 20))
        return step(work)
      })
      last = run.catch(() => undefined)
      return run
    }
    const statement = (sql: string) => {
      let found = this.#statements.get(sql)
      if (!found) this.#statements.set(sql, (found = this.#disk.prepare(sql)))
      return found
    }
    return {
      all: (sql: string, values: readonly SqlValue[] = []) =>
        inTurn(() => statement(sql).all(...values) as SqlRow[]),
      run: (sql: string, values: readonly SqlValue[] = []) =>
        inTurn(() => void statement(sql).run(...values)),
      close: async () => undefined,
    }
  }
}
