import { expect, it } from 'vitest'
import { billVehicle, fitsBillVehicle, fitsFirst } from './billVehicle'
import { vehiclesWith } from './vehicleList'

const all = vehiclesWith(null)

it.each([
  ['Honda', 'Activa', '2019', { makes: ['honda-2w'], model: 'activa', year: 2019 }],
  ['Honda', '', '1949', { makes: ['honda-2w', 'honda-4w'], model: null, year: null }],
  ['Mahindra', 'Scorpio N', '20.5', { makes: ['mahindra'], model: 'scorpio-n', year: null }],
  ['Maruti', 'Swift Dzire', '2100', { makes: ['maruti'], model: 'swift', year: 2100 }],
  ['Maruti', 'Activa6G', 'abc', { makes: ['honda-2w'], model: 'activa', year: null }],
  ['', 'Nexon', '', { makes: ['tata'], model: 'nexon', year: null }],
  ['Bajaj', 'RE', '', { makes: ['bajaj-3w'], model: 're', year: null }],
  ['Hero Honda', 'Splendor', '', { makes: ['hero'], model: null, year: null }],
  ['Bajaj', 'Pulsar', '', { makes: ['bajaj'], model: null, year: null }],
  ['Hero Honda', '', '', { makes: ['hero'], model: null, year: null }],
  // Each holds the name of another maker's model.
  ['Hero', 'Pleasure', '', { makes: ['hero'], model: null, year: null }],
  ['Renault', 'Duster', '', { makes: ['renault'], model: null, year: null }],
  ['TVS', 'Star City', '', { makes: ['tvs'], model: null, year: null }],
  ['Piaggio', 'Ape City', '', { makes: ['piaggio'], model: 'ape', year: null }],
  ['Maruti', 'New Swift', '', { makes: ['maruti'], model: 'swift', year: null }],
  ['Activa 6G', '', '', { makes: ['honda-2w'], model: 'activa', year: null }],
  ['', 'Star City', '', null],
  ['Ford', 'EcoSport', '', null],
  ['', ' ', '', null],
])('finds the vehicle named by "%s" and "%s" of %s', (make, model, year, found) => {
  expect(billVehicle(all, make, model, year)).toEqual(found)
})

it('puts the parts that fit first', () => {
  const city = billVehicle(all, 'Honda (car)', 'City', '2014')
  const part = (name: string, ...fits: string[]) => ({ name, autoPart: { fits } })
  const parts = [
    { name: 'no tags', autoPart: null },
    part('city', 'honda-4w/city@2014-2019'),
    part('newer city', 'honda-4w/city@2015-'),
    part('capitals', 'HONDA-4W/city'),
    part('all', '*'),
    part('older city', 'honda-4w/city@-2014'),
  ]
  const names = (vehicle: typeof city) => fitsFirst(parts, vehicle).map(({ name }) => name)
  expect(names(city)).toEqual(['city', 'all', 'older city', 'no tags', 'newer city', 'capitals'])
  expect(names(null)).toEqual(parts.map(({ name }) => name))
  const honda = billVehicle(all, 'Honda', '')
  expect(parts.filter(({ autoPart }) => fitsBillVehicle(autoPart, honda)).length).toBe(4)
})
