/*
 * Polls an async condition every 20 milliseconds and throws once two minutes have passed.
 */
import { setTimeout as sleep } from 'node:timers/promises'

const MOST_MS = 120_000

export async function until(isSo: () => Promise<boolean>): Promise<void> {
  for (const start = Date.now(); !(await isSo()); await sleep(20)) {
    if (Date.now() - start > MOST_MS) throw new Error('That never came.')
  }
}
