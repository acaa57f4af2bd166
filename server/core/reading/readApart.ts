import { Worker } from 'node:worker_threads'
import { join } from 'node:path'
import { Refusal } from '../../frame/refusal'
import type { Told } from './reader'
import type { READERS } from './readers'
import { tooLarge } from './tooLarge'

type Readers = typeof READERS

/** The longest real papers and lists take a tenth of either. */
const LONGEST_MS = 12_000
const MOST_MEMORY_MB = 700

function start(name: keyof Readers, bytes: Uint8Array): Promise<unknown> {
  const worker = new Worker(join(import.meta.dirname, 'reader.ts'), {
    workerData: { name, bytes },
    execArgv: ['--import', 'tsx'],
    resourceLimits: { maxOldGenerationSizeMb: MOST_MEMORY_MB },
  })
  const before = process.memoryUsage.rss()
  const grownMb = () => (process.memoryUsage.rss() - before) / 1024 / 1024
  let watch: NodeJS.Timeout | undefined
  const reading = new Promise((resolve, reject) => {
    worker.on('message', (told: Told) => {
      if ('read' in told) resolve(told.read)
      else if ('refused' in told) {
        const { status, code, message, details } = told.refused
        reject(new Refusal(status, code, message, details))
      } else {
        const until = performance.now() + LONGEST_MS
        // What is unpacked lies outside of the heap that the worker is limited to.
        watch = setInterval(() => {
          if (performance.now() > until || grownMb() > MOST_MEMORY_MB) reject(tooLarge())
        }, 100)
      }
    })
    worker.on('error', (failure: Error & { code?: string }) =>
      reject(failure.code === 'ERR_WORKER_OUT_OF_MEMORY' ? tooLarge() : failure),
    )
    worker.on('exit', () => reject(new Error(`The reader of a ${name} file ended without a word.`)))
  })
  return reading.finally(() => {
    clearInterval(watch)
    return worker.terminate()
  })
}

let last: Promise<unknown> = Promise.resolve()

/**
 * Reads a file beside the server, within a limit of time and memory, and one at a time: every till of every shop
 * would wait for a small file that unpacks to gigabytes.
 */
export function readApart<Name extends keyof Readers>(
  name: Name,
  bytes: Uint8Array,
): Promise<Awaited<ReturnType<Readers[Name]>>> {
  const reading = last.then(() => start(name, bytes))
  last = reading.catch(() => undefined)
  return reading as Promise<Awaited<ReturnType<Readers[Name]>>>
}
