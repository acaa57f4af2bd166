/*
 * Imports a small price list, loses the connection halfway through matching its columns, and
 * brings in the two good rows. The import is then undone, and one of its items is looked for in
 * the recycle bin.
 */
import { test } from './test'

const LIST = `Item name,HSN,Purchase price,MRP,Sale price,GST %,Stock
Steel tumbler,7323,40,75,70,18%,24
Copper jug,7418,500,950,900,18,2
Old torch,8513,90,,120,12,
Lantern,,90,,150,18,
`

test('a list comes into the books, and goes again', async ({ open }) => {
  const phone = await open('full', { signedIn: true, route: { name: 'dataTools' } })
  await phone.sees('fair.csv')
  // The wait begins before the press; begun after it, it could miss the event.
  const choosing = phone.page.waitForEvent('filechooser')
  await phone.press('Choose a .csv or .xlsx')
  await (
    await choosing
  ).setFiles({ name: 'kitchen.csv', mimeType: 'text/csv', buffer: Buffer.from(LIST) })
  await phone.sees(/^kitchen.csv · 4 rows/i)

  // What was chosen is there again when the connection is.
  await phone.press(/^MRP/)
  await phone.goOffline()
  await phone.sees(/^These tools work on the server copy/)
  await phone.goOnline()
  await phone.sees('Barcode')
  // Each press moves the column on to another choice, so it is pressed until the wanted one shows.
  // The limit of 40 lets the test fail, not run on, if that choice never comes.
  for (let taps = 0; taps < 40 && (await phone.page.getByText('MRP (₹)').count()) === 0; taps++) {
    await phone.press(/^MRP/)
  }
  await phone.press('Check the rows')
  await phone.sees('2 of 4 rows are good · 2 have a problem')
  await phone.press('Import the 2 good rows and leave out the 2 with a problem')
  await phone.sees(/^2 items brought in/)

  await phone.press('Check my data')
  await phone.sees(/Everything checks out|Items/)
  await phone.press('Import')
  await phone.press('Undo')
  await phone.sees('2 will go to the recycle bin.')
  await phone.press('Undo import')
  await phone.sees('2 moved to the recycle bin.')
  await phone.press('OK')
  await phone.press('Recycle bin')
  await phone.sees('Steel tumbler')
})
