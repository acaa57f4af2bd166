import { parentPort, workerData } from 'node:worker_threads'
import { Refusal } from '../../frame/refusal'
import { READERS } from './readers'

/** What `readApart` is told, in this order. */
export type Told =
  | { ready: true }
  | { read: unknown }
  | { refused: Pick<Refusal, 'status' | 'code' | 'message' | 'details'> }

const tell = (told: Told): void => parentPort?.postMessage(told)

const { name, bytes } = workerData as { name: keyof typeof READERS; bytes: Uint8Array }
tell({ ready: true })
try {
  tell({ read: await READERS[name](bytes) })
} catch (failure) {
  if (!(failure instanceof Refusal)) throw failure
  const { status, code, message, details } = failure
  tell({ refused: { status, code, message, details } })
}
