/*
 * Checks how the words of a bill lead to a vehicle, and how that vehicle then sorts and marks
 * parts. The first table runs billVehicle on typed make, model and year; the later tests feed its
 * result to fitsFirst and fitsBillVehicle. They share one list of vehicles, which no test changes.
 */
import { expect, it } from 'vitest'
import { billVehicle, fitsBillVehicle, fitsFirst } from './billVehicle'
import { vehiclesWith } from './vehicleList'

/**
 * Null means no entries of a shop, so the slugs expected below must stand in the built-in list.
 */
const all = vehiclesWith(null)
/**
 * In the order of the built-in list: toEqual compares arrays by position.
 */
const PULSARS = ['pulsar-150', 'pulsar-ns200']

// A row holds make, model, year and the result. Models null means any model of the makes, an empty
// list means the typed one is unknown, and a null result means that not even a make was found. The
// year must be four digits from 1950 to 2100, so 1949 and "20.5" give null while 2100 stays. A
// model outweighs a make that lacks it: "Maruti" with "Activa6G" gives honda-2w.
it.each([
  ['Honda', 'Activa', '2019', { makes: ['honda-2w'], models: ['activa'], year: 2019 }],
  ['Honda', '', '1949', { makes: ['honda-2w', 'honda-4w'], models: null, year: null }],
  ['Mahindra', 'Scorpio N', '20.5', { makes: ['mahindra'], models: ['scorpio-n'], year: null }],
  ['Maruti', 'Swift', '2100', { makes: ['maruti'], models: ['swift'], year: 2100 }],
  ['Maruti', 'Activa6G', 'abc', { makes: ['honda-2w'], models: ['activa'], year: null }],
  ['', 'Nexon', '', { makes: ['tata'], models: ['nexon'], year: null }],
  ['Bajaj', 'RE', '', { makes: ['bajaj-3w'], models: ['re'], year: null }],
  // Not on the list as typed: what begins so is meant, and never all that the maker has.
  ['Hero Honda', 'Splendor', '', { makes: ['hero'], models: ['splendor-plus'], year: null }],
  ['Bajaj Auto', 'Pulsar', '', { makes: ['bajaj'], models: PULSARS, year: null }],
  ['', 'Pulsar', '', { makes: ['bajaj'], models: PULSARS, year: null }],
  ['Honda', 'Dream Yuga', '', { makes: ['honda-2w', 'honda-4w'], models: [], year: null }],
  ['Maruti 800', '', '', { makes: ['maruti'], models: [], year: null }],
  ['Tata Motors', '', '', { makes: ['tata'], models: null, year: null }],
  ['Hero Honda', '', '', { makes: ['hero'], models: null, year: null }],
  // Each holds the name of another maker's model.
  ['Hero', 'Pleasure', '', { makes: ['hero'], models: ['pleasure-plus'], year: null }],
  ['Renault', 'Duster', '', { makes: ['renault'], models: [], year: null }],
  ['TVS', 'Star City', '', { makes: ['tvs'], models: ['star-city-plus'], year: null }],
  ['Piaggio', 'Ape City', '', { makes: ['piaggio'], models: [], year: null }],
  ['Maruti', 'New Swift', '', { makes: ['maruti'], models: ['swift'], year: null }],
  // What follows a model names another one, unless it only tells which one of that model it is.
  ['Maruti', 'Swift Dzire VDI', '', { makes: ['maruti'], models: ['dzire'], year: null }],
  ['Maruti Swift 1.2 ZXI Plus 2018', '', '', { makes: ['maruti'], models: ['swift'], year: null }],
  ['Honda', 'City i-VTEC White', '', { makes: ['honda-4w'], models: ['city'], year: null }],
  ['Mahindra', 'Thar Roxx', '', { makes: ['mahindra'], models: [], year: null }],
  ['', 'Nexon EV', '', null],
  ['Activa 6G', '', '', { makes: ['honda-2w'], models: ['activa'], year: null }],
  ['Ford', 'S', '', null],
  ['Ford', 'EcoSport', '', null],
  ['', ' ', '', null],
])('finds the vehicle named by "%s" and "%s" of %s', (make, model, year, found) => {
  expect(billVehicle(all, make, model, year)).toEqual(found)
})

it('puts the parts that fit first', () => {
  // The words in brackets are dropped, so "Honda" alone is left of the make, and City decides for
  // honda-4w.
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
  // Both ends of a tag's years count, so 2014 fits "2014-2019" and "-2014" but not "2015-". Tags
  // are read in small letters only, which leaves "capitals" among the rest. Each group keeps the
  // order of the list.
  expect(names(city)).toEqual(['city', 'all', 'older city', 'no tags', 'newer city', 'capitals'])
  expect(names(null)).toEqual(parts.map(({ name }) => name))
  const honda = billVehicle(all, 'Honda', '')
  // Without model and year, the three readable City tags and "*" fit: four in all.
  expect(parts.filter(({ autoPart }) => fitsBillVehicle(autoPart, honda)).length).toBe(4)
})

// Indica is not on the list, so its models are empty and only "*" fits. Discover stands for the
// models that begin so, and an empty model for any of Tata's.
it.each([
  ['Tata', 'Indica', ['all']],
  ['Bajaj', 'Discover', ['Discover 125', 'all']],
  ['Tata', '', ['Nexon', 'all']],
])('marks what fits a %s %s, and no part of another vehicle', (make, model, fitting) => {
  const tags = [
    ['Nexon', 'tata/nexon'],
    ['Discover 125', 'bajaj/discover-125'],
    ['Pulsar 150', 'bajaj/pulsar-150'],
    ['all', '*'],
  ] as const
  const vehicle = billVehicle(all, make, model)
  const marked = tags.filter(([, tag]) => fitsBillVehicle({ fits: [tag] }, vehicle))
  expect(marked.map(([name]) => name)).toEqual(fitting)
})
