/*
 * Sends one small table through the render route and reads the returned file back as a
 * spreadsheet, as CSV text and as a PDF. The table mixes scripts, a formula-like name, markup, a
 * negative amount and an empty cell.
 */
import { read, utils } from '@e965/xlsx'
import { expect, test } from 'vitest'
import { findBrowser } from '#server/core/papers/findBrowser'
import { renderBody, type FileFormat } from '#/books/reports/rules/reportTable'
import { testShop } from '#server/demo/testShop'

/**
 * Amounts are in paise: 123_456 has to come out as 1234.56, and the total is 123_456 - 5 =
 * 123_451.
 */
const TABLE = {
  title: 'વેચાણ અહેવાલ',
  subtitle: '2026-12-01 to 2026-12-22',
  note: 'Management figures',
  columns: [{ label: 'Customer' }, { label: 'Amount', money: true as const }, { label: 'Bills' }],
  rows: [
    ['=SUM(A1)', 123_456, 3],
    ['सुनीता કિરણ <b>', -5, null],
  ],
  totals: ['Total', 123_451, 3],
}

async function file(format: FileFormat): Promise<Uint8Array> {
  const { app, owner } = testShop()
  const answer = await app.request('/api/v1/insights/render', {
    method: 'POST',
    headers: { Authorization: `Bearer ${owner.token}` },
    body: JSON.stringify(renderBody(TABLE, format)),
  })
  expect(answer.status).toBe(200)
  return new Uint8Array(await answer.arrayBuffer())
}

test('in a spreadsheet money is a number, and what looks like a formula stays a name', async () => {
  const sheet = read(await file('xlsx')).Sheets['Sheet1']!
  expect(sheet['B2']).toMatchObject({ t: 'n', v: 1234.56 })
  expect(sheet['A2']).toMatchObject({ t: 's', v: '=SUM(A1)' })
  // A cell can show the right text and still carry a formula, so the absence of f is checked
  // apart.
  expect(sheet['A2'].f).toBeUndefined()
  expect(utils.sheet_to_json(sheet, { header: 1 }).at(-1)).toEqual(['Management figures'])

  const csv = Buffer.from(await file('csv')).toString()
  expect(csv.split('\r\n').slice(0, 4)).toEqual([
    '\uFEFFCustomer,Amount,Bills',
    "'=SUM(A1),1234.56,3",
    'सुनीता કિરણ <b>,-0.05,',
    'Total,1234.51,3',
  ])
})

// Skipped where no browser is found. Reading as latin1 keeps one character per byte, so the
// pattern can search binary data.
test.runIf(findBrowser())('a PDF has the letters of every language in it', async () => {
  const pdf = Buffer.from(await file('pdf')).toString('latin1')
  const fonts = pdf.match(/BaseFont[^\n]*/g)?.join() ?? ''
  expect([fonts.includes('Gujarati'), fonts.includes('Devanagari')]).toEqual([true, true])
})
