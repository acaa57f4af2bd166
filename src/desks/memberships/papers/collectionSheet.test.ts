/*
 * Checks the three papers made from one sheet: plain text for all areas, then CSV and HTML for a
 * single picked area. The same rows feed each format, so the expectations show where they differ:
 * the CSV quotes cells, the HTML escapes markup, and the text leaves names as they are.
 */
import { expect, test } from 'vitest'
import type { CollectionBillState, SheetWords } from '../rules/fees'
import { collectionCsv, collectionHtml, collectionText, type PaperSheet } from './collectionSheet'

const words: SheetWords = {
  title: 'Collection',
  month: 'Month',
  area: 'Area',
  noArea: 'No area',
  subscriber: 'Subscriber',
  accountNo: 'Account',
  phone: 'Phone',
  plan: 'Plan',
  status: 'Status',
  due: 'Due',
  collected: 'Collected',
  areaTotal: 'Total for',
  grandTotal: 'Total',
  unpaidOf: '{0} of {1} unpaid',
  states: { none: 'No bill', draft: 'To issue', due: 'Unpaid', paid: 'Paid' },
}

/**
 * The account number has spaces around it on purpose; the expected C-1 shows that it gets trimmed.
 */
const row = (customerName: string, billState: CollectionBillState, balanceDuePaise = 0) => ({
  customerName,
  customerPhone: null,
  planName: 'Basic',
  tradeFields: { accountNo: ' C-1 ' },
  billState,
  balanceDuePaise,
})

const sheet: PaperSheet = {
  month: '2027-07',
  dueTotalPaise: 1500_05,
  areas: [
    {
      area: 'Ward 4',
      unpaid: 1,
      dueTotalPaise: 1500_05,
      rows: [row('=Asha, "A"', 'due', 1500_05), row('Ravi <b>', 'paid')],
    },
    { area: null, unpaid: 1, rows: [row('Tara', 'draft')] },
  ],
}
const money = (paise: number) => `Rs ${paise / 100}`

test('the sheet of one area has its own total, that of all areas the sum as well', () => {
  expect(collectionText(sheet, '', words, 'City', money)).toBe(
    [
      'City - Collection (2027-07)',
      '',
      'Ward 4 - Rs 1500.05',
      '[ ] =Asha, "A" (C-1) Rs 1500.05',
      '[x] Ravi <b> (C-1) Paid',
      '',
      'No area',
      '[ ] Tara (C-1) To issue',
      '',
      'Total: Rs 1500.05',
    ].join('\n'),
  )
  // Splitting leaves an empty string at the end because the last line ends with a line break too.
  expect(collectionCsv(sheet, 'Ward 4', words).split('\r\n')).toEqual([
    'Area,Subscriber,Account,Phone,Plan,Status,Due',
    `Ward 4,"'=Asha, ""A""",C-1,,Basic,Unpaid,1500.05`,
    'Ward 4,Ravi <b>,C-1,,Basic,Paid,',
    'Total for Ward 4,,,,,,1500.05',
    '',
  ])
  const html = collectionHtml(sheet, 'Ward 4', words, 'City', money)
  expect(html).toContain('Ravi &lt;b&gt;')
  expect(html).toContain('1 of 2 unpaid')
  expect(html).not.toContain('Total:')
})
