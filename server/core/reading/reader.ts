import { serialize } from 'node:v8'
import { parentPort, workerData } from 'node:worker_threads'
import { Refusal } from '../../frame/refusal'
import { READERS } from './readers'
import { tooLarge } from './tooLarge'

/** What `readApart` is told, in this order. */
export type Told =
  | { ready: true }
  | { read: unknown }
  | { refused: Pick<Refusal, 'status' | 'code' | 'message' | 'details'> }

/** A year of a busy bank account has a third of it. The server takes it in at once, and keeps some of it. */
const MOST_BYTES = 30 * 1024 * 1024

const tell = (told: Told): void => parentPort?.postMessage(told)

const { name, bytes } = workerData as { name: keyof typeof READERS; bytes: Uint8Array }
tell({ ready: true })
try {
  const read = await READERS[name](bytes)
  if (serialize(read).byteLength > MOST_BYTES) throw tooLarge()
  tell({ read })
} catch (failure) {
  if (!(failure instanceof Refusal)) throw failure
  const { status, code, message, details } = failure
  tell({ refused: { status, code, message, details } })
}
