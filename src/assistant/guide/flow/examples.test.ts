/*
 * Puts the questions each trade is greeted with through the real `ask` flow and checks how each
 * answer begins. For every trade, and each of its sections, a shop is set up on the server code,
 * and `fetch` is stubbed so that the phone's requests reach that code in the same process. The
 * reply is flattened to one string, `change:…`, `way:…` or its plain words, which is compared with
 * a label worked out from the wanted value.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { GUIDE_SCREENS } from '#/assistant/areas'
import { detectMessageLang, type GuideLang } from '#/assistant/rules/languages'
import { screensForShop } from '#/assistant/rules/shopScreens'
import { TRADE_SETUP } from '#/auth/setup/rules/tradeSetup'
import { askLineFor } from '#/auth/setup/rules/tradeTexts'
import { loadDictionary } from '#/i18n/dictionary'
import { LANGUAGES, tr } from '#/i18n/tr'
import { setAiConsentKnown } from '#/shell/consent/aiGate'
import { TEMPLATES } from '#/trade/data/templates'
import { listedRows, templateFor } from '#/trade/rules/templateFor'
import { TRADE_KEYS, type TradeKey } from '#/trade/rules/tradeKeys'
import { keepConsent } from '#server/core/consents'
import { answerName } from '#server/core/guide/answerNames'
import { sentence } from '#server/core/guide/sentences'
import { testShop } from '#server/demo/testShop'
import { GuideTalk } from '../GuideTalk'
import { ask } from './ask'

/** The figure that each trade's own example asks for, or the screen that it leads to. */
const WANTED: Readonly<Record<TradeKey, string>> = {
  kirana: 'debtors',
  retail: 'way:labels',
  garments: 'lowStock',
  restaurant: 'bestItems',
  pharmacy: 'expiring',
  automobile: 'way:autoFitment',
  services: 'debtors',
  transport: 'unbilled',
  jewellery: 'way:metalRates',
  contractor: 'way:projects',
  mandi: 'pattisDue',
  manufacturing: 'lowStock',
  clinic: 'visits',
  realty: 'unsoldUnits',
  other: 'debtors',
}

/** They sell no parts, and have no such screen. */
const HAS_NONE = ['vehicles']

// The stub on `fetch` is global: each `phoneOf` replaces the one before, and the last would
// otherwise stay after the tests.
afterAll(() => void vi.unstubAllGlobals())

/** A phone of such a shop, which has nothing yet. */
function phoneOf(trade: TradeKey, sections: string[]) {
  const { app, shop, owner } = testShop(trade)
  shop.records('business').change(shop.id, { tradeSections: sections })
  // Consent is kept on both sides: here for the server, and by `setAiConsentKnown` below for the
  // phone's own gate.
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  const { key, rows, hiddenModules } = templateFor(trade, sections)
  const offered = { trade, templateKey: key, hiddenModules, rows, manageRows: listedRows }
  const screens = screensForShop(GUIDE_SCREENS, offered)
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    const headers = new Headers(init.headers)
    headers.set('Authorization', `Bearer ${owner.token}`)
    // Cuts off what stands before `/api/v1`, since `app.request` is given a bare path; a host
    // followed by `/api/v1/x` becomes `/api/v1/x`.
    return app.request(url.replace(/^.*(?=\/api\/v1)/, ''), { ...init, headers })
  })
  setAiConsentKnown(true)
  return async (message: string) => {
    // A new talk for each question, so that no answer leans on the one before.
    const talk = new GuideTalk()
    talk.learn({ online: true, screens, trade, sections })
    await ask(talk, message)
    const { reply } = talk.state.entries.at(-1) ?? {}
    // A change is looked at before a route, so a reply that holds both counts as the change.
    // Without any reply the result is an empty string.
    if (reply?.change) return `change:${reply.change.setting}`
    return reply?.route ? `way:${reply.route}` : (reply?.say ?? '')
  }
}

/**
 * A wanted value with a colon is already in the form that `phoneOf` gives. The others stand for
 * figures, whose words depend on the language detected in the question. For `debtors` the sentence
 * that nobody owes is expected, because the shop is new.
 */
function labelOf(wanted: string, message: string): string {
  const lang = detectMessageLang(message, 'en') as GuideLang
  if (wanted.includes(':')) return wanted
  return wanted === 'debtors' ? sentence(lang, 'nobodyOwes') : answerName(lang, wanted)
}

/** What the sheet shows to every shop, beside its trade's own. */
const shownToAll = (trade: TradeKey): [question: string, wanted: string][] =>
  LANGUAGES.flatMap(({ code: lang }): [string, string][] => [
    [/"(.+?)"/.exec(askLineFor(trade, lang))?.[1] ?? '', 'way:business'],
    [tr('Where do I change my phone number?', lang), 'way:business'],
    [tr("I don't like this invoice look", lang), 'change:invoice_template'],
  ])

// `shownToAll` translates its questions with `tr`, so both dictionaries have to be there before
// the first test runs.
beforeAll(async () => {
  await Promise.all([loadDictionary('hi'), loadDictionary('gu')])
})

test.each(TRADE_KEYS)('the guide understands what it greets %s with', async (trade) => {
  const sections = Object.keys(TEMPLATES[trade].sections ?? {})
  // A trade without sections still gets one round, with null in place of a section.
  for (const section of sections.length > 0 ? sections : [null]) {
    const answer = phoneOf(trade, section ? [section] : [])
    // A section in `HAS_NONE` skips its trade's own examples, but is still asked those shown to
    // every shop.
    const own = section && HAS_NONE.includes(section) ? [] : TRADE_SETUP[trade].ask
    const all = [...own.map((question) => [question, WANTED[trade]] as const), ...shownToAll(trade)]
    for (const [question, wanted] of all) {
      const label = labelOf(wanted, question)
      // Cut to the label's length, so only the beginning has to agree and figures after the name
      // do not matter.
      const told = (await answer(question)).slice(0, label.length)
      // Section and question stand on both sides so that a failure shows which case it was.
      expect([section, question, told]).toEqual([section, question, label])
    }
  }
})
