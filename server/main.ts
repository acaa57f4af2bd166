import { serve } from '@hono/node-server'
import { join, resolve } from 'node:path'
import { parseArgs } from 'node:util'
import { AREAS } from './areas/table'
import { foldersOnDisk, setFolders } from './core/backups/folders'
import { renewData } from './core/older/steps'
import { renewTables } from './core/older/tables'
import { outboxFile, setOutbox } from './core/alerts/outbox'
import { setReleases } from './core/devices/releases'
import { archiveOldShop } from './demo/archiveOldShop'
import { deliverGoogleTokens } from './demo/googleTokens'
import { lockOwner } from './demo/lockOwner'
import { seedShop } from './demo/seedShop'
import { signInText } from './demo/signIn'
import { tradesIn } from './demo/trades'
import { createApp } from './frame/app'
import { runClockwork } from './frame/clockwork'
import { Database } from './frame/database'
import { setSealKey } from './frame/sealed'
import { keptSecret } from './frame/tokens'

const { values: given } = parseArgs({
  options: {
    port: { type: 'string', default: process.env.TILL_PORT ?? '8100' },
    host: { type: 'string', default: process.env.TILL_HOST ?? '127.0.0.1' },
    data: { type: 'string', default: process.env.TILL_DATA ?? '.data/server' },
    /** Demo shops to have, by trade, separated by commas; without any, the grocer’s. */
    trades: { type: 'string', default: process.env.TILL_TRADES ?? '' },
    /** Gives the grocer ten weeks of sales, where the shop is new. */
    past: { type: 'boolean', default: false },
    /** Locks the application of the demo shops' owners. */
    pin: { type: 'string', default: process.env.TILL_PIN ?? '' },
    /** Browser origins beside those of this machine, separated by commas. */
    origins: { type: 'string', default: process.env.TILL_ORIGINS ?? '' },
  },
})

const trades = tradesIn(given.trades)
if (typeof trades === 'string') {
  console.error(trades)
  process.exit(1)
}
const folder = resolve(given.data)
const secret = keptSecret(join(folder, 'secret'))
setSealKey(secret)
let setTo: number | null = null
const database = new Database(join(folder, 'shop.db'), () => setTo ?? Date.now())
renewTables(database)
const app = createApp({
  areas: AREAS,
  secret,
  database,
  origins: given.origins.split(',').filter(Boolean),
})
renewData(database)
for (const trade of trades) {
  const hasPast = given.past && trade === 'kirana'
  seedShop(database, trade, hasPast ? (to) => (setTo = to) : undefined)
  if (/^\d{4,6}$/.test(given.pin)) lockOwner(database, trade, given.pin)
}
const outbox = join(folder, 'outbox.txt')
setOutbox(outboxFile(outbox))
setFolders(foldersOnDisk(folder))
setReleases(join(folder, 'releases.json'))
deliverGoogleTokens(database)
if (trades.includes('kirana')) archiveOldShop(database, secret)

const wanting = {
  fetch: app.fetch,
  port: Number(given.port),
  hostname: given.host,
  // A phone reads an answer once all is sent: cut off after half a second, it would never hear that its photo was
  // refused, or that its session has run out.
  autoCleanupIncoming: false,
}
const server = serve(wanting, ({ port }) => {
  console.log(`Server: http://${given.host}:${port}/api/v1  (data in ${folder})`)
  console.log(signInText(trades))
  console.log(`  Codes and Google tokens are in ${outbox}`)
})

const clockwork = setInterval(() => runClockwork(database, AREAS), 60_000)

server.once('error', (failure) => {
  console.error(`The server cannot use port ${given.port}: ${failure.message}`)
  process.exit(1)
})

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, () => {
    clearInterval(clockwork)
    server.close()
    database.close()
    process.exit(0)
  })
}
