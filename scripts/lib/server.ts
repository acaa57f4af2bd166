import { fork } from 'node:child_process'
import { createServer } from 'node:net'
import { join } from 'node:path'
import { setTimeout as sleep } from 'node:timers/promises'
import { ROOT } from '../packages.mjs'

export type Server = { address: string; greeting: string; stop: () => Promise<void> }

export function freePort(): Promise<number> {
  return new Promise((resolve, reject) => {
    const probe = createServer()
    probe.on('error', reject)
    probe.listen(0, '127.0.0.1', () => {
      const address = probe.address()
      probe.close(() => resolve(typeof address === 'object' && address ? address.port : 0))
    })
  })
}

export function isFree(port: number): Promise<boolean> {
  return new Promise((resolve) => {
    const probe = createServer()
    probe.once('error', () => resolve(false))
    probe.listen(port, '127.0.0.1', () => probe.close(() => resolve(true)))
  })
}

async function answers(address: string): Promise<boolean> {
  try {
    await fetch(address)
    return true
  } catch {
    return false
  }
}

/** The business server as a process of its own; `greeting` tells who can sign in. */
export async function startServer(data: string, port?: number, trades?: string): Promise<Server> {
  const at = port ?? (await freePort())
  const child = fork(
    join(ROOT, 'server/main.ts'),
    ['--port', String(at), '--data', data, ...(trades ? ['--trades', trades] : [])],
    {
      cwd: ROOT,
      silent: true,
      execArgv: ['--import', 'tsx', '--import', join(ROOT, 'scripts/lib/leash.mjs')],
    },
  )
  let output = ''
  const keep = (part: Buffer) => (output += part.toString())
  child.stdout?.on('data', keep)
  child.stderr?.on('data', keep)

  const ended = new Promise<void>((resolve) => child.once('exit', () => resolve()))
  const address = `http://127.0.0.1:${at}`
  while (!(await answers(address))) {
    if (child.exitCode !== null) throw new Error(`The business server did not start:\n${output}`)
    await sleep(30)
  }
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
