/*
 * Closes a month for one shop: purchases are booked on the server, a 2B file made here is imported
 * on the phone and compared with them, two returns are recorded as filed, and a second device
 * downloads the books. The purchases, the file and the returns must all fall in the same period,
 * so they are derived from `period` and its first day.
 */
import { readFile } from 'node:fs/promises'
import { expect } from 'vitest'
import { daysOfPeriod } from '../server/core/returns/periods'
import { recentPeriods } from '../src/tax/returns/rules/returnPeriods'
import { asOwner } from './asOwner'
import { test } from './test'

const MILL = '24AAACC4175D1Z4'
const SHOP = '24AAKFS4821M1ZW'

/**
 * Turns 2024-11-01 into 01-11-2024, the order of the day in the portal's file.
 */
const onPaper = (day: string): string => day.split('-').reverse().join('-')

test('the end of a month: credit agrees with the portal, both returns are filed, and the accountant gets the books', async ({
  open,
  server,
}) => {
  const period = recentPeriods('MONTHLY')[1] ?? ''
  const day = daysOfPeriod(period).from
  const ask = await asOwner(server.address)
  // Two purchases are booked, but only CT/41 goes into the file, so that one matches and CT/42 is
  // left over.
  for (const [billNumber, unitCostPaise] of [
    ['CT/41', 8000_00],
    ['CT/42', 500_00],
  ] as const) {
    await ask('POST', '/purchases/bills', {
      vendorName: 'Charotar',
      vendorGstin: MILL,
      billNumber,
      billDate: day,
      lines: [{ description: 'Oil', quantity: '1', unitCostPaise, gstRateBps: 1800 }],
    })
  }
  // The file counts in rupees, the request above in paise. 18 percent of 8000 is 1440, split into
  // 720 and 720.
  const bill = { dt: onPaper(day), txval: 8000, igst: 0, cgst: 720, sgst: 720, itcavl: 'Y' }
  const b2b = [{ ctin: MILL, trdnm: 'CHAROTAR', inv: [{ ...bill, inum: 'CT/41' }] }]
  const file = { data: { gstin: SHOP, rtnprd: period, docdata: { b2b } } }

  const phone = await open('full', { signedIn: true, route: { name: 'gst' } })
  await phone.press(/^Returns & filing/)
  await phone.press('GSTR-2B — import from the portal')
  const choosing = phone.page.waitForEvent('filechooser')
  await phone.press('Pick the 2B JSON file')
  await (
    await choosing
  ).setFiles({
    name: '2b.json',
    mimeType: 'application/json',
    buffer: Buffer.from(JSON.stringify(file)),
  })
  await phone.press('Import')
  await phone.sees('Input credit available')
  await phone.press('Input credit check — 2B vs your purchases')
  // 18 percent of ₹500 is ₹90 of credit for CT/42, against nothing from the portal.
  await phone.sees('Matched (1)', 'Charotar · CT/42', '₹90.00 / ₹0.00')

  // The same buttons serve both returns. Waiting for the ARN keeps the second round from starting
  // on the first return.
  for (const arn of ['AA2411260012345', 'AA2411260012346']) {
    await phone.press('Prepare for filing')
    await phone.press('Prepare')
    await phone.press('Record as filed')
    await phone.type('ARN FROM THE PORTAL', arn)
    await phone.press('Record filed')
    await phone.sees(new RegExp(`^ARN ${arn}`))
  }
  await phone.seesNo('Prepare for filing')

  const office = await open('full', { signedIn: true, route: { name: 'accounting' } })
  await office.press('Tally')
  // In April the month belongs to the year before.
  await office.press('Last month')
  await office.press('This financial year')
  const saving = office.page.waitForEvent('download')
  await office.press('Make 2 files in one and share')
  const books = await readFile(await (await saving).path())
  // Read as latin1, each byte becomes one character, so a bill number can be searched for in a
  // binary file.
  expect(books.toString('latin1')).toContain('CT/41')
})
