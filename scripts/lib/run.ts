/*
 * Starts a child process, gathers both its output streams into one text and settles when it
 * closes. A nonzero exit code still resolves, with `ok: false`; a program that cannot start or is
 * ended by a signal rejects.
 */
import { spawn } from 'node:child_process'

export type Finished = { ok: boolean; output: string }

/** Runs a program to its end and keeps what it says. */
export function run(
  command: string,
  args: readonly string[],
  env: Readonly<Record<string, string>> = {},
): Promise<Finished> {
  return new Promise((resolve, reject) => {
    const child = spawn(command, args, {
      stdio: ['ignore', 'pipe', 'pipe'],
      env: { ...process.env, ...env },
    })
    const parts: Buffer[] = []
    child.stdout.on('data', (part: Buffer) => parts.push(part))
    child.stderr.on('data', (part: Buffer) => parts.push(part))
    child.on('error', reject)
    // Unlike `exit`, `close` waits for both streams to end.
    child.on('close', (code, signal) => {
      // Decoding after joining keeps a character whole that was split between two parts.
      const output = Buffer.concat(parts).toString()
      if (!signal) return resolve({ ok: code === 0, output })
      // What it has said until then is no answer.
      const why = signal === 'SIGKILL' ? ': this machine may have run out of memory' : ''
      reject(new Error(`${command} was ended by ${signal}${why}.\n${output}`.trim()))
    })
    const stop = () => child.kill()
    process.once('exit', stop)
    child.once('close', () => process.off('exit', stop))
  })
}
