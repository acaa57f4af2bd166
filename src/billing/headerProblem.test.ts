/*
 * Checks the sentences that stop a bill: header lengths and forms, export details, prescriptions
 * and trade fields. Each check answers null when nothing is wrong and otherwise one sentence, so
 * the cases with several faults also fix which one is told first.
 */
import { expect, it } from 'vitest'
import type { BillOptions } from './billOptions'
import { exportProblem, headerProblem } from './headerProblem'
import { needsPrescription, prescriptionProblem } from './prescription'
import { tradeFieldsBillProblem } from './tradeFieldsBillProblem'

/**
 * Keeps the first four words, so the rest of a sentence may be reworded without touching the
 * tests; null stays null and still means no problem.
 */
const starts = (problem: string | null) => problem?.split(' ').slice(0, 4).join(' ') ?? null

it('refuses what the header cannot hold, lengths first', () => {
  // Eleven digits fit the length limit and fail the form, while thirteen break the limit first and
  // get the general sentence. The same split shows between the ages "six" and "1000".
  const rows: [BillOptions, string | null][] = [
    [{ ewayBillNumber: '12345678901' }, 'E-way bill number is'],
    [{ ewayBillNumber: '1234567890123' }, 'One of the transport'],
    [{ ewayBillNumber: ' 123456789012 ' }, null],
    [{ deliveryDate: '2026-02-30' }, 'Dates should look like'],
    [{ deliveryDate: '' }, null],
    [{ patientAge: 'six' }, 'Age is a number'],
    [{ patientAge: '1000' }, 'One of the patient'],
    [{ couponCode: 'AB' }, 'A coupon code is'],
    [{ couponCode: 'CODE_2025' }, null],
    [{ creditOverrideReason: 'ok' }, 'Write a short reason'],
    [{ creditOverrideReason: '  ' }, null],
  ]
  for (const [options, problem] of rows) {
    expect(starts(headerProblem(options)), JSON.stringify(options)).toBe(problem)
  }
})

it('asks for export details only on an export', () => {
  const going: BillOptions = {
    supplyType: 'EXPORT',
    exportType: 'WITH_IGST',
    destinationCountryCode: 'ae',
  }
  // Without a supply type the export details are not looked at, so even a one-letter port code
  // passes.
  expect(exportProblem({ portCode: 'X' })).toBeNull()
  expect(exportProblem(going)).toBeNull()
  expect(starts(exportProblem({ ...going, exportType: undefined }))).toBe('Say whether this goes')
  expect(starts(exportProblem({ ...going, destinationCountryCode: ' ' }))).toBe(
    'Enter the 2-letter country',
  )
  expect(starts(exportProblem({ ...going, portCode: 'INMUN' }))).toBe('Port code is exactly')
})

it('asks for the prescription that the medicine needs', () => {
  const filled: BillOptions = { patientName: 'Asha', doctorName: 'Rao', doctorRegNo: 'MMC-1' }
  const shop = { scheduleH: false }
  const asking = { scheduleH: true }
  // Schedule H alone asks for a prescription only where the shop has switched that on; X asks in
  // either case.
  expect(needsPrescription(['H', null], shop)).toBe(false)
  expect(prescriptionProblem(['H'], {}, shop)).toBeNull()
  expect(starts(prescriptionProblem(['H'], {}, asking))).toBe('Schedule H medicine needs')
  // With both on the bill, the stricter sentence wins.
  expect(starts(prescriptionProblem(['H', 'X'], {}, asking))).toBe('Schedule H1 / X')
  expect(prescriptionProblem(['X'], {}, { ...shop, buyerLicence: 'ok' })).toBeNull()
  expect(starts(prescriptionProblem(['X'], {}, { ...shop, buyerLicence: 'expired' }))).toBe(
    "The buyer's drug licence",
  )
  // An expired licence does no harm once patient and doctor are filled in.
  expect(prescriptionProblem(['X'], filled, { ...shop, buyerLicence: 'expired' })).toBeNull()
  // An address left out passes, as above, but a blank one is refused.
  expect(starts(prescriptionProblem(['X'], filled, { ...shop, patientAddress: ' ' }))).toBe(
    'Schedule H / H1',
  )
  expect(starts(prescriptionProblem(['X'], { ...filled, doctorRegNo: 'MMC' }, shop))).toBe(
    "Check the doctor's registration",
  )
})

it('finds trade fields that are none, in the header or on a line', () => {
  expect(
    tradeFieldsBillProblem(null, { tradeFields: {} }, [null, { warrantyMonths: 2 }]),
  ).toBeNull()
  // A line without trade fields is fine; a text in their place is not.
  expect(tradeFieldsBillProblem('kirana', {}, [{}, 'text'])).toBe('Trade fields must be an object')
})
