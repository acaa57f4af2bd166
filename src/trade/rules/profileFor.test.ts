import { expect, it } from 'vitest'
import { billActionOffered, actionOffered } from './billActions'
import { fieldOn, prefOn } from './prefOn'
import {
  defaultTemplate,
  NEUTRAL_TEMPLATES,
  TEMPLATE_KEYS,
  templateAllowed,
} from './printTemplates'
import { profileFor, unionProfile } from './profileFor'
import {
  challanReasonWords,
  returnReasonWords,
  stockOutReasonWords,
  supplierReturnReasonsFor,
} from './reasons'
import { templateFor } from './templateFor'

it('puts a shop together from its trade and its sections', () => {
  const plain = profileFor('restaurant')
  const rooms = profileFor('restaurant', ['rooms'])
  expect(rooms.docs).toEqual([...plain.docs, 'roomStay'])
  expect(rooms.reports.slice(-4)).toEqual([
    'roomOccupancy',
    'roomRevenue',
    'roomMovements',
    'roomInHouse',
  ])
  expect(rooms.prefs).toEqual({ ...plain.prefs, 'room.inclusive': false })
  expect(rooms.expenseCategories.at(-1)?.[0]).toBe('Room supplies')
  expect(plain.expenseCategories).toHaveLength(14)
  for (const sections of [['textile'], ['toString']]) {
    expect(profileFor('restaurant', sections)).toEqual(plain)
  }
  expect(profileFor('restaurant', ['general']).docs).toEqual([...plain.docs, 'salesOrder'])
  for (const unknown of [null, undefined, 'general', 'bakery']) {
    expect(profileFor(unknown)).toBe(profileFor('other'))
  }
  expect(profileFor('other')).not.toHaveProperty('sections')
})

it('holds every value once, in whatever order sections are merged', () => {
  const both = [
    profileFor('garments', ['textile', 'wholesale']),
    profileFor('garments', ['wholesale', 'textile', 'wholesale']),
  ]
  for (const profile of both) {
    expect(profile.item.slice(5)).toEqual(['designNo', 'quality'])
    for (const list of Object.values(profile).filter(Array.isArray)) {
      const texts = list.map((entry) => JSON.stringify(entry))
      expect(texts).toEqual([...new Set(texts)])
    }
  }
  const garments = profileFor('garments')
  const changed = unionProfile(garments, [
    { paper: 'THERMAL_80', gstSlabsBps: [0], compositionRateBps: 0, units: ['MTR', 'ROLL'] },
  ])
  expect([changed.paper, changed.gstSlabsBps, changed.compositionRateBps]).toEqual([
    'A4',
    garments.gstSlabsBps,
    0,
  ])
  expect(changed.units).toEqual([...garments.units, 'ROLL'])
})

it('lets the shop’s own choice win over the trade’s, for what the trade offers', () => {
  const other = profileFor('other')
  const on = (saved: Record<string, boolean> | null, key: string) => prefOn(other, saved, key)
  expect(on({ 'bill.hold': true }, 'bill.hold')).toBe(false)
  expect([on(null, 'bill.rcm'), on({ 'bill.rcm': false }, 'bill.rcm')]).toEqual([true, false])
  expect(fieldOn(other, null, 'line.warrantyTill')).toBe(false)
  expect(fieldOn(other, { 'line.warranty': true }, 'line.warrantyTill')).toBe(true)
  expect(fieldOn(other, null, 'item.rack')).toBe(true)
  for (const ref of ['line.partNo', 'rack', 'docs.invoice', 'nowhere.rack']) {
    expect(fieldOn(other, null, ref), ref).toBe(false)
  }
})

it('finds the words of a reason that the trade itself does not offer', () => {
  const other = profileFor('other')
  expect(stockOutReasonWords(other, 'KARIGAR')?.[0]).toBe('Given to karigar')
  expect(stockOutReasonWords(other, 'LOST')).toBeNull()
  expect(challanReasonWords(other, 'VEHICLE_DELIVERY')?.[1][0]).toMatch(/^Vehicle delivery/)
  expect(supplierReturnReasonsFor(profileFor('restaurant'))).toHaveLength(6)
})

it('prints with the neutral templates and the trade’s own', () => {
  const allowed = (trade: string) =>
    TEMPLATE_KEYS.filter((key) => templateAllowed(profileFor(trade), key))
  expect(allowed('other')).toEqual(TEMPLATE_KEYS)
  expect(allowed('restaurant')).toHaveLength(NEUTRAL_TEMPLATES.length + 1)
  expect(defaultTemplate(profileFor('garments'), 'challan')).toBe('GARMENTS')
  expect(
    defaultTemplate(
      { ...profileFor('other'), templates: { allowed: [], defaults: {} } },
      'invoice',
    ),
  ).toBe('CLASSICAL')
})

it('offers an action where the documents and the screens both have it', () => {
  const rows =
    (...on: string[]) =>
    (row: string) =>
      on.includes(row)
  const [garments, restaurant] = [profileFor('garments'), profileFor('restaurant')]
  expect(billActionOffered(garments, rows(), 'challan')).toBe(false)
  expect(billActionOffered(restaurant, rows('challans'), 'challan')).toBe(false)
  expect(billActionOffered(garments, rows('challans'), 'challan')).toBe(true)
  expect(billActionOffered(garments, rows(), 'debitNote')).toBe(true)
  expect(billActionOffered(restaurant, rows(), 'scanBarcode')).toBe(false)
  const template = templateFor('garments')
  expect(actionOffered(template, 'garments', null, 'eway')).toBe(true)
  const unregistered = { ...template, rows: template.rows.filter((row) => row !== 'einvoice') }
  expect(actionOffered(unregistered, 'garments', null, 'eway')).toBe(false)
})

it.each([
  ['of the mandi', 'Wet or spoiled', 'ભીનું કે બગડેલું'],
  ['of all trades', 'Rate difference', 'ભાવ ફેર'],
  ['typed by hand', 'Fell off the shelf', 'Fell off the shelf'],
])('tells why goods came back in the language of who reads it: %s', (_whose, reason, words) =>
  expect(returnReasonWords(reason, 'gu')).toBe(words),
)
