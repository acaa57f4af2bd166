/*
 * Takes a bank statement from file to reconciled account. The books get an account with ₹50,000
 * and one UPI payment, and the statement holds that payment and a charge the books don't know. On
 * the phone the first is matched, the second is entered by hand, and both sides must then agree.
 */
import { utils, write } from '@e965/xlsx'
import { indiaDay } from '../src/billing/indiaDay'
import { asOwner } from './asOwner'
import { test } from './test'

/** As banks still write them: the old Excel format, their own lines above the columns. */
function statementOf(day: string): Buffer {
  // The day comes as year-month-date, and the statement has it as date/month/year.
  const [year, month, date] = day.split('-')
  const on = `${date}/${month}/${year}`
  const sheet = utils.aoa_to_sheet([
    ['Account statement'],
    [],
    ['Txn Date', 'Description', 'Ref No./Cheque No.', 'Debit', 'Credit', 'Balance'],
    [on, 'UPI/KIRAN/778134', '778134', '', '12,050.00', '62,050.00'],
    [on, 'ACCOUNT CHARGES', '', '177.00', '', '61,873.00'],
  ])
  return write(utils.book_new(sheet, 'June'), { type: 'buffer', bookType: 'xls' }) as Buffer
}

test('the end of a month: a bank’s file is read, matched and agrees with the books', async ({
  open,
  server,
}) => {
  const ask = await asOwner(server.address)
  const { id: bankAccountId } = await ask<{ id: string }>('POST', '/bank-accounts', {
    name: 'State Bank',
    type: 'BANK',
    openingBalancePaise: 50_000_00,
  })
  // Amount and reference are those of the statement's first row, which is why one of its two lines
  // has a suggested match.
  const paid = { source: 'UPI', amountPaise: 12_050_00, reference: '778134' }
  await ask('POST', '/payments', { ...paid, bankAccountId })

  const phone = await open('full', { signedIn: true, route: { name: 'banking' } })
  await phone.press('State Bank')
  await phone.press('Import bank statement')
  // The wait begins before the press that opens the chooser; begun afterwards, it could miss the
  // event.
  const choosing = phone.page.waitForEvent('filechooser')
  await phone.press('Choose the statement file')
  await (
    await choosing
  ).setFiles({
    name: 'june.xls',
    mimeType: 'application/vnd.ms-excel',
    buffer: statementOf(indiaDay(Date.now())),
  })
  await phone.sees('Detected: State Bank of India · 2 rows in june.xls')
  await phone.press('Import these lines')
  await phone.sees('2 lines added', '1 lines already have a suggested match.')
  await phone.press('Go to matching')
  await phone.press('Confirm match')
  await phone.sees('Matched.')
  // The charge of ₹177 has no payment to match, so its entry is made from the bank line.
  await phone.press('Make entry')
  await phone.press('Save')
  await phone.sees('Every bank line is matched or ignored.')
  await phone.press('Back')
  await phone.press('Bank reconciliation')
  // 50,000 + 12,050 − 177 = 61,873, with a difference of nothing.
  await phone.sees('Matched', 'What the bank should show', '₹61,873.00', '₹0.00')
})
