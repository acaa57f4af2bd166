/*
 * Runs the payment rules as plain functions, from typed form or split rows to the body sent, and
 * from a stored payment to the words of its receipt. Amounts are whole paise, written so that
 * 1250_50 reads as ₹1,250.50. Expected texts are the English ones, so the one test that switches
 * the shared language has to put it back.
 */
import { expect, it, onTestFinished } from 'vitest'
import { setLang } from '#/i18n/tr'
import { paymentBody, startForm } from './paymentForm'
import { hasReceipt } from './hasReceipt'
import { wentWords } from './inbox'
import { receiptText } from './receiptText'
import { splitAllocations } from './splitAllocations'

// Where a row breaks two rules, the first problem met is the one expected: "900" is over its bill
// before "abc" is read, so the over-the-bill message stays. In the third case both amounts fit
// their bills, but ₹500 + ₹501 is ₹1 more than the payment.
it.each([
  [['abc', '900'], 'Enter amounts like 500 or 500.50.'],
  [['900', 'abc'], 'One amount is more than that bill still owes.'],
  [['500', '501'], 'That is more than this payment has left to apply.'],
  [['', '  '], 'Enter how much of this payment goes to each bill.'],
  [['0', ''], 'Enter amounts like 500 or 500.50.'],
  [['500', '400.50'], null],
])('a split of ₹1,000 over bills of ₹800: %j', (amounts, problem) => {
  const rows = amounts.map((amount, at) => ({ invoiceId: `bill-${at}`, amount }))
  const split = splitAllocations(rows, () => 800_00, 1000_00)
  expect(split.problem).toBe(problem)
  // 500_00 + 400_50 makes 900_50, which leaves 99_50 of 1000_00. Totals are checked only for the
  // split that can be applied.
  if (problem === null) expect(split).toMatchObject({ allocatedPaise: 900_50, leftPaise: 99_50 })
})

it('sends what is known of a cheque, to a server without its fields in the note', () => {
  // The spaces around the name and the bank are deliberate: the body must carry both trimmed. The
  // prefill's invoiceId is not a form field, so startForm drops it.
  const form = {
    ...startForm({ mode: 'CHEQUE', amountPaise: 1250_50, party: ' Asha ', invoiceId: 'x' }),
    chequeDate: '2026-07-03',
    chequeBank: 'SBI ',
    note: 'advance',
    reference: '0042',
  }
  const sent = {
    source: 'CHEQUE',
    amountPaise: 1250_50,
    payerName: 'Asha',
    reference: '0042',
  }
  const { chequeDate } = form
  expect(paymentBody(form, true)).toEqual({
    ...sent,
    chequeDate,
    chequeBank: 'SBI',
    notes: 'advance',
  })
  // Without the cheque fields, date and bank follow the typed note, joined by " · ". toEqual also
  // fails if chequeDate or chequeBank were still sent.
  expect(paymentBody(form, false)).toEqual({
    ...sent,
    notes: 'advance · Cheque dated 2026-07-03 · SBI',
  })
  // The form still holds the cheque's date and bank after the mode changes; neither may reach the
  // body or the note.
  expect(paymentBody({ ...form, mode: 'CASH' }, true)).toEqual({
    ...sent,
    source: 'CASH',
    notes: 'advance',
  })
  expect(paymentBody({ ...form, amount: '500.' }, true)).toBeNull()
})

it('tells in a receipt how the money came and what the payer kept', () => {
  // There is no cashPaise here, so the receipt falls back to amountPaise for what was received.
  const receipt = { source: 'UPI', amountPaise: 1000_00, allocations: [{ amountPaise: 1000_00 }] }
  expect(receiptText(receipt, '05 Dec 2026')).toBe(
    'PAYMENT RECEIPT\n₹1,000.00 received by UPI on 05 Dec 2026\nBill: ₹1,000.00',
  )
  const inCash = receiptText({ ...receipt, source: 'CASH' }, '05 Dec 2026')
  expect(inCash).toContain('received by Cash on')
  const kept = { cashPaise: 900_00, tdsPaise: 100_00, tdsSection: '194J' }
  expect(receiptText({ ...receipt, ...kept }, '05 Dec 2026')).toContain(
    '₹900.00 received by UPI on 05 Dec 2026\n₹100.00 TDS kept by the payer (s.194J); ₹1,000.00 set against bills',
  )
  const more = { cashPaise: 1500_00, onAccountPaise: 500_00 }
  expect(receiptText({ ...receipt, ...more }, '05 Dec 2026')).toBe(
    'PAYMENT RECEIPT\n₹1,500.00 received by UPI on 05 Dec 2026\nBill: ₹1,000.00\nPaid on account: ₹500.00',
  )
  // Nothing went on a bill, so the tax has a line of its own, and ₹900 of cash + ₹100 of TDS
  // stands as ₹1,000 on account.
  const old = { ...kept, amountPaise: 0, allocations: [], onAccountPaise: 1000_00 }
  expect(receiptText({ ...receipt, ...old }, '05 Dec 2026')).toBe(
    'PAYMENT RECEIPT\n₹900.00 received by UPI on 05 Dec 2026\nTDS kept by the payer (s.194J): ₹100.00\nPaid on account: ₹1,000.00',
  )
})

it('gives a receipt for money on account, unless that has its own paper or never came', () => {
  const paid = { contactId: 'asha', allocations: [], unappliedAmountPaise: 100 }
  expect(hasReceipt(paid)).toBe(true)
  // Each flag alone must stop the receipt, though the customer and the unapplied amount stay the
  // same.
  const others = [{ isAdvance: true }, { storeCreditOf: 'note' }, { isSetOff: true }] as const
  expect(others.filter((other) => hasReceipt({ ...paid, ...other }))).toEqual([])
})

it('tells in the shop’s language why money of a return went back', async () => {
  await setLang('hi')
  onTestFinished(() => setLang('en'))
  const refund = { id: 'r', amountPaise: 186_00, createdAt: '', reference: 'CN/26-27/0001' }
  // Takes only what follows the dash: the reason and the reference. A known reason is translated,
  // one typed freely stays as it is.
  const told = (reason: string) => wentWords({ ...refund, reason }, '01 जन॰ 2027').split(' — ')[1]
  expect(['Wrong item', 'पैकेट फटा'].map(told)).toEqual([
    'गलत आइटम · CN/26-27/0001',
    'पैकेट फटा · CN/26-27/0001',
  ])
})
