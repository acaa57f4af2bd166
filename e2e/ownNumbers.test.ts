/*
 * Sells one soap offline and one online on the same till, while the owner changes the bill numbers
 * on a second device in between. The offline bill must keep a number of the old series although it
 * reaches the server after the change, and the next bill must take the owner's TX-0208.
 */
import { expect } from 'vitest'
import { asOwner } from './asOwner'
import type { Device } from './Device'
import { test } from './test'
import { unlock } from './tillBooks'

async function sellSoap(till: Device): Promise<void> {
  await till.type('Scan or search', 'soap')
  await till.press('Soap')
  await till.press(/^Pay ₹/)
  await till.type('Cash given', '500')
  await till.press(/^Save sale/)
  await till.sees('Sale saved')
  await till.press('New sale')
}

test('the owner’s numbers hold from the next bill on, and leave a till alone that is offline', async ({
  open,
  server,
}) => {
  const till = await open('counter', { size: 'tablet', signedIn: true })
  await unlock(till)
  await till.type('Scan or search', 'soap')
  await till.sees('Soap')
  await till.goOffline()
  await sellSoap(till)

  const phone = await open('full', { signedIn: true, route: { name: 'printSettings' } })
  await phone.press('Write your own format')
  await phone.type('Your own format', 'TX-{N:4}')
  await phone.type('Next bill number', '208')
  await phone.sees('TX-0208')
  await phone.page.getByRole('button', { name: 'Save' }).last().click()

  const ask = await asOwner(server.address)
  const numbers = async () => {
    const { items } = await ask<{ items: { invoiceNumber: string }[] }>('GET', '/invoices')
    // Sorted, so that the order of the server's list does not matter: INVM comes before TX.
    return items.map(({ invoiceNumber }) => invoiceNumber).toSorted()
  }
  const saved = async () =>
    JSON.stringify(await ask('GET', '/numbering-series')).includes('"next":"TX-0208"')
  // The till stays offline until the server holds the new series; otherwise the second sale could
  // still get an old number.
  await expect.poll(saved).toBe(true)
  await till.goOnline()
  await sellSoap(till)
  await expect.poll(numbers).toEqual([expect.stringMatching(/^INVM\d\/\d\d\/0001$/), 'TX-0208'])
})
