/*
 * Cross-checks the trade tables, where a name written in one must be found in another. The first
 * test ties profiles, fields, prefs, reports and sections together, the second looks for shops
 * that came out alike, and the third looks up the phrases in both dictionaries. `shops` is built
 * once from the section words and serves the second test.
 */
import { expect, it } from 'vitest'
import { loadDictionary } from '#/i18n/dictionary'
import { fieldAt } from '../rules/fieldsAt'
import { profileFor, widestProfileFor } from '../rules/profileFor'
import { FIELD_PLACES } from '../rules/tradeField'
import { TRADE_KEYS } from '../rules/tradeKeys'
import { REPORT_KEYS } from '../rules/tradeProfile'
import { FIELDS } from './fields'
import { TRADE_LABELS } from './labels'
import { PREFS } from './prefs'
import { PROFILES } from './profiles'
import { SECTION_WORDS } from './sections'
import { TEMPLATES } from './templates'
import { ENROL_WORDS, SERVICES_LEAD_PHRASES, TRADE_WORDS, VEHICLE_ONLY_PHRASES } from './words'

const shops = TRADE_KEYS.flatMap((trade) => {
  const codes = (SECTION_WORDS[trade] ?? []).map(({ code }) => code)
  return [[trade], ...codes.map((code) => [trade, code])] as [string, string?][]
})

it('holds together: what a profile lists is defined, and every section has its parts', () => {
  // Gathered so that one run names them together; the bare `expect` calls inside the loop stop at
  // the first mismatch instead.
  const faults: string[] = []
  for (const trade of TRADE_KEYS) {
    const profile = widestProfileFor(trade)
    for (const place of FIELD_PLACES) {
      for (const key of profile[place]) {
        // `autoPart.*` stands for a whole record, so it is not looked up as a single field.
        if (key !== 'autoPart.*' && !fieldAt(place, key)) faults.push(`${trade} ${place}.${key}`)
      }
    }
    const codes = (SECTION_WORDS[trade] ?? []).map(({ code }) => code)
    // Arrays are compared in order, so a profile must write its sections in the order of their
    // section words.
    expect(Object.keys(PROFILES[trade].sections ?? {}), trade).toEqual(codes)
    expect(Object.keys(TEMPLATES[trade].sections ?? {}), trade).toEqual(codes)
    expect(profile.docs).toContain('invoice')
    expect(profile.gstSlabsBps).toContain(profile.defaultGstBps)
    for (const key of Object.keys(profile.prefs)) if (!(key in PREFS)) faults.push(key)
  }
  // A field that no trade uses can never be typed.
  for (const ref of Object.keys(FIELDS)) {
    const [place, key] = ref.split('.') as [(typeof FIELD_PLACES)[number], string]
    if (!TRADE_KEYS.some((trade) => widestProfileFor(trade)[place].includes(key))) faults.push(ref)
  }
  // Nor is a report ever seen that none lists.
  for (const key of REPORT_KEYS) {
    if (!TRADE_KEYS.some((trade) => widestProfileFor(trade).reports.includes(key))) faults.push(key)
  }
  for (const { key, fields } of Object.values(PREFS)) {
    // Having the key is what offers a pref: `false`, as clinic has for `item.batch`, still counts
    // as offered.
    const offered = TRADE_KEYS.some((trade) => Object.hasOwn(widestProfileFor(trade).prefs, key))
    if (!offered) faults.push(`no trade offers ${key}`)
    for (const ref of fields ?? []) if (!FIELDS[ref]) faults.push(`${key} switches ${ref}`)
  }
  expect(faults).toEqual([])
})

it('gives no two trades, and no two of their sections, the same shop', () => {
  const seen = new Map<string, string>()
  for (const [trade, section] of shops) {
    if (section === 'general') continue
    const template = TEMPLATES[trade as keyof typeof TEMPLATES]
    // A bare trade is known by its rows, a section by its rows, features and stock tabs together.
    const screens = section ? template.sections?.[section] : template.rows
    const shop = JSON.stringify([profileFor(trade, section ? [section] : []), screens])
    expect(seen.get(shop), `${trade} ${section}`).toBeUndefined()
    seen.set(shop, `${trade} ${section}`)
  }
  // Fifteen trades, fifteen sets of words: a new trade raises the number, and two that speak alike
  // would leave it one short.
  expect(new Set(Object.values(TRADE_WORDS).map((words) => JSON.stringify(words))).size).toBe(15)
})

const dictionaries = await Promise.all([loadDictionary('hi'), loadDictionary('gu')])

it('says everything in Hindi and Gujarati too', () => {
  const texts = [
    Object.values(TRADE_LABELS),
    Object.values(TEMPLATES).map(({ label }) => label),
    Object.values(SECTION_WORDS)
      .flatMap((list) => list ?? [])
      .flatMap((one) => [one.label, one.sub]),
    [...Object.values(TRADE_WORDS), ...Object.values(ENROL_WORDS)].flatMap((words) =>
      Object.values(words),
    ),
    VEHICLE_ONLY_PHRASES,
    SERVICES_LEAD_PHRASES,
  ].flat()
  const missing = dictionaries.flatMap((known) => texts.filter((text) => !known.has(text)))
  expect([...new Set(missing)]).toEqual([])

  // Finds lists of exactly three strings, which is the shape of a label in English, Hindi and
  // Gujarati. Other lists of three, such as `labelFields`, may match too and pass, as they hold no
  // empty string.
  const labels = JSON.stringify([PROFILES, FIELDS, PREFS]).match(/\["[^"]+","[^"]*","[^"]*"\]/g)
  const untold = (labels ?? []).filter((label) => JSON.parse(label).includes(''))
  expect(untold).toEqual([])
})
