import type { FileResult } from '../types'

/** Whoever hands on a file gets an answer in every case, never a failure to catch. */
export async function resultOf(work: () => Promise<FileResult | void>): Promise<FileResult> {
  try {
    return (await work()) ?? { ok: true }
  } catch (error) {
    const detail = error instanceof Error ? error.message : String(error)
    return { ok: false, reason: 'failed', detail }
  }
}
