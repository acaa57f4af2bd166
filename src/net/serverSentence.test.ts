/*
 * Checks that English sentences of the server are recognised and come back in the user's language,
 * with their values in the right places. Most checks use the Hindi dictionary through small
 * helpers and leave the language of the application alone. The last test does switch the
 * application's language, since the spelling of months depends on it, and sets it back at the end.
 */
import { expect, it } from 'vitest'
import { loadDictionary, serverTemplates } from '../i18n/dictionary'
import { setLang, tr, trf } from '../i18n/tr'
import { serverSentence } from './serverSentence'

/**
 * Loaded before any test is declared, so the helpers below can look words up without waiting.
 */
const [hi, gu] = await Promise.all([loadDictionary('hi'), loadDictionary('gu')])

/**
 * Puts values into the numbered slots by their number and not by their order, so a translation may
 * turn them round. "{1} of {0}" with a and b gives "b of a". A slot without a value becomes "?",
 * which makes the comparison fail visibly.
 */
const fill = (template: string, ...values: string[]) =>
  template.replace(/\{(\d)\}/g, (_, slot: string) => values[Number(slot)] ?? '?')
/**
 * An unknown text has to come back unchanged: serverSentence takes a text that stays the same as
 * one without a translation.
 */
const inHindi = (text: string) => hi.get(text) ?? text
/**
 * Hands the Hindi look-ups to serverSentence in place of the application's own, so the result does
 * not depend on the language that is set.
 */
const say = (text: string) =>
  serverSentence(text, inHindi, (template, ...values) => fill(inHindi(template), ...values))

// Also guards against mix-ups: if a filled sentence fitted another template that is tried earlier,
// the result would be that one's translation.
it('recognises every template, filled, as itself', () => {
  for (const template of serverTemplates()) {
    // The values hold characters with a meaning in regular expressions, such as "?", "+", "*", "."
    // and brackets, and one has several words. None holds "; ", because a slot does not reach
    // across it.
    const values = ['₹1,200.50', 'Lime? 50% + 2 (a.b)', 'C*']
    // The expected text is filled straight from the dictionary, without any recognition, so slots
    // that were read in the wrong order would show here.
    expect(say(fill(template, ...values))).toBe(fill(hi.get(template) ?? '', ...values))
    // For Gujarati just the presence of an entry is checked. The second argument makes a failure
    // name the template.
    expect(gu.has(template), template).toBe(true)
  }
})

// Several sentences can arrive in one text, joined by "; ". They are looked up one by one if the
// text as a whole is not recognised.
it('translates the sentences that it knows among several', () => {
  // Fits "Line {0}: the rate must be more than ₹0" with 3 in the slot.
  const known = 'Line 3: the rate must be more than ₹0'
  // The unknown part stays in English and in its place, while the known one is translated.
  expect(say(`Something new; ${known}`)).toBe(`Something new; ${say(known)}`)
  // If a slot could reach across "; ", the first sentence might swallow the second and the text
  // would count as one.
  expect(say(`${known}; ${known}`)).toBe(`${say(known)}; ${say(known)}`)
  // In this template the slot holds the name of a field, so the value is translated too. In most
  // others it is somebody's own word and stays as it is.
  expect(say('Quantity is missing')).toBe(fill(hi.get('{0} is missing')!, hi.get('Quantity')!))
  // When nothing is recognised the text comes back as it arrived, with its outer spaces, although
  // the search itself works on the trimmed text.
  expect(say(' Something new ')).toBe(' Something new ')
  expect(say('  ')).toBe('  ')
  // With the application's own functions and no other language set so far, both sentences have to
  // come out as they went in.
  expect(serverSentence(`${known}; Project not found`, tr, trf)).toBe(`${known}; Project not found`)
})

// Dates stand in slots as the server wrote them, in English, and the month has to be turned into
// the language of the screen.
it('says its days as the language writes them', async () => {
  // Awaited, since the sentence below must not be looked up before the language has changed.
  await setLang('gu')
  // The second slot holds "31 Dec 2026", of which just the month changes. The check looks for the
  // date alone, so the wording around it may change without breaking the test.
  expect(serverSentence('Bill SSA/1184 is due on 31 Dec 2026.', tr, trf)).toContain('31 ડિસે 2026')
  // The language is shared by the whole module, so one left at Gujarati would reach any test added
  // below.
  await setLang('en')
})
