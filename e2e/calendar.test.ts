/*
 * Taps the arrows of the bill date's calendar six times each, without looking for the arrow again
 * between taps. Six months back and six forward must end at the month in which it began.
 */
import { indiaDay } from '../src/billing/indiaDay'
import { shiftMonth } from '../src/trade/rules/months'
import { istDate } from '../src/ui/dates'
import { test } from './test'

const inWords = (month: string): string =>
  istDate(`${month}-01`, { month: 'long', year: 'numeric' })

test('each press on “‹” goes back a month, and on “›” forward, while the finger stays where it is', async ({
  open,
}) => {
  const phone = await open('full', { signedIn: true, route: { name: 'newPurchaseBill' } })
  const thisMonth = indiaDay().slice(0, 7)
  const leaf = async (name: string) => {
    const arrow = phone.page.getByRole('button', { name, exact: true })
    // Once the sheet has risen.
    await arrow.click({ trial: true })
    // Measured once for all six taps: if a longer month name pushed the arrow aside, the later
    // taps would miss it.
    const { x, y, width, height } = (await arrow.boundingBox())!
    for (let press = 0; press < 6; press++) {
      await phone.page.touchscreen.tap(x + width / 2, y + height / 2)
      await phone.page.waitForTimeout(250)
    }
  }
  await phone.press('Bill date')
  await leaf('Previous')
  await phone.sees(inWords(shiftMonth(thisMonth, -6)))
  await leaf('Next')
  await phone.sees(inWords(thisMonth))
})
