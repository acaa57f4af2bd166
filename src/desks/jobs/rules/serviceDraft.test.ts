/*
 * Checks the rules of the service form as plain functions, without a screen or a server. Drafts
 * come from startDraft, pass through a typed code, an answer or a reply of the rate book, and end
 * as the body that serviceBody builds. The fixtures are shared and never changed: each case
 * spreads them into a variant of its own.
 */
import { expect, it } from 'vitest'
import type { RateLookup } from '#/billing/rateBook'
import {
  choiceOf,
  rateMismatch,
  serviceBody,
  startDraft,
  withAnswer,
  withLookup,
  withSac,
} from './serviceDraft'

const saved = {
  id: 's1',
  name: 'Repair',
  sacCode: '998719',
  sku: 'REP-01',
  unit: 'HRS',
  sellingPricePaise: 250_50,
  defaultGstRateBps: 500,
  isGstExempt: false,
  isActive: true,
  gstVariant: 'home',
}
const repair: RateLookup = {
  kind: 'SAC',
  matchedPrefix: '9987',
  description: 'Repair',
  rateBps: 1800,
  exempt: false,
}
const home = { variant: 'home', label: 'At home', rateBps: 500, exempt: false }
const free = { variant: 'free', label: 'For a school', rateBps: 0, exempt: true }
/**
 * Two options make it a real question; repair itself has none, so its single rate stands.
 */
const asked: RateLookup = { ...repair, options: [home, free], question: 'Where?' }

it('keeps the answer to a GST question only with its code', () => {
  const draft = startDraft(saved)
  expect(draft.price).toBe('250.50')
  // Spaces, the dash and the letter are dropped, which leaves 998719, the saved code, so the
  // answer survives.
  expect(withSac(draft, '99 87-19x', '998719')).toMatchObject({ sac: '998719', variant: 'home' })
  // The seventh digit is cut off, and the new code starts without an answer.
  expect(withSac(draft, '9997221', '998719')).toMatchObject({ sac: '999722', variant: null })
})

it('takes the rate that the law sets', () => {
  const exempt = { ...startDraft(null, 'Repair', '998719'), exempt: true, rateBps: 0 }
  expect(withLookup(exempt, repair, true)).toMatchObject({ exempt: false, rateBps: 1800 })
  const care: RateLookup = { ...repair, rateBps: 0, exempt: true }
  expect(withLookup(startDraft(null), care, true)).toMatchObject({ exempt: true, rateBps: 0 })
  // A saved service keeps its 5% although the book now says exempt; the difference is reported by
  // rateMismatch on the next line, not applied.
  expect(withLookup(startDraft(saved), care, false)).toMatchObject({ exempt: false, rateBps: 500 })
  expect(rateMismatch(startDraft(saved), care)).toEqual({ exempt: true, rateBps: 0 })
  // With two options the answer decides the rate, so there is nothing to compare.
  expect(rateMismatch(startDraft(saved), asked)).toBeNull()
})

it('leaves the rate to the shop where a short code holds several', () => {
  const others = [{ rateBps: 500, goods: ['Hairdressing'] }]
  const personal: RateLookup = { ...repair, matchedPrefix: '9997', others }
  const haircut = startDraft({ ...saved, name: 'Haircut', sacCode: '9997', gstVariant: null })
  expect(withLookup(haircut, personal, false)).toEqual(haircut)
  expect(rateMismatch(haircut, personal)).toBeNull()
  // 300 is neither the 1800 of the book nor the 500 among the others, so the main rate is put
  // forward.
  expect(rateMismatch({ ...haircut, rateBps: 300 }, personal)).toMatchObject({ rateBps: 1800 })
  // A vet's work is exempt within the code of other professions.
  const vet = { ...haircut, exempt: true, rateBps: 0 }
  const professions = { ...personal, others: [{ rateBps: 0, goods: ['Care of animals'] }] }
  expect(withLookup(vet, professions, false)).toEqual(vet)
})

it('asks what the code leaves open', () => {
  const draft = startDraft(null, 'Repair', '998719')
  const known = { kind: 'SAC', prefix: '9987', except: [], options: [home, free] } as const
  expect(choiceOf(draft, null, [known])?.options).toEqual([home, free])
  // Once the book has answered without options, the list kept on the phone is not consulted, even
  // though it has a question for 9987.
  expect(choiceOf(draft, repair, [known])).toBeNull()
  expect(choiceOf(draft, asked, [])?.question).toBe('Where?')
  expect(withAnswer(draft, free)).toMatchObject({ variant: 'free', exempt: true, rateBps: 0 })
})

it('sends a service once it is whole', () => {
  const taxed = { hasGst: true, hasLegalRate: true }
  const draft = { ...startDraft(saved), unit: ' hrs ', code: ' ', price: '0' }
  // A blank code becomes null and the unit is trimmed and put in capitals. A price of 0 is a
  // price, unlike an empty one, which is refused below.
  expect(serviceBody(draft, taxed)).toEqual({
    name: 'Repair',
    sacCode: '998719',
    sellingPricePaise: 0,
    defaultGstRateBps: 500,
    isGstExempt: false,
    gstVariant: 'home',
    sku: null,
    unit: 'HRS',
    description: null,
  })
  const doubt = { ...draft, askCa: { reason: 'A school pays less', rate: '5' } }
  // The typed 5 is a percentage and goes out as 500 basis points.
  expect(serviceBody(doubt, taxed)?.askCa).toEqual({ reason: 'A school pays less', rateBps: 500 })
  expect(serviceBody(doubt, { ...taxed, hasLegalRate: false })).not.toHaveProperty('askCa')
  // Each of these spoils one field of a draft that is otherwise whole: a blank name, a code of
  // five digits, a third decimal, no price.
  for (const wrong of [{ name: ' ' }, { sac: '99871' }, { price: '12.345' }, { price: '' }]) {
    expect(serviceBody({ ...draft, ...wrong }, taxed)).toBeNull()
  }
  // Who has no GST knows no codes, and leaves the rate to whoever will.
  const untaxed = { hasGst: false, hasLegalRate: false }
  const lesson = { ...startDraft(null, 'Tuition'), price: '800' }
  expect([serviceBody(lesson, taxed), serviceBody(lesson, untaxed)]).toEqual([
    null,
    { name: 'Tuition', sellingPricePaise: 800_00, sku: null, unit: null, description: null },
  ])
})
