import { expect, it } from 'vitest'
import { netFollows } from './netFollows'

it.each([
  ['is what gross and stones leave', {}, { grossWt: '24.36', stoneWt: '1.115' }, '23.245'],
  ['follows them', { grossWt: '5', netWt: '5.000' }, { grossWt: '5', stoneWt: '.2' }, undefined],
  ['follows them', { grossWt: '5', netWt: '5.000' }, { grossWt: '5', stoneWt: '0.2' }, '4.800'],
  ['stays as typed', { grossWt: '5', netWt: '4.9' }, { grossWt: '6' }, '4.9'],
  ['stays without a gross weight', { netWt: '4' }, { netWt: '4', huid: 'AB12C3' }, '4'],
  ['is typed over', { grossWt: '5', netWt: '5.000' }, { grossWt: '5', netWt: '4' }, '4'],
])('the net weight of an ornament %s', (_, before, typed, net) => {
  const now: Record<string, string> = { ...before, ...typed }
  expect(netFollows(before, now, 'PCS')?.['netWt']).toBe(net)
})

it('leaves what is sold by the gram to its quantity', () => {
  expect(netFollows({}, { grossWt: '52.3' }, 'GMS')).toEqual({ grossWt: '52.3' })
})
