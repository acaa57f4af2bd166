import { readFileSync } from 'node:fs'
import { chromium } from 'playwright-core'
import { ensureBrowser } from './lib/browser'
import { APPS } from './lib/builds'

const PIXELS = 1024

// Draws assets/*.svg as the pictures from which Android's icons and first screens are made:
// node scripts/run.mjs icons
const browser = await chromium.launch({ executablePath: await ensureBrowser() })
const page = await browser.newPage({ viewport: { width: PIXELS, height: PIXELS } })
for (const app of APPS) {
  await page.setContent(
    `<style>body { margin: 0 } svg { display: block }</style>${readFileSync(`assets/${app}.svg`, 'utf8')}`,
  )
  await page.screenshot({ path: `assets/${app}.png`, omitBackground: true })
}
await browser.close()
