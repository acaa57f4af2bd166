import { join } from 'node:path'
import { ROOT } from '../packages.mjs'
import { run } from './run'

const FOLDERS: Partial<Record<NodeJS.Platform, string>> = {
  linux: 'linux64-bin',
  darwin: 'osx-bin',
  win32: 'win64-bin',
}

/** What the phone's engine cannot even read, such as a newer kind of syntax, is refused here. */
export async function compileForHermes(script: string): Promise<void> {
  const folder = FOLDERS[process.platform] ?? 'linux64-bin'
  const compiler = join(ROOT, 'node_modules/hermes-compiler/hermesc', folder, 'hermesc')
  const out = `${script}.hbc`
  const { ok, output } = await run(compiler, ['-O0', '-w', '-emit-binary', '-out', out, script])
  if (!ok) throw new Error(`Phones cannot read the application:\n${output}`)
}
