/*
 * Checks the tour's rules from outside: which steps a shop gets and in what order, that each text
 * uses the right script, and how the sentences change on a phone. The tests run on the real tables
 * and trade texts, so an edit to the content can break them as well as an edit to the logic.
 */
import { expect, it } from 'vitest'
import { phoneTourText } from './phoneTourText'
import { allTourSteps, TOUR_TRADES, tourFor } from './tourFor'

/**
 * Takes the same arguments as tourFor and passes on just as many. A call without a list of
 * sections therefore still reaches the branch for the sections a trade starts with.
 */
const ids = (...shop: Parameters<typeof tourFor>) => tourFor(...shop).map(({ id }) => id)

it('introduces what the shop has, in order', () => {
  // Coaching is asked for but does not appear: it points at the memberships screen as gym does,
  // and the first of them stays. Rental has a screen of its own and remains.
  expect(ids('services', ['gym', 'coaching', 'rental'])).toEqual([
    'welcome',
    'kpis',
    'newInvoice',
    'voice.services',
    'services.rates',
    'section.gym',
    'section.rental',
    'customers.services',
    'gst',
    'ask',
    'askDo.services',
    'askHelp',
    'end',
  ])
  // An unknown trade is treated as retail, down to the suffixes in the ids.
  expect(ids('clinic', [])).toEqual(ids('retail', []))
  // No list at all means the starting sections; an empty list, as in the neighbouring cases, means
  // none.
  expect(ids('retail')).toContain('section.electronics')
  // The trade 'other' has no steps of its own and borrows the stock step of retail, while its
  // voice and askDo steps keep the plain ids.
  expect(ids('other', [])).toEqual(expect.arrayContaining(['voice', 'retail.stock', 'askDo']))
  // Matches the whole id, so 'customers.kirana' would not pass.
  expect(ids('kirana', [])).toContain('customers')
})

it('has every sentence in the three languages, and no step twice in one tour', () => {
  for (const { id, text } of allTourSteps()) {
    // One letter of the script is enough, since the sentences also hold Latin words such as GST.
    // The id is passed as the message, so that a failure names its step.
    expect(text.hi, id).toMatch(/\p{Script=Devanagari}/u)
    expect(text.gu, id).toMatch(/\p{Script=Gujarati}/u)
    // Joining two texts checks both at once for letters of the script that belongs to neither,
    // which catches sentences given in the wrong order.
    expect(text.hi + text.en, id).not.toMatch(/\p{Script=Gujarati}/u)
    expect(text.gu + text.en, id).not.toMatch(/\p{Script=Devanagari}/u)
  }
  for (const trade of TOUR_TRADES) {
    // Uses the starting sections of each trade.
    const steps = ids(trade)
    // A set drops repeats, so its size falls below the length of the list as soon as one id comes
    // twice.
    expect(new Set(steps).size, trade).toBe(steps.length)
  }
})

it('speaks of taps and the one menu on a phone', () => {
  const gst = tourFor('kirana').find(({ id }) => id === 'gst')!.text
  // The words after the menu's name are part of the check: the pattern consumes the full stop and
  // must put it back before 'We'.
  expect(phoneTourText(gst.en, 'en')).toContain('GST returns, in the Menu. We')
  // Here the name 'GST' before the menu word disappears, and the danda at the end is left alone.
  expect(phoneTourText(gst.hi, 'hi')).toContain('GST रिटर्न हैं, मेन्यू में।')
  expect(phoneTourText(gst.gu, 'gu')).toContain('GST રિટર્ન છીએ, મેનુમાં.')
  // Covers both cases of the letter, and the word boundary that leaves 'Clicks' as it is.
  expect(phoneTourText('Click me, then click on. Clicks stay.', 'en')).toBe(
    'Tap me, then tap on. Clicks stay.',
  )
  expect(phoneTourText('मुझ पर क्लिक करें', 'hi')).toBe('मुझ पर टैप करें')
})
