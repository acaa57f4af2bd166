import { expect, it } from 'vitest'
import type { TradeValues } from '#/trade/rules/tradeField'
import { boxNeedsWeightUnit, boxQuantity, qtyByBoxes } from './boxQuantity'
import {
  consultationNeedsDoctor,
  cutBpsOf,
  cutText,
  doctorFormOf,
  doctorFormProblem,
  doctorPayload,
  EMPTY_DOCTOR_FORM,
} from './doctorForm'
import { rollCut } from './rollCut'

it('tells what a cut leaves of a new roll', () => {
  const rates = [
    { unit: 'roll', factor: '50' },
    { unit: 'BUNDLE', factor: '10' },
  ]
  const cut = (quantity: string, saleUnit: string | null = null) =>
    rollCut(quantity, saleUnit, ' m ', rates)
  expect(cut('12')).toEqual({ pack: 'ROLL', size: '50', quantity: '12', left: '38', unit: 'M' })
  expect(cut('120.500')).toMatchObject({ quantity: '120.5', left: '29.5' })
  expect([cut('100'), cut('12', 'ROLL'), cut('0'), cut('x')]).toEqual([null, null, null, null])
  expect(rollCut('12', null, 'M', [{ unit: 'PIECE', factor: '0.5' }])).toBeNull()
  expect(rollCut('12', null, 'PCS', [{ unit: 'BOX', factor: '20' }])).toBeNull()
})

it('weighs boxes of sweets in the unit of the line', () => {
  const boxes = { boxCount: 3, boxGrams: 250 }
  expect(boxQuantity(boxes, 'KGS')).toMatchObject({ quantity: '0.75', unit: 'KGS' })
  expect(boxQuantity(boxes, 'gms')?.quantity).toBe('750')
  expect(boxQuantity(boxes, 'PCS')).toBeNull()
  expect([boxNeedsWeightUnit(boxes, 'PCS'), boxNeedsWeightUnit(boxes, 'KGS')]).toEqual([
    true,
    false,
  ])
  expect(boxNeedsWeightUnit({ boxCount: 3 }, 'PCS')).toBe(false)
})

it('sells what the boxes hold, also while their number is put right, until it is weighed', () => {
  let line: { qty: string; boxes: TradeValues } = { qty: '1', boxes: {} }
  const type = (boxes: TradeValues) => {
    line = { qty: qtyByBoxes(line.qty, line.boxes, boxes, 'KGS'), boxes }
    return line.qty
  }
  expect([
    type({ boxCount: 20 }),
    type({ boxCount: 20, boxGrams: 4 }),
    type({ boxCount: 20, boxGrams: 400 }),
    type({ boxGrams: 400 }),
    type({ boxCount: 24, boxGrams: 400 }),
  ]).toEqual(['1', '0.08', '8', '1', '9.6'])
  line.qty = '9.45'
  expect(type({ boxCount: 25, boxGrams: 400 })).toBe('9.45')
})

it('reads a doctor’s cut, and names the first thing wrong with the form', () => {
  expect(['7.5%', '100', '100.01', '7.555', ' '].map(cutBpsOf)).toEqual([
    750,
    10_000,
    'bad',
    'bad',
    null,
  ])
  expect([1000, 750, 705, null].map(cutText)).toEqual(['10', '7.5', '7.05', ''])
  const form = { ...EMPTY_DOCTOR_FORM, name: ' Dr.  Shah ', phone: '98250', cut: 'x' }
  const problem = (changes: Partial<typeof form>, regNo: string | null = null) =>
    doctorFormProblem({ ...form, ...changes }, () => regNo)
  expect(problem({ name: 'S' })).toContain('name')
  expect(problem({}, 'Wrong number')).toBe('Wrong number')
  expect(problem({})).toContain('phone')
  expect(problem({ phone: '' })).toContain('percent')
  expect(problem({ phone: '', cut: '' })).toBeNull()
  const saved = doctorPayload({ ...form, cut: '7.5' })
  expect(saved).toMatchObject({ name: 'Dr. Shah', regNo: null, commissionBps: 750 })
  expect(doctorFormOf(saved)).toMatchObject({ name: 'Dr. Shah', regNo: '', cut: '7.5' })
})

it('asks for the doctor of a consultation', () => {
  expect(consultationNeedsDoctor([null, ' 999312'], ' ')).toBe(true)
  expect(consultationNeedsDoctor(['999312'], 'Dr. Shah')).toBe(false)
  expect(consultationNeedsDoctor(['998723'], '')).toBe(false)
})
