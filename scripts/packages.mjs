// Runs before any package is there, on Node 20: nothing but Node's own modules may be used here.
import { spawn } from 'node:child_process'
import { existsSync, mkdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { setTimeout as sleep } from 'node:timers/promises'
import { fileURLToPath } from 'node:url'

export const ROOT = dirname(dirname(fileURLToPath(import.meta.url)))
export const NODE = join(ROOT, 'node_modules/node/bin/node')

const readJson = (path) => JSON.parse(readFileSync(path, 'utf8'))

/** The locked packages that are not there, or there in another version. */
function missingPackages() {
  const { packages } = readJson(join(ROOT, 'package-lock.json'))
  return Object.entries(packages).filter(([path, { version, optional, peer, link }]) => {
    // Optional packages are for other machines; npm decides which of them belong here.
    if (!path || optional || link) return false
    const manifest = join(ROOT, path, 'package.json')
    if (!existsSync(manifest)) return !peer
    return readJson(manifest).version !== version
  })
}

function isAlive(pid) {
  try {
    process.kill(pid, 0)
    return true
  } catch (error) {
    return error.code === 'EPERM'
  }
}

/**
 * Runs `work` while no other process of this folder holds the lock of that name.
 * A lock whose owner was killed is taken over.
 */
export async function withLock(name, work, onWait = () => {}) {
  const lock = join(ROOT, '.cache', `${name}.lock`)
  mkdirSync(dirname(lock), { recursive: true })
  for (let waited = false; ; await sleep(200)) {
    try {
      writeFileSync(lock, String(process.pid), { flag: 'wx' })
      break
    } catch (error) {
      if (error.code !== 'EEXIST') throw error
    }
    let owner = 0
    let age = 0
    try {
      owner = Number(readFileSync(lock, 'utf8'))
      age = Date.now() - statSync(lock).mtimeMs
    } catch {
      continue
    }
    // A lock is empty for a moment between its making and the writing of its owner.
    if (owner ? !isAlive(owner) : age > 2000) {
      rmSync(lock, { force: true })
      continue
    }
    if (!waited) onWait(owner)
    waited = true
  }
  const release = () => rmSync(lock, { force: true })
  process.once('exit', release)
  try {
    return await work()
  } finally {
    process.off('exit', release)
    release()
  }
}

function npm(args) {
  return new Promise((resolve, reject) => {
    const child = spawn('npm', args, { cwd: ROOT, stdio: ['ignore', 'pipe', 'pipe'] })
    let output = ''
    child.stdout.on('data', (part) => (output += part))
    child.stderr.on('data', (part) => (output += part))
    child.on('error', reject)
    child.on('close', (code) =>
      code === 0 ? resolve() : reject(new Error(`npm ${args.join(' ')} failed:\n${output}`)),
    )
  })
}

/** Brings node_modules to what package-lock.json says; two at once would wreck it, so one waits. */
export async function ensurePackages() {
  if (missingPackages().length > 0) {
    await withLock('packages', async () => {
      const missing = missingPackages().length
      if (missing === 0) return
      console.log(`Installing ${missing} packages …`)
      // A running program keeps its other packages when only a few are new.
      await npm([existsSync(join(ROOT, 'node_modules')) ? 'install' : 'ci'])
    })
  }
  if (!existsSync(NODE)) {
    // An interrupted installation leaves the package without what its install script fetches.
    await withLock('packages', () => npm(['rebuild', 'node']))
  }
  if (!existsSync(NODE)) {
    throw new Error('npm left Node 24 out of node_modules: it must be allowed to run its script.')
  }
}
