/*
 * Checks the words a conflict shows for a changed field. Each value is made into a string by
 * showValue, and valueWord then turns that string into what people read; no categories are passed.
 */
import { expect, it } from 'vitest'
import { showValue } from '#/store/device/rules/conflictFields'
import { fieldWord, valueWord } from './conflictWords'

it('tells what two devices changed as people write it', () => {
  const told = (field: string, value: unknown) => [
    fieldWord(field),
    valueWord(field, showValue(value), []),
  ]
  const persons = [
    { name: 'Ravi', phone: '9825012345', role: null },
    { name: 'Meena', phone: null, role: 'Accounts' },
  ]
  expect(told('contactPersons', persons)).toEqual([
    'Contact person',
    'Ravi · 9825012345, Meena · Accounts',
  ])
  // ratePaise 11900 reads ₹119.00 because of its Paise ending, while factor stays a bare 12.
  const boxes = [{ unit: 'BOX', factor: '12', ratePaise: 119_00 }]
  expect(told('unitRates', boxes)).toEqual(['Other units', 'BOX · 12 · ₹119.00'])
  // replacedById is dropped for its Id ending and rack for being empty.
  const part = { partNo: 'BP-1', otherNos: ['X1', 'X2'], replacedById: 'a1b2', rack: '' }
  expect(told('autoPart', part)).toEqual(['Spare parts', 'BP-1 · X1, X2'])
  expect(told('tags', ['Diwali', 'VIP'])[1]).toBe('Diwali, VIP')
  expect(told('msmeType', 'MICRO')).toEqual(['MSME', 'Micro'])
  expect(told('messageLang', 'gu')).toEqual(['Language', 'ગુજરાતી'])
  expect(told('isActive', false)).toEqual(['Active', 'No'])
})
