/*
 * Tests the GST questions in three parts: which question a code raises and when it is answered,
 * how the wording changes for a market yard, and what the phone keeps of questions, marks and
 * notes. The first two call plain functions with made-up questions; the last runs createGstAnswers
 * on a store in memory that can be made to fail.
 */
import { describe, expect, it } from 'vitest'
import { createGstAnswers } from './createGstAnswers'
import {
  hsnTooShort,
  kindOf,
  motorSparesAnswer,
  otherWay,
  owedQuestion,
  questionFor,
  tableServiceAnswer,
  type GstQuestion,
} from './gstQuestions'
import { yardExplain, yardLabel, yardQuestion, yardSaleTag } from './yardWords'

/**
 * Each variant serves as its own label, and the rate is the same for all, since these tests look
 * at the variants alone.
 */
const ask = (prefix: string, variants: string[], more: Partial<GstQuestion> = {}): GstQuestion => ({
  kind: 'HSN',
  prefix,
  except: [],
  options: variants.map((variant) => ({ variant, label: variant, rateBps: 500, exempt: false })),
  ...more,
})

describe('the question of a code', () => {
  const milk = ask('0401', ['packed', 'loose'])
  const cream = ask('04013', ['packed', 'loose'], { except: ['040139'] })
  const spares = ask('99', ['default'])
  // The copy of cream without options has the same prefix, yet must not be chosen in its place.
  const questions = [milk, cream, { ...cream, options: [] }, spares]

  it('is the one with the longest prefix, and none where that makes an exception', () => {
    // Dots and spaces in a code do not count: 0401.30 fits both 0401 and 04013, and the longer
    // prefix wins.
    expect(questionFor(questions, '0401.30', 'HSN')).toBe(cream)
    expect(questionFor(questions, '0401', 'HSN')).toBe(milk)
    // 040139 is an exception of cream, and the shorter milk prefix does not step in for it.
    expect(questionFor(questions, '0401 39', 'HSN')).toBeNull()
    expect(questionFor(questions, '998719', 'HSN')).toBe(spares)
  })

  it('is owed until one of its own answers is given', () => {
    const owed = (hsnCode: string | null, gstVariant: string | null) =>
      owedQuestion(questions, { hsnCode, gstVariant })
    expect(owed('04.01', 'packed')).toBeNull()
    // 'default' is not among milk's options, so the question stays open.
    expect(owed('0401', 'default')).toBe(milk)
    // The same code found spares above when asked about as HSN; here no answer is owed.
    expect(owed('998719', null)).toBeNull()
    expect(owed(null, null)).toBeNull()
    expect([kindOf('9954'), kindOf(' 9954')]).toEqual(['SAC', 'HSN'])
  })

  it('offers the other way of selling', () => {
    expect(otherWay(milk, 'packed')).toEqual({ option: milk.options[1], way: 'loose' })
    // Where a question has 'packed' and 'default', the default stands for selling loose.
    const sealed = ask('1', ['packed', 'default'])
    expect(otherWay(sealed, 'packed')?.way).toBe('loose')
    expect(otherWay(sealed, 'default')?.way).toBe('packed')
    // There is no other way with three options, with an answer that is not an option, or with a
    // pair that has no 'packed'.
    expect(otherWay(ask('1', ['packed', 'loose', 'x']), 'packed')).toBeNull()
    expect(otherWay(milk, 'default')).toBeNull()
    expect(otherWay(ask('1', ['a', 'b']), 'a')).toBeNull()
  })

  it('needs no asking where the trade answers it', () => {
    expect(motorSparesAnswer('automobile', '8714.10', spares)).toBe('default')
    expect(motorSparesAnswer('automobile', '8714.10', milk)).toBeNull()
    expect(motorSparesAnswer('grocery', '8714', spares)).toBeNull()
    expect(tableServiceAnswer('restaurant', true, spares)).toBe('default')
    expect(tableServiceAnswer('restaurant', false, spares)).toBeNull()
    // Four digits are too few where six are needed, but an empty code is not called too short.
    expect([hsnTooShort('1006', 6), hsnTooShort('1006', 4), hsnTooShort('', 6)]).toEqual([
      true,
      false,
      false,
    ])
  })
})

it('speaks of bags and auctions in a market yard', () => {
  // Wording for the shop counter is rewritten for the yard; a label without it comes back
  // unchanged.
  expect(yardLabel('Loose, weighed or measured at the counter (5%)')).toMatch(/auction$/)
  expect(yardLabel('Seeds')).toBe('Seeds')
  expect(yardQuestion('Is it sold pre-packaged and labelled?')).toMatch(/25 kg or less\?/)
  expect(
    yardExplain(
      'Loose, weighed or measured at the counter — sold from bulk for the customer, not a sealed labelled pack: nil.',
    ),
  ).toBe('Loose, or in bags over 25 kg, sold at the auction: nil.')
  expect(yardExplain('Pre-packaged and labelled.')).toMatch(/ \(it carries .* label\)\.$/)
  expect([yardSaleTag('loose', true), yardSaleTag('', true)]).toEqual(['Loose or in bags', null])
})

describe('what the phone holds', () => {
  // `state` is one object shared with the store, so a test can break and mend reading midway.
  // Writing goes on working while it is broken.
  function phone(answer: unknown = null) {
    const kept = new Map<string, string>()
    const state = { kept, broken: false }
    const answers = createGstAnswers({
      get: async (key) => {
        if (state.broken) throw new Error('disk')
        return kept.get(key)
      },
      set: async (key, text) => void kept.set(key, text),
      fetch: async () => {
        if (answer instanceof Error) throw answer
        return answer
      },
    })
    return { state, answers }
  }

  it('loses no mark of two that come at once, nor any through a failed read', async () => {
    const { state, answers } = phone()
    // The three marks start together. If each read the list before the others had written, the
    // last write would leave one id alone.
    await Promise.all(['a', 'b', 'c'].map((id) => answers.markNeedsGstAnswer(id, true)))
    await answers.markNeedsGstAnswer('b', false)
    state.broken = true
    // The read fails but the write would succeed: had the failure passed for an empty list, 'd'
    // would now replace 'a' and 'c'.
    await answers.markNeedsGstAnswer('d', true)
    expect((await answers.itemsNeedingGstAnswer()).size).toBe(0)
    state.broken = false
    expect([...(await answers.itemsNeedingGstAnswer())]).toEqual(['a', 'c'])
  })

  it('holds a note for the accountant until it is sent', async () => {
    const { state, answers } = phone()
    // Removing a note that was not there writes nothing, not even an empty entry.
    await answers.rememberAskCa('p1', null)
    expect(state.kept.size).toBe(0)
    await answers.rememberAskCa('p1', { reason: 'sold loose' })
    await answers.rememberAskCa('p2', { reason: 'seed', rateBps: 0 })
    await answers.rememberAskCa('p1', null)
    expect(await answers.pendingAskCa()).toEqual({ p2: { reason: 'seed', rateBps: 0 } })
  })

  it('keeps the questions it has when the server gives none', async () => {
    // 'rubbish' is no question and is dropped, while the good one beside it is kept.
    const good = phone({ items: [ask('04', ['loose']), 'rubbish'] })
    expect(await good.answers.refreshGstQuestions()).toHaveLength(1)
    expect(await good.answers.cachedGstQuestions()).toHaveLength(1)
    // A failed request, an answer without items and no answer at all are treated alike.
    for (const bad of [new Error('503'), {}, null]) {
      const { state, answers } = phone(bad)
      state.kept.set('gst_questions_v1', '[]')
      expect(await answers.refreshGstQuestions()).toBeNull()
      expect(await answers.cachedGstQuestions()).toEqual([])
    }
  })
})
