/*
 * Compiles the project's Kotlin with the compiler from node_modules and gives an empty string on
 * success or the messages on failure. Java is looked for first and installed if absent, and the
 * classes land in a temporary folder that nobody reads.
 */
import { globSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { install } from '../lib/browser'
import { run } from '../lib/run'
import { ROOT } from '../packages.mjs'

const LIBRARIES = join(ROOT, 'node_modules/kotlin-compiler/lib')
const COMPILER = 'org.jetbrains.kotlin.cli.jvm.K2JVMCompiler'

async function ensureJava(): Promise<void> {
  // A run that rejects becomes null, which counts as no Java.
  const isThere = () => run('java', ['-version']).catch(() => null)
  if (await isThere()) return
  console.log('Installing Java …')
  await install(['default-jre-headless'])
  if (await isThere()) return
  throw new Error('The Kotlin compiler needs Java: sudo apt install default-jre-headless')
}

/** Our own modules, compiled beside stand-ins for what they use of Android: its SDK is not needed. */
export async function compileKotlin(): Promise<string> {
  await ensureJava()
  const out = mkdtempSync(join(tmpdir(), 'till-kotlin-'))
  const libraries = ['kotlin-stdlib.jar', 'kotlinx-coroutines-core-jvm.jar']
  try {
    // The first class path is for the Java process and holds the compiler itself; java expands the
    // `*`. The second, after the compiler's name, is for the code being compiled. It has to name
    // the standard library because of -no-stdlib.
    const { ok, output } = await run('java', [
      '-XX:TieredStopAtLevel=1',
      '-XX:+UseSerialGC',
      '-cp',
      join(LIBRARIES, '*'),
      COMPILER,
      '-no-stdlib',
      '-no-reflect',
      '-Werror',
      '-d',
      out,
      '-cp',
      libraries.map((name) => join(LIBRARIES, name)).join(':'),
      ...globSync(['modules/*/android/**/*.kt', 'scripts/phone/kotlin/*.kt'], { cwd: ROOT }),
    ])
    return ok
      ? ''
      : `${output}\nWhat is unresolved of Android itself is added to scripts/phone/kotlin/.`
  } finally {
    rmSync(out, { recursive: true, force: true })
  }
}
