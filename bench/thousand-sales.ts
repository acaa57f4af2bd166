import { asOwner } from '../e2e/asOwner'
import { openShop } from './lib/openShop'
import { openTill } from './lib/openTill'
import { until } from './lib/until'

// A till runs from morning to night. What a sale leaves in its memory has to go again: otherwise a cheap tablet slows
// down towards evening, and is closed by the system in the middle of a sale.
const SALES = 1000
const LOOK_EACH = 100
/** The first ones fill what is kept on purpose. After them the browser's compiled code and its list to undo typing grow. */
const WARM = 300
const MOST_KB = 2

const BISCUITS = '8900000100019'

const shop = await openShop('counter')
try {
  const ask = await asOwner(shop.server.address)
  const { page, context, press, add } = await openTill(shop)
  const devtools = await context.newCDPSession(page)
  const bills = async () =>
    (await ask<{ pagination: { total: number } }>('GET', '/invoices?status=ISSUED&limit=1'))
      .pagination.total
  const usedKb = async () => {
    await devtools.send('HeapProfiler.collectGarbage')
    const { usedSize } = await devtools.send('Runtime.getHeapUsage')
    return usedSize / 1024
  }
  const looks: { sales: number; kb: number }[] = []
  for (let sales = 1; sales <= SALES; sales++) {
    await add(BISCUITS)
    await press(/^Pay ₹/)
    await press('Exact')
    await press(/^Save sale/)
    await press('New sale')
    if (sales % LOOK_EACH > 0) continue
    // No cashier sells as fast as this, and the till shows how many bills still wait for the books.
    // A connection that lay idle meanwhile may just be closing: then it is asked again.
    await until(async () => (await bills().catch(() => null)) === sales)
    const kb = await usedKb()
    looks.push({ sales, kb })
    console.log(`${sales} sales: ${(kb / 1024).toFixed(1)} MB`)
  }
  const [from, to] = [looks.find(({ sales }) => sales >= WARM), looks.at(-1)]
  const perSale = from && to ? (to.kb - from.kb) / (to.sales - from.sales) : NaN
  console.log(
    `After the first ${WARM}, a sale leaves ${perSale.toFixed(1)} KB in the till's memory.`,
  )
  if (!(perSale <= MOST_KB)) {
    console.log(`At most ${MOST_KB} KB was agreed.`)
    process.exitCode = 1
  }
} finally {
  await shop.close()
}
