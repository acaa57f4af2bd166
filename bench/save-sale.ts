import { asOwner } from '../e2e/asOwner'
import { signInToDemo } from '../scripts/lib/demo'
import { fillShop } from './lib/fillShop'
import { median } from './lib/median'
import { openShop } from './lib/openShop'
import { openTill, type Till } from './lib/openTill'
import { until } from './lib/until'

// From "Save sale" to "Sale saved" on a slow tablet: with 15,000 items and 3,000 customers it may take three times as
// long as with 150 and none. And a quick cashier's very first sale is saved, too: "Save sale" right after "Exact", while
// the till is still taking in the shop.
const SIZES = { big: { items: 15_000, customers: 3000 }, small: { items: 150, customers: 0 } }
const SLOWED = 4
const ROUNDS = 12
const MOST_TIMES = 3
const AT_ONCE = 50

const BISCUITS = '8900000100019'

async function openSized({ items, customers }: (typeof SIZES)['big']) {
  const shop = await openShop('counter')
  const ask = await asOwner(shop.server.address)
  const { accessToken } = await signInToDemo(shop.server.address)
  await fillShop(shop.server.address, accessToken, items)
  for (let at = 0; at < customers; at += AT_ONCE) {
    await Promise.all(
      Array.from({ length: AT_ONCE }, (_, i) =>
        ask('POST', '/contacts', { displayName: `Xenia ${at + i}` }),
      ),
    )
  }
  const till = await openTill(shop, { isWhole: true })
  const devtools = await till.context.newCDPSession(till.page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWED })
  const bills = async () =>
    (await ask<{ items: unknown[] }>('GET', '/invoices?limit=100')).items.length
  return { shop, till, bills }
}

async function save({ page, press, add }: Till): Promise<number> {
  await page.bringToFront()
  await add(BISCUITS)
  await press(/^Pay ₹/)
  await press('Exact')
  const start = performance.now()
  await press(/^Save sale/)
  await page.getByText('Sale saved').waitFor()
  const took = performance.now() - start
  await press('New sale')
  return took
}

/** Presses "Save sale" with the first picture after "Exact", which is sooner than any hand. */
async function saveAtOnce({ page, press, add }: Till): Promise<number> {
  await add(BISCUITS)
  await press(/^Pay ₹/)
  await page.getByText('Exact', { exact: true }).waitFor()
  const pressed = await page.evaluate(async () => {
    const press = (words: RegExp) =>
      [...document.querySelectorAll<HTMLElement>('[role=button], button')]
        .find((one) => words.test(one.textContent ?? ''))
        ?.click()
    press(/^Exact$/)
    await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)))
    const at = performance.now()
    press(/^Save sale/)
    return at
  })
  await page.getByText('Sale saved').waitFor()
  const took = (await page.evaluate(() => performance.now())) - pressed
  await press('New sale')
  return took
}

const big = await openSized(SIZES.big)
const small = await openSized(SIZES.small)
try {
  await big.till.page.bringToFront()
  await big.till.page.reload()
  await big.till.unlock()
  const first = await saveAtOnce(big.till)
  console.log(
    `The first sale after a start is saved at the first press, in ${first.toFixed(0)} ms.`,
  )

  const rounds: { many: number; few: number }[] = []
  // In turns, so that a busy machine slows both; the first round only warms up.
  for (let round = 0; round <= ROUNDS; round++) {
    rounds.push({ many: await save(big.till), few: await save(small.till) })
  }
  const [many, few] = (['many', 'few'] as const).map((size) =>
    median(rounds.slice(1).map((round) => round[size])),
  )
  const times = (many ?? NaN) / (few ?? NaN)
  console.log(
    `A sale is saved in ${many?.toFixed(0)} ms with ${SIZES.big.items} items, in ${few?.toFixed(0)} ms with ${SIZES.small.items}: ${times.toFixed(1)} times`,
  )
  if (!(times <= MOST_TIMES)) {
    console.log(`At most ${MOST_TIMES} times was agreed.`)
    process.exitCode = 1
  }
  const saved = ROUNDS + 2
  await until(async () => (await big.bills()) >= saved)
  const sold = await big.bills()
  if (sold !== saved) {
    console.log(`${saved} sales were saved, and the books have ${sold}.`)
    process.exitCode = 1
  }
} finally {
  await Promise.all([big.shop.close(), small.shop.close()])
}
