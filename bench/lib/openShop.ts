/*
 * Prepares the browser, the web build and a server on a fresh temporary folder side by side, then
 * starts the site, which needs the build's folder and the server's address. The caller must call
 * close, also after a failure.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium } from 'playwright-core'
import { ensureBrowser } from '../../scripts/lib/browser'
import { type AppName, build } from '../../scripts/lib/builds'
import { startServer } from '../../scripts/lib/server'
import { startSite } from '../../scripts/lib/site'

/** An application in the browser, and a server with a demo shop of its own. */
export async function openShop(app: AppName) {
  const data = mkdtempSync(join(tmpdir(), 'bench-'))
  const [executablePath, folder, server] = await Promise.all([
    ensureBrowser(),
    build(app, 'web'),
    startServer(data),
  ])
  const site = await startSite(folder, server.address)
  const browser = await chromium.launch({ executablePath })
  return {
    browser,
    server,
    site,
    async close() {
      await browser.close()
      await Promise.all([site.stop(), server.stop()])
      // Removed last, once the server that was given this folder has stopped.
      rmSync(data, { recursive: true, force: true })
    },
  }
}
