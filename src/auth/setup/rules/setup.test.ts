/*
 * Checks the setup rules against the real shop, section and language data, with nothing mocked.
 * Some tests hold the data tables to one another, so that a shop or a setup line cannot point to a
 * section that its trade does not offer. The others follow what a person types through the search,
 * the form and the payload to what the server gets. The chosen language is shared by the whole
 * module and is put back after each test.
 */
import { afterEach, expect, it } from 'vitest'
import { loadDictionary } from '#/i18n/dictionary'
import { LANGUAGES, setLang } from '#/i18n/tr'
import { TRADE_LABELS } from '#/trade/data/labels'
import { SECTION_WORDS } from '#/trade/data/sections'
import { BIZ_TYPES, bizTypeForShop, findBizType, shopTypeRows } from './bizTypes'
import { checkBusiness, EMPTY_FORM, newBusinessOf } from './businessForm'
import { businessPayload, modulesOffAfter, offeredSections, sectionsFor } from './newBusiness'
import { SECTION_SETUP } from './sectionSetup'
import { drugLicenceDocs, parseKm, setupFactsPatch } from './setupFacts'
import { SHOP_TYPES } from './shopTypes'
import { askLineFor, includedFor, sectionNamesFor } from './tradeTexts'

/**
 * Awaited at the top level, so both dictionaries are there before the first test is registered and
 * can be asked without waiting.
 */
const dictionaries = await Promise.all([loadDictionary('hi'), loadDictionary('gu')])

// The first test leaves the last language switched on. Later ones look types up by their English
// labels and expect English licence names, so the promise is returned for the runner to wait on.
afterEach(() => setLang('en'))

it('offers every shop and every section in three languages, and leads to what is there', async () => {
  // Labels of trades, then labels and second lines of sections; a trade without a section list
  // adds nothing.
  const texts = [
    ...Object.values(TRADE_LABELS),
    ...Object.values(SECTION_WORDS).flatMap((all = []) =>
      all.flatMap(({ label, sub }) => [label, sub]),
    ),
  ]
  for (const dictionary of dictionaries) {
    // Comparing the leftover texts with an empty list makes a failure print exactly which ones
    // lack a translation.
    expect(texts.filter((text) => !dictionary.has(text))).toEqual([])
  }
  // Two types whose labels become the same word in just one language would be mixed up there, so
  // uniqueness is tested in each language.
  for (const { code } of LANGUAGES) {
    await setLang(code)
    // The chosen type is found again by its label.
    expect(new Set(BIZ_TYPES.map(({ label }) => label)).size).toBe(BIZ_TYPES.length)
  }
  const codesOf = (trade: string) => offeredSections(trade).map(({ code }) => code)
  for (const shop of SHOP_TYPES) {
    expect(bizTypeForShop(shop), shop.key).toBeDefined()
    // The trade may offer more than the shop asks for; only a section that the shop names and the
    // trade does not offer fails. A shop that names none passes.
    expect(codesOf(shop.trade), shop.key).toEqual(expect.arrayContaining([...shop.sections]))
  }
  // The key's type leaves the section code open, so this loop is what ties each setup line to an
  // offered section.
  for (const place of Object.keys(SECTION_SETUP)) {
    const [trade = '', code] = place.split('.')
    expect(codesOf(trade), place).toContain(code)
  }
})

// Only the first three rows are compared, in order. An expectation with fewer than three keys is
// therefore the whole result, while one with three says nothing of further rows. "paint" must find
// the paint shop alone, although the interior worker's words hold "painter"; "किरा" is unfinished
// and must reach both किराना and किराया.
it.each([
  ['medicine', ['medical']],
  ['mobile shop', ['mobile']],
  ['hotel', ['hotel', 'restaurant']],
  ['Petrol  PUMP!', ['petrol']],
  ['અન્ય', ['other']],
  ['किरा', ['grocery', 'tent']],
  // Written with other signs than the list has.
  ['दांत', ['dentist']],
  ['दर्जी', ['tailor']],
  ['ક્લીનીક', ['doctor']],
  ['दूसरा', ['other']],
  // As people spell our words in English letters, and what they call whoever sells it.
  ['dudh', ['dairy', 'milkcollection']],
  ['doodhwala', ['dairy', 'milkcollection']],
  ['saari', ['saree']],
  ['dawai', ['medical']],
  ['dava', ['medical']],
  ['zaveri', ['gold']],
  ['ચંપલ', ['footwear']],
  ['optical', ['optician']],
  ['રંગાટ', ['jobwork']],
  ['Electrician', ['interior']],
  ['સુથાર', ['interior']],
  ['पेंटर', ['interior']],
  ['milkman', ['dairy']],
  ['paint', ['paint']],
  ['bijli', ['electrical']],
  ['યુનિફોર્મ', ['clothes']],
  ['school uniform', ['stationery', 'clothes', 'coaching']],
  ['स्कूल', ['stationery', 'coaching']],
  ['ऑनलाइन', ['gifts', 'clothes', 'recharge']],
  ['ghar se bechna', ['gifts', 'clothes']],
  ['ghar se tiffin', ['catering']],
  ['  ', []],
  ['qqq', []],
])('finds the shop behind “%s”', (query, keys) =>
  expect(
    shopTypeRows(query)
      .map(({ key }) => key)
      .slice(0, 3),
  ).toEqual(keys),
)

// Null means that nobody picked, and the trade's starting sections come in; an empty pick is kept
// as a choice, so the restaurant gets none. In the second row "gone" is dropped as not offered,
// and "general" is added at the end although it was not picked.
it.each<[string, string[] | null, string[]]>([
  ['retail', null, ['general']],
  ['retail', ['agri', 'gone', 'optical'], ['agri', 'optical', 'general']],
  ['restaurant', null, ['general']],
  ['restaurant', [], []],
  ['contractor', ['general'], []],
])('gives a %s shop that picked %j its sections', (trade, picked, sections) =>
  expect(sectionsFor(trade, picked)).toEqual(sections),
)

it('tells the server what the shop is', () => {
  const consents = { tos: true, adult: true, ai: false, marketing: false }
  // Picked sections and state are left at their defaults here, so the sections come from the trade
  // and the state from the GSTIN or the fallback.
  const payload = (gstin: string, type: string) => businessPayload(' A ', gstin, type, consents)
  expect(payload(' 27aakfs4821m1zq ', 'Retail shop')).toMatchObject({
    legalName: 'A',
    industryType: 'retail',
    gstin: '27AAKFS4821M1ZQ',
    stateCode: '27',
    registrationType: 'regular',
    tradeSections: ['general'],
  })
  // Blanks trim to an empty tax number, which must leave the field out altogether, not send it
  // empty. With no digits and no chosen state, the code falls back to 24.
  const small = payload('  ', 'Retail without GST')
  expect(small).toMatchObject({ registrationType: 'unregistered', stateCode: '24' })
  expect(small).not.toHaveProperty('gstin')
  const inPune = { ...EMPTY_FORM, type: findBizType('Retail without GST') ?? null, state: '27' }
  expect(newBusinessOf(inPune).payload).toMatchObject({ stateCode: '27' })
  // Both are given and disagree: the first two digits of the GSTIN, 24, win over the chosen 27.
  const ofGstin = { ...inPune, gstin: '24AAKFS4821M1ZW' }
  expect(newBusinessOf(ofGstin).payload).toMatchObject({ stateCode: '24' })
  const kitchen = { ...EMPTY_FORM, type: findBizType('Restaurant / F&B') ?? null, state: '27' }
  const agreed = { ...kitchen, hasNoGstin: true, consents }
  // A restaurant without a GSTIN is held back until it says that it has none; the consents are the
  // same in both forms.
  expect([{ ...kitchen, consents }, agreed].map((form) => checkBusiness(form).isAgreed)).toEqual([
    false,
    true,
  ])
  expect(newBusinessOf(agreed).payload).toMatchObject({
    industryType: 'restaurant',
    registrationType: 'unregistered',
    stateCode: '27',
  })
  // "X7" does not begin with two digits, so it tells no state. An unknown type has no trade, hence
  // no sections, and an empty list is left out of the payload.
  const unknown = payload('X7', 'no such type')
  expect(unknown).toMatchObject({ industryType: 'other', stateCode: '24' })
  expect(unknown).not.toHaveProperty('tradeSections')
})

// A count is capped only if it has at most five digits: "750" rooms become 500, but "123456"
// lorries are dropped. Zero lorries is a fact worth keeping, zero rooms is not. The 18% answer
// counts only together with the forward charge.
it.each([
  ['restaurant', ['rooms'], { rooms: ' 12 ' }, { roomsCount: 12 }],
  ['restaurant', ['rooms'], { rooms: '750' }, { roomsCount: 500 }],
  ['restaurant', ['rooms'], { rooms: '0' }, {}],
  ['restaurant', ['rooms'], { rooms: '1,2' }, {}],
  ['restaurant', ['general'], { rooms: '12' }, {}],
  ['transport', [], { lorries: '0', gta18: true }, { ownLorries: 0 }],
  [
    'transport',
    [],
    { lorries: '123456', gtaForward: true },
    { gtaForwardCharge: true, itcScheme: 'NO_ITC' },
  ],
  [
    'transport',
    [],
    { gtaForward: true, gta18: true },
    { gtaForwardCharge: true, itcScheme: 'WITH_ITC' },
  ],
])('reads the facts of a %s shop with %j from %j', (trade, sections, answers, facts) =>
  expect(setupFactsPatch(trade, sections, answers)).toEqual(facts),
)

it('keeps a licence whose last day is no day, and reads an odometer', () => {
  // February has no 30th, so the date goes and the licence stays; a blank number drops the second
  // licence.
  expect(drugLicenceDocs({ dl20: ' GJ-1 ', dl20Till: '2027-02-30', dl21: ' ' })).toEqual([
    { kind: 'DRUG_LICENSE_20', name: 'Drug licence - Form 20 (retail)', number: 'GJ-1' },
  ])
  // Commas and blanks are taken out first, which makes "1,23 456" 123456. Eight digits are one too
  // many.
  expect(['', '1,23 456', '12345678', '12km'].map(parseKm)).toEqual([null, 123456, 'bad', 'bad'])
})

it('leaves off with a module what cannot work without it, and brings back what it needs', () => {
  // Purchases needs inventory, so it goes off with it and lands after it in the list.
  const noStock = modulesOffAfter(['accounting'], 'inventory', false)
  expect(noStock).toEqual(['accounting', 'inventory', 'purchases'])
  expect(modulesOffAfter(noStock, 'purchases', true)).toEqual(['accounting'])
  // Bringing back inventory does not bring back purchases, which can stay off by itself; the other
  // way round both return.
  expect(modulesOffAfter(noStock, 'inventory', true)).toEqual(['accounting', 'purchases'])
})

it('lets a shop be made once all that its kind needs is there', () => {
  const whole = {
    ...EMPTY_FORM,
    name: 'Shop',
    gstin: '24AAKFS4821M1ZW',
    type: findBizType('Restaurant / F&B') ?? null,
    consents: { tos: true, adult: true, ai: false, marketing: false },
  }
  const small = findBizType('Retail without GST') ?? null
  // In order: complete; a GSTIN with a wrong last character; none for a type that needs one; a
  // type without GST but with no state; the same with a state; a half-typed GSTIN, refused even
  // where none is needed; a pick that is no restaurant section; and a person not confirmed as
  // adult.
  const states = [
    whole,
    { ...whole, gstin: '24AAKFS4821M1ZX' },
    { ...whole, gstin: '' },
    { ...whole, gstin: '', type: small },
    { ...whole, gstin: '', type: small, state: '27' },
    { ...whole, gstin: '24A', type: small },
    { ...whole, picked: ['agri'] },
    { ...whole, consents: { ...whole.consents, adult: false } },
  ].map((form) => {
    const { isNamed, isAgreed } = checkBusiness(form)
    return isNamed && isAgreed
  })
  expect(states).toEqual([true, false, false, false, true, false, false, false])
})

it('takes the number that a food shop prints, whole or not at all', () => {
  const type = findBizType('Kirana store') ?? null
  // Left empty, the number is no problem and gives no fact. Seven digits are a problem and must
  // not reach the facts either; all fourteen go through unchanged.
  const told = ['', '1071900', '10719004000123'].map((fssai) => {
    const form = { ...EMPTY_FORM, type, answers: { fssai } }
    return [checkBusiness(form).fssaiProblem === null, newBusinessOf(form).facts]
  })
  expect(told).toEqual([
    [true, {}],
    [false, {}],
    [true, { fssaiNumber: '10719004000123' }],
  ])
  expect(checkBusiness({ ...EMPTY_FORM, type: findBizType('Jewellery') ?? null }).asksFssai).toBe(
    false,
  )
})

it('speaks of the trade in the language of its people', () => {
  expect(includedFor('restaurant', ['general', 'rooms'], 'gu')).toHaveLength(4)
  // Only the rooms are named: "general" is passed in too but must not appear as a section name.
  expect(sectionNamesFor('restaurant', ['general', 'rooms'], 'gu')).toEqual(['રૂમ'])
  // A trade that nobody knows still gets a question, in the language asked for.
  expect(askLineFor('no such trade', 'hi')).toContain('मेरे पैसे किस पर बाकी हैं?')
})
