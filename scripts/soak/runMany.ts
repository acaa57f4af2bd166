import { fileURLToPath } from 'node:url'
import { run } from '../lib/run'

const SOAK = fileURLToPath(new URL('../soak.ts', import.meta.url))

/** Tries the days in processes of their own; gives what went wrong, each failure with its seed. */
export async function runMany(first: number, count: number, processes: number): Promise<string> {
  const share = Math.ceil(count / processes)
  const finished = await Promise.all(
    Array.from({ length: processes }, (_, i) => {
      const from = first + i * share
      const days = [from, Math.min(share, first + count - from)].map(String)
      return run(process.execPath, ['--import', 'tsx', SOAK, ...days])
    }),
  )
  return finished.map(({ ok, output }) => (ok ? '' : output)).join('')
}
