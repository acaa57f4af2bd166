import { findBrowser } from '../../server/core/papers/findBrowser'
import { run } from './run'

/** Without these, Hindi and Gujarati are drawn as empty boxes. */
async function hasFonts(): Promise<boolean> {
  try {
    const found = await Promise.all(
      ['hi', 'gu'].map((lang) => run('fc-list', [`:lang=${lang}`, 'family'])),
    )
    return found.every(({ output }) => output.trim() !== '')
  } catch {
    return false
  }
}

// Another installation may be running: a new machine often brings itself up to date.
const QUIET = ['-qq', '-o', 'DPkg::Lock::Timeout=300']

/** False where nobody may install Debian's packages. */
export async function install(packages: readonly string[]): Promise<boolean> {
  const isRoot = process.getuid?.() === 0
  const apt = async (...args: string[]) => {
    const command = ['env', 'DEBIAN_FRONTEND=noninteractive', 'apt-get', ...QUIET, ...args]
    // sudo asks nothing here: it either may or says no.
    return (await (isRoot ? run('env', command.slice(1)) : run('sudo', ['-n', ...command]))).ok
  }
  try {
    const wanted = ['install', '-y', '--no-install-recommends', ...packages]
    // A new machine has no list of packages yet.
    return (await apt(...wanted)) || ((await apt('update')) && (await apt(...wanted)))
  } catch {
    return false
  }
}

/** Chromium and the Indian fonts, installed where that is possible; a sentence where it is not. */
export async function ensureBrowser(): Promise<string> {
  // The pictures of counter jobs are not worth an installation of their own.
  const missing = [
    ...(findBrowser() ? [] : ['chromium']),
    ...((await hasFonts()) ? [] : ['fonts-noto-core', 'fonts-noto-color-emoji']),
  ]
  if (missing.length > 0) {
    console.log(`Installing ${missing.join(' and ')} …`)
    const installed = await install(missing)
    if (!installed && !findBrowser()) {
      throw new Error(
        'No Chromium was found. Install it (sudo apt install chromium fonts-noto-core), or give its path in TILL_BROWSER.',
      )
    }
    if (!installed) {
      console.log('Hindi and Gujarati need a font: sudo apt install fonts-noto-core')
    }
  }
  const browser = findBrowser()
  if (!browser) throw new Error('The browser named in TILL_BROWSER cannot be run.')
  return browser
}
