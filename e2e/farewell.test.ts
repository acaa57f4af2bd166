/*
 * Brings a CSV of three items in through the import screen, then reads one back from the server to
 * see how its cells were understood. A second signed-in device then deletes the business, which
 * takes an emailed code and the typed name. Deletion comes last because the import and the owner's
 * reads need the shop.
 */
import { expect } from 'vitest'
import { asOwner } from './asOwner'
import { codeFor } from './newAccount'
import { test } from './test'
import { OWNER } from '../server/demo/signIn'

/**
 * Quotes keep the commas inside a cell, 405 must come out as 0405, and an inch mark stands in an
 * unquoted cell. The rusk's 12% is the row left out.
 */
const OLD_SHOP = `Item Name,HSN,Purchase Price,Sale Price,GST %,Stock
"Ghee, 1 kg",405,900,"1,249.75",5%,"1,500.250"
Pipe 1/2",3917,30,50,18,
Tea-time rusk,1905,8,10,12%,
`

test('an old shop comes in from a file, and a business leaves for good', async ({
  open,
  server,
  outbox,
}) => {
  const phone = await open('full', { signedIn: true, route: { name: 'importShop' } })
  // Listening starts before the press, or the chooser could open unheard.
  const choosing = phone.page.waitForEvent('filechooser')
  await phone.press('Choose a file')
  await (
    await choosing
  ).setFiles({ name: 'old.csv', mimeType: 'text/csv', buffer: Buffer.from(OLD_SHOP) })
  await phone.sees('1 left out', /^GST 12% ended/)
  await phone.press('Compare the GST rates with the law')
  await phone.sees('The GST rates are those of the law.')
  await phone.press('Bring in 2 items')
  await phone.press('Bring them in')
  await phone.sees('2 came in.', '1 left out')

  const owner = await asOwner(server.address)
  const ghee = () =>
    owner<{ items: object[] }>('GET', '/products?search=Ghee, 1 kg').then(({ items }) => items)
  await expect
    .poll(ghee)
    .toMatchObject([{ hsnCode: '0405', sellingPricePaise: 1249_75, priceIncludesTax: false }])

  const leaving = await open('full', { signedIn: true, route: { name: 'deleteBusiness' } })
  await leaving.press('Send a code to my email')
  await leaving.press('OK')
  await leaving.type('Code from your email', codeFor(await outbox(), OWNER.email))
  // Small letters and a doubled space still count as the name.
  await leaving.type(/^Type the business name/, 'mehta  kirana store')
  await leaving.press('Delete my business')
  await leaving.press('Delete')
  await leaving.sees('Your business has been deleted. Your books are safe in a private archive.')
})
