/*
 * Takes four pictures of one screen, or lists the routes when none is named. The arguments are
 * checked first; then `look` starts a browser, a build and a business server with data of its own,
 * joins the last two through `startSite`, and signs in unless told otherwise. Each picture opens
 * the application afresh, waits for it to settle, presses what was asked and saves a file. Errors
 * from all four are gathered in one set and printed after the paths.
 */
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, relative } from 'node:path'
import { parseArgs } from 'node:util'
import { chromium, type Page } from 'playwright-core'
import { GUIDE_SCREENS } from '../src/assistant/areas'
import { LANGUAGES } from '../src/i18n/tr'
import { beginWith } from './lib/beginWith'
import { ensureBrowser } from './lib/browser'
import { type AppName, build } from './lib/builds'
import { signInDevice } from './lib/demo'
import { onEnd } from './lib/onEnd'
import { listRoutes } from './lib/routes'
import { startServer } from './lib/server'
import { startSite } from './lib/site'
import { ROOT } from './packages.mjs'

const USAGE = `npm run look -- ROUTE [--app counter|full] [--lang hi|gu] [--input '{"id":"…"}'] [--trade TRADE] [--press TEXT …]
Saves pictures of a screen into pictures/, at phone and tablet width, light and dark.
--press presses something first; --signed-out shows the screen before anyone signs in.
`
const SIZES = [
  { width: 390, height: 844 },
  { width: 1200, height: 800 },
]

const { values: given, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    app: { type: 'string' },
    lang: { type: 'string', default: 'en' },
    input: { type: 'string', default: '{}' },
    trade: { type: 'string', default: 'kirana' },
    press: { type: 'string', multiple: true, default: [] },
    'signed-out': { type: 'boolean', default: false },
  },
})
const [route] = positionals

/** Until nothing has moved on the screen for a while. */
async function settled(page: Page): Promise<void> {
  await page.waitForLoadState('networkidle')
  await page.evaluate(() => document.fonts.ready)
  // The first start makes the database, and what waits for it moves nothing meanwhile.
  await page
    .waitForFunction(() => !document.querySelector('[role=progressbar]'), null, { timeout: 10_000 })
    .catch(() => {
      // Then the picture shows what does not end.
    })
  // The page has settled when its markup is the same at three looks in a row, 100 ms apart; a
  // change or a visible wait starts the count again. After ten seconds a progress bar no longer
  // counts as busy, so one that never ends cannot hold up the picture.
  let before = ''
  const patience = Date.now() + 10_000
  for (let same = 0; same < 3;) {
    await page.waitForTimeout(100)
    const now = await page.locator('#root').innerHTML()
    // A spinner turns without changing the page.
    const isBusy = (await page.getByRole('progressbar').count()) > 0 && Date.now() < patience
    same = now === before && !isBusy ? same + 1 : 0
    before = now
  }
}

async function look(app: AppName): Promise<void> {
  // A new folder for each run, so that runs do not share a database.
  const data = mkdtempSync(join(tmpdir(), 'till-look-'))
  const [executablePath, folder, server] = await Promise.all([
    ensureBrowser(),
    build(app, 'web'),
    startServer(data, { trades: given.trade, hasPast: true }),
  ])
  const site = await startSite(folder, server.address)
  const browser = await chromium.launch({ executablePath })
  try {
    const session = given['signed-out']
      ? undefined
      : await signInDevice(server.address, given.trade)
    // `name` comes last, so `--input` cannot replace the route. A language code that is not in the
    // list becomes undefined instead of stopping the run.
    const beginning = {
      session,
      lang: LANGUAGES.find(({ code }) => code === given.lang)?.code,
      route: route ? { ...(JSON.parse(given.input) as object), name: route } : undefined,
    }
    const pictures = join(ROOT, 'pictures')
    mkdirSync(pictures, { recursive: true })
    // The four pictures meet mostly the same errors; a set prints each text once.
    const faults = new Set<string>()

    const takePicture = async (size: (typeof SIZES)[number], colorScheme: 'light' | 'dark') => {
      // Each picture has its own context, and so its own storage, though all go on with the same
      // session. That lets them be taken at the same time.
      const context = await browser.newContext({
        viewport: size,
        colorScheme,
        locale: 'en-IN',
        timezoneId: 'Asia/Kolkata',
      })
      await beginWith(context, beginning)
      const page = await context.newPage()
      page.on('pageerror', (error) => faults.add(String(error.stack ?? error)))
      page.on('console', (message) => {
        if (message.type() === 'error') faults.add(message.text())
      })
      await page.goto(site.address)
      await settled(page)
      for (const text of given.press) {
        // The words may be on the screen or only in a label; of several that are visible the first
        // is pressed.
        const named = page
          .getByText(text, { exact: true })
          .or(page.getByLabel(text, { exact: true }))
        // A press that fails is noted as a fault, and the picture is taken all the same, to show
        // what was there instead.
        await named
          .filter({ visible: true })
          .first()
          .click({ timeout: 5000 })
          .catch(() => faults.add(`Nothing on the screen is called “${text}”.`))
        await settled(page)
      }
      const name = [app, route ?? 'start', given.lang, ...given.press, size.width, colorScheme]
      // Each run of other characters becomes one underscore: pressing "Add item" gives
      // `…-en-Add_item-390-light.png`. Letters outside the Latin alphabet are replaced, too.
      const path = join(pictures, `${name.join('-').replace(/[^\w-]+/g, '_')}.png`)
      await page.screenshot({ path })
      return relative(ROOT, path)
    }

    const taken = await Promise.all(
      SIZES.flatMap((size) => [takePicture(size, 'light'), takePicture(size, 'dark')]),
    )
    console.log(taken.join('\n'))
    if (faults.size > 0) console.log(`\nErrors behind the screen:\n${[...faults].join('\n')}`)
  } finally {
    await browser.close()
    // The server's `stop` waits until its process has gone; only then is the folder with its data
    // removed.
    await Promise.all([site.stop(), server.stop()])
    rmSync(data, { recursive: true, force: true })
  }
}

/** By the title that its user reads, so that whoever was told of a screen finds its code. */
function printRoutes(): void {
  const rows = listRoutes().map(({ name, file }) => {
    const titles = GUIDE_SCREENS.filter(({ route }) => route?.name === name)
    // Several guide screens can lead to one route: the one whose id is the route's name goes
    // first, else the first found. A route without any gets a blank title and so sorts to the top.
    const { title = '' } = titles.find(({ id }) => id === name) ?? titles[0] ?? {}
    return `${title.padEnd(34)} ${name.padEnd(18)} ${file}`
  })
  console.log(`${USAGE}\n${rows.toSorted().join('\n')}`)
}

// A signal alone would end Node without its `exit` event, on which `run` relies to stop its
// children.
onEnd()
const app = given.app ?? (route === 'counter' ? 'counter' : 'full')
if (app !== 'counter' && app !== 'full') {
  console.error(USAGE)
  process.exitCode = 1
} else if (route || given['signed-out']) {
  // A mistyped name is refused here, before anything is built or started.
  if (route && !listRoutes().some(({ name }) => name === route)) {
    console.error(`No screen is called ${route}. npm run look lists them.`)
    process.exitCode = 1
  } else await look(app)
} else printRoutes()
