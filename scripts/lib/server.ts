import { fork } from 'node:child_process'
import { createServer } from 'node:net'
import { join } from 'node:path'
import { setTimeout as sleep } from 'node:timers/promises'
import { ROOT } from '../packages.mjs'
import { buildServer } from './builds'

export type Server = { address: string; greeting: string; stop: () => Promise<void> }

export function isFree(port: number): Promise<boolean> {
  return new Promise((resolve) => {
    const probe = createServer()
    probe.once('error', () => resolve(false))
    probe.listen(port, '127.0.0.1', () => probe.close(() => resolve(true)))
  })
}

interface ServerOptions {
  /** Without one the system gives a port that nobody can take in between. */
  port?: number
  trades?: string | undefined
  /** Whether the grocer has ten weeks of sales: for people, who look at it. Tests add up their own. */
  hasPast?: boolean
  /** What `buildServer` gave, for those who start many. */
  program?: string
}

/** The business server as a process of its own; `greeting` tells who can sign in. */
export async function startServer(
  data: string,
  { port = 0, trades, hasPast = false, program }: ServerOptions = {},
): Promise<Server> {
  const child = fork(
    program ?? (await buildServer()),
    [
      '--port',
      String(port),
      '--data',
      data,
      ...(trades ? ['--trades', trades] : []),
      ...(hasPast ? ['--past'] : []),
    ],
    {
      cwd: ROOT,
      silent: true,
      execArgv: ['--enable-source-maps', '--import', join(ROOT, 'scripts/lib/leash.mjs')],
    },
  )
  let output = ''
  const keep = (part: Buffer) => (output += part.toString())
  child.stdout?.on('data', keep)
  child.stderr?.on('data', keep)

  const ended = new Promise<void>((resolve) => child.once('exit', () => resolve()))
  const portTold = () => /^Server: \S+:(\d+)\//m.exec(output)?.[1]
  while (!portTold()) {
    if (child.exitCode !== null) throw new Error(`The business server did not start:\n${output}`)
    await sleep(30)
  }
  const address = `http://127.0.0.1:${portTold()}`
  // By the time that it answers it has told the rest, too.
  await fetch(address)
  const greeting = output
  child.stdout?.off('data', keep).pipe(process.stdout)
  child.stderr?.off('data', keep).pipe(process.stderr)
  return {
    address,
    greeting,
    stop: async () => {
      child.kill()
      await ended
    },
  }
}
