/*
 * Measures the time to the first words, and the size of the scripts loaded by then, for the two
 * applications and a blank one bundled here. All three are served in the same way and opened in
 * turns, each time in a new browser context. An observer put into the page before its own scripts
 * marks the moment at which text appears, and the figures are read from the browser's performance
 * entries. The medians are only printed; no limit is checked.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build as bundle } from 'esbuild'
import { type Browser, chromium } from 'playwright-core'
import { ensureBrowser } from '../scripts/lib/browser'
import { build } from '../scripts/lib/builds'
import { startServer } from '../scripts/lib/server'
import { startSite } from '../scripts/lib/site'
import { median } from './lib/median'

// How long a new browser takes to the first words of each application, and what it loads for them, on a
// slow tablet; beside a blank application of the same parts, which only says "Blank".
const SLOWED = 4
/**
 * Ten rounds are run, of which nine are counted.
 */
const TIMES = 9

const BLANK = `import { AppRegistry, Text, View } from 'react-native'
AppRegistry.registerComponent('blank', () => () => <View><Text>Blank</Text></View>)
AppRegistry.runApplication('blank', { rootTag: document.getElementById('root') })`

/**
 * Bundles the blank application from text, without a source file, and writes it beside a page that
 * loads it. Packages are looked for from the working directory, so the bench has to be started
 * where they can be found. The folder must not exist yet, but its parent must.
 */
async function blankApplication(folder: string): Promise<string> {
  const { outputFiles } = await bundle({
    stdin: { contents: BLANK, loader: 'jsx', resolveDir: '.' },
    bundle: true,
    minify: true,
    write: false,
    jsx: 'automatic',
    alias: { 'react-native': 'react-native-web' },
    define: { __DEV__: 'false', 'process.env.NODE_ENV': '"production"' },
  })
  mkdirSync(folder)
  writeFileSync(join(folder, 'blank.js'), outputFiles[0]?.contents ?? '')
  writeFileSync(
    join(folder, 'index.html'),
    '<!doctype html><div id="root"></div><script src="/blank.js" defer></script>',
  )
  return folder
}

interface Start {
  ms: number
  bytes: number
}

async function start(browser: Browser, address: string): Promise<Start> {
  // A new context shares no cache with the one before, so every start loads its scripts anew.
  const context = await browser.newContext({ viewport: { width: 1200, height: 800 } })
  context.setDefaultTimeout(120_000)
  const page = await context.newPage()
  const client = await context.newCDPSession(page)
  // Slowed before the page is opened, so that loading and running the scripts are both measured at
  // the slow speed.
  await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWED })
  // Runs before the page's own scripts, when #root is not there yet; that is why the whole
  // document is observed. Text of spaces alone does not count, and after the first words the
  // observer stops, so there is a single mark.
  await page.addInitScript(() => {
    const seen = new MutationObserver(() => {
      if (!document.querySelector('#root')?.textContent?.trim()) return
      seen.disconnect()
      performance.mark('words')
    })
    seen.observe(document, { childList: true, subtree: true, characterData: true })
  })
  await page.goto(address)
  await page.waitForFunction(() => performance.getEntriesByName('words').length > 0)
  // The mark's startTime counts from the start of the navigation, so it is the whole wait. The
  // bytes are those of the unpacked scripts, whether or not they were sent compressed, and a
  // script that comes after the first words may be missing from the sum.
  const measured = await page.evaluate(() => ({
    ms: performance.getEntriesByName('words')[0]?.startTime ?? NaN,
    bytes: performance
      .getEntriesByType('resource')
      .filter(({ name }) => name.endsWith('.js'))
      .reduce((sum, entry) => sum + (entry as PerformanceResourceTiming).decodedBodySize, 0),
  }))
  await context.close()
  return measured
}

const data = mkdtempSync(join(tmpdir(), 'bench-'))
/**
 * The order counts: the sites and their times follow the folders, and the table takes 0 as blank,
 * 1 as counter and 2 as full.
 */
const [executablePath, server, ...folders] = await Promise.all([
  ensureBrowser(),
  startServer(join(data, 'server')),
  blankApplication(join(data, 'blank')),
  build('counter', 'web'),
  build('full', 'web'),
])
const sites = await Promise.all(folders.map((folder) => startSite(folder, server.address)))
const browser = await chromium.launch({ executablePath })
try {
  const starts = sites.map((): Start[] => [])
  // In turns, so that a busy machine slows all of them; the first round only warms up.
  for (let i = 0; i <= TIMES; i++) {
    for (const [at, { address }] of sites.entries()) {
      const measured = await start(browser, address)
      if (i > 0) starts[at]?.push(measured)
    }
  }
  // A megabyte is a million bytes here: 1,500,000 bytes are shown as 1.50 MB.
  const row = (all: readonly Start[] = []) => ({
    'first words': `${median(all.map(({ ms }) => ms)).toFixed(0)} ms`,
    scripts: `${(median(all.map(({ bytes }) => bytes)) / 1e6).toFixed(2)} MB`,
  })
  console.table({ blank: row(starts[0]), counter: row(starts[1]), full: row(starts[2]) })
} finally {
  await browser.close()
  await Promise.all([...sites.map((site) => site.stop()), server.stop()])
  rmSync(data, { recursive: true, force: true })
}
