// `node scripts/run.mjs NAME …` installs what is missing, then runs scripts/NAME.ts on Node 24.
import { spawn } from 'node:child_process'
import { delimiter, join } from 'node:path'
import { ensurePackages, NODE, ROOT } from './packages.mjs'

const [name, ...args] = process.argv.slice(2)

try {
  await ensurePackages()
} catch (error) {
  console.error(error.message)
  process.exit(1)
}

const bin = join(ROOT, 'node_modules/.bin')
const child = spawn(
  NODE,
  [
    '--import',
    'tsx',
    '--import',
    join(ROOT, 'scripts/lib/leash.mjs'),
    join(ROOT, 'scripts', `${name}.ts`),
    ...args,
  ],
  {
    cwd: ROOT,
    stdio: ['inherit', 'inherit', 'inherit', 'ipc'],
    env: { ...process.env, PATH: `${bin}${delimiter}${process.env.PATH}` },
  },
)
// The terminal sends Ctrl+C to both; what another process sends comes here alone.
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
  process.on(signal, () => child.kill(signal))
}
// npm's shell passes no signal on: when it is gone, nobody would end what runs here.
if (process.env.npm_lifecycle_event) {
  const shell = process.ppid
  setInterval(() => process.ppid === shell || child.kill('SIGTERM'), 500).unref()
}
child.on('exit', (code, signal) => process.exit(code ?? (signal ? 1 : 0)))
