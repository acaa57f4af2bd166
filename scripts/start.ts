/*
 * Runs the product on this machine for trying it: one server, and the two web applications as
 * sites that talk to it. The trades and the ports are checked first, so that a wrong setting shows
 * before the slow builds. The server starts before the sites, because they need its address.
 */
import { join } from 'node:path'
import { tradesIn } from '../server/demo/trades'
import { ensureBrowser } from './lib/browser'
import { build } from './lib/builds'
import { onEnd } from './lib/onEnd'
import { isFree, startServer } from './lib/server'
import { startSite } from './lib/site'
import { ROOT } from './packages.mjs'

const PORTS = {
  TILL_PORT: Number(process.env.TILL_PORT ?? 8100),
  TILL_COUNTER_PORT: Number(process.env.TILL_COUNTER_PORT ?? 8101),
  TILL_FULL_PORT: Number(process.env.TILL_FULL_PORT ?? 8102),
}

const running: { stop: () => Promise<void> }[] = []
// The list is read only when the end comes, so it covers what has been started by then.
onEnd(() => Promise.all(running.map(({ stop }) => stop())))

async function start(): Promise<void> {
  // The server says so, too, but only once both applications are built.
  const trades = tradesIn(process.env.TILL_TRADES)
  // A string in place of the trades is the message that says what is wrong with the setting.
  if (typeof trades === 'string') throw new Error(trades)
  for (const [name, port] of Object.entries(PORTS)) {
    if (!(await isFree(port))) {
      throw new Error(`Port ${port} is in use. Choose another one: ${name}=… npm start`)
    }
  }
  console.log('Getting both applications ready; the first time this takes a minute …')
  // Any browser will do for trying it, so a missing Chromium stops nothing here.
  const browser = ensureBrowser().catch((error: Error) => console.log(error.message))
  const [counter, full] = await Promise.all([build('counter', 'web'), build('full', 'web')])
  // Waits for the browser here, so that its message does not land after the addresses below.
  await browser

  const server = await startServer(process.env.TILL_DATA ?? join(ROOT, '.data/server'), {
    port: PORTS.TILL_PORT,
    hasPast: true,
  })
  running.push(server)
  const sites = await Promise.all([
    startSite(counter, server.address, { port: PORTS.TILL_COUNTER_PORT }),
    startSite(full, server.address, { port: PORTS.TILL_FULL_PORT }),
  ])
  running.push(...sites)

  console.log(`
The counter           ${sites[0].address}
The full application  ${sites[1].address}

${server.greeting.trim()}

To end it, press Ctrl+C here or run: kill ${process.pid}`)
}

try {
  await start()
} catch (error) {
  console.error(error instanceof Error ? error.message : error)
  process.exit(1)
}
