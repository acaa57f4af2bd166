/*
 * Runs karigarSlipHtml on one made-up job and compares the cells of its tables in order. The job
 * is built to reach the branches that leave something out: no due date, one struck out issue, no
 * receipts and nothing paid.
 */
import { expect, test } from 'vitest'
import type { KarigarJob } from '#/desks/jewellery/karigar/client'
import { karigarSlipHtml } from './karigarSlip'

const WORDS = {
  title: 'Karigar job',
  karigar: 'Karigar',
  job: 'Job',
  metalLine: 'Metal',
  due: 'Due on',
  issued: 'Metal given',
  received: 'Ornaments received',
  back: 'Account',
  pieces: 'pieces',
  gramsShort: 'g',
  fine: 'fine',
  withKarigar: 'Still with the karigar',
  wastage: 'Wastage',
  allowed: 'Wastage allowed',
  over: 'Over the allowance',
  labour: 'Labour due',
  paid: 'Paid',
  left: 'Left',
  signGiven: 'Given by',
  signTaken: 'Karigar',
}

/**
 * Shared by both issues, which then differ only in weight and in whether they are struck out.
 */
const line = { id: 'l', issuedOn: '2026-12-01', purity: '22K', fineGrams: '4.580' }
/**
 * The totals are written by hand and count only the 10.000 g issue. The struck out 77.000 g would
 * show up as extra cells if the slip failed to drop it.
 */
const JOB: KarigarJob = {
  id: 'j',
  number: 'KJ/1',
  karigarName: 'Babu <Soni>',
  status: 'OPEN',
  title: 'Ring & chain',
  metal: 'GOLD',
  purity: '22K',
  dueOn: null,
  totals: {
    issuedGrams: '10.000',
    issuedFineGrams: '9.160',
    receivedNetGrams: '5.000',
    receivedFineGrams: '4.580',
    pieces: 1,
    withKarigarFineGrams: '4.580',
    wastageFineGrams: '0.000',
    wastageBps: null,
    allowedFineGrams: '0.165',
    overAllowanceFineGrams: '0.000',
    labourPaise: 2_100_00,
    gstPaise: 105_00,
    labourWithGstPaise: 2_205_00,
    paidPaise: 0,
    duePaise: 2_205_00,
  },
  issues: [
    { ...line, weightGrams: '10.000', voided: false },
    { ...line, weightGrams: '77.000', voided: true },
  ],
  receipts: [],
}

test('the slip leaves out what was struck out, and tells the labour with its GST', () => {
  // The money function is a plain division, so 2_100_00 paise reads ₹2100.
  const html = karigarSlipHtml('', JOB, WORDS, (paise) => `₹${paise / 100}`)
  const cells = [...html.matchAll(/<td[^>]*>([^<]*)<\/td>/g)].map(([, text]) => text)
  // Six cells of job facts with no due row, four for the single live issue, none for receipts, and
  // then the first two rows of the account.
  expect(cells.slice(0, 14)).toEqual([
    'Karigar',
    'Babu &lt;Soni&gt;',
    'Job',
    'Ring &amp; chain',
    'Metal',
    'GOLD 22K',
    '2026-12-01',
    '22K',
    '10.000 g',
    '4.580 g',
    'Metal given',
    '10.000 g (fine 9.160)',
    'Ornaments received',
    '5.000 g (fine 4.580) - 1 pieces',
  ])
  // With paidPaise at 0 the paid and left rows are absent, which makes the labour row the last.
  expect(cells.slice(-2)).toEqual(['Labour due', '₹2100 + ₹105 = ₹2205'])
})
