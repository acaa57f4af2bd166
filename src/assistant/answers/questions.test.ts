/*
 * Asks the local guide real questions and checks where each one leads, without a server. A shop is
 * built for a trade, its screens are indexed, and each message goes through askLocally as if typed
 * on the home screen while offline. One test walks through the screens of all trades by their
 * labels, and the others use fixed questions with the place expected. Questions for a figure must
 * give no reply unless the caller says that there is no AI.
 */
import { beforeAll, expect, it } from 'vitest'
import { GUIDE_SCREENS } from '#/assistant/areas'
import { askLocally } from '#/assistant/guide/flow/askLocally'
import type { GuideReply } from '#/assistant/rules/guideReply'
import { detectMessageLang } from '#/assistant/rules/languages'
import { screensForShop } from '#/assistant/rules/shopScreens'
import { askExampleFor } from '#/auth/setup/rules/tradeTexts'
import { loadDictionary } from '#/i18n/dictionary'
import { type Lang, tr } from '#/i18n/tr'
import { listedRows, templateFor } from '#/trade/rules/templateFor'
import { TRADE_KEYS, type TradeKey } from '#/trade/rules/tradeKeys'
import { buildIndex } from './search'

// The labels are translated with tr while the tests run, so both dictionaries have to be loaded
// first.
beforeAll(async () => {
  await Promise.all([loadDictionary('hi'), loadDictionary('gu')])
})

/**
 * Builds the guide for one trade and returns a function that asks it. The index is made once per
 * call, so keep the returned function when asking many questions.
 */
function shopOf(trade: TradeKey) {
  const { key, rows, hiddenModules } = templateFor(trade)
  const shop = { trade, templateKey: key, hiddenModules, rows, manageRows: listedRows }
  const screens = screensForShop(GUIDE_SCREENS, shop)
  // Screens without a route are left out of the index but still handed to askLocally below.
  const index = buildIndex(
    screens.filter(({ route }) => route !== null),
    tr,
  )
  return (message: string, noAi = false) =>
    askLocally(
      index,
      { online: false, screens, trade, sections: [] },
      { message, lang: detectMessageLang(message, 'en'), screen: 'home', noAi },
    )
}

/**
 * Lists the places a reply offers: the anchors of its choices, or else one entry with the anchor,
 * the route or the kind, whichever is there first. No reply gives a list holding undefined, which
 * is how the table below can expect undefined for a message that must not be answered.
 */
const placesOf = (reply: GuideReply | null) =>
  reply?.choices?.map(({ anchorId }) => anchorId) ?? [reply?.anchor ?? reply?.route ?? reply?.kind]

it('finds every place that any shop has by the name that stands there, in each language', () => {
  const asked = new Set<string>()
  const ask: [Lang, string][] = [
    ['en', 'Where is {}?'],
    ['hi', '{} कहाँ है?'],
    ['gu', '{} ક્યાં છે?'],
  ]
  const lost: string[] = []
  for (const trade of TRADE_KEYS) {
    const answer = shopOf(trade)
    const { key, rows, hiddenModules } = templateFor(trade)
    const shop = { trade, templateKey: key, hiddenModules, rows, manageRows: listedRows }
    for (const screen of screensForShop(GUIDE_SCREENS, shop)) {
      // A screen is asked about once, in the first trade that has it, though many trades share it.
      if (screen.route === null || asked.has(screen.id)) continue
      asked.add(screen.id)
      const labels = [screen.title, ...(screen.anchors ?? []).map((one) => one.label ?? one.about)]
      for (const label of labels) {
        for (const [lang, question] of ask) {
          const message = question.replace('{}', tr(label, lang))
          const reply = answer(message)
          // It is enough that the screen is the target or among the choices, since two places may
          // bear similar names.
          const screens = [reply?.route, ...(reply?.choices ?? []).map(({ screenId }) => screenId)]
          if (!screens.includes(screen.id)) lost.push(`${screen.id}: ${message}`)
        }
      }
    }
  }
  // Misses are collected and not asserted one by one, so a failure shows all of them together.
  expect(lost).toEqual([])
})

it.each([
  ['Where do I change my phone number?', 'business'],
  ["where do I put a customer's GSTIN", 'newParty.gstin'],
  ['naya grahak kaise jode', 'newParty'],
  ['નવો ગ્રાહક કેવી રીતે ઉમેરું?', 'newParty'],
  ['printer nahi chal raha', 'devices'],
  ['तराजू कैसे जोड़ें', 'devices'],
  ['बिल पर लोगो कैसे लगाएं', 'printSettings.logo'],
  ['paytm ka qr kaise lagaye', 'printSettings.upi'],
  ['bill number ka format kahan badle', 'printSettings'],
  ['galti se delete hua item wapas kaise laye', 'recycleBin'],
  ['customer ne maal wapas kiya, kya karu', 'creditNotes'],
  ['supplier ka credit note kahan likhu', 'purchases'],
  ['સપ્લાયરની ક્રેડિટ નોટ ક્યાં નાખું', 'purchases'],
  ['चीनी का दाम कहाँ बदलें', 'items'],
  ['sab item ka rate ek sath kaise badle', 'bulkEdit'],
  ['જીએસટી રિટર્ન ક્યાં છે', 'gst'],
  ['gst kab bharna hai', 'gstCompliance'],
  ['does this work without wifi', 'answer'],
  ['my phone got stolen', 'devices'],
  ['change the gst rate', 'items'],
  // Who types a name wants to get there.
  ['phone number change', 'business'],
  ['gst rate', 'gstRateChanges'],
  ['gst number', 'business'],
  ['printer', 'devices'],
  ['स्टॉक', 'inventory'],
  ['નફો', 'reports'],
  ['customer list', 'customers'],
  ['bank details on bill', 'printSettings.bank'],
  // It may as well be the name of an item, or of somebody.
  ['chini', undefined],
  ['Gita Stores', undefined],
  ['udhaar list', undefined],
  ['naya bill', undefined],
  // What is worked out or booked is the server's.
  ['aaj ki bikri kitni hui', undefined],
  ['Uska kitna baaki?', undefined],
  ['Do kilo cheeni, udhaar', undefined],
  ['गीता ने दो सौ दिए', undefined],
  ['ગીતાને બિલ મોકલો', undefined],
  ['Gita ko bill whatsapp karo', undefined],
  ['Where is ₹500?', undefined],
])('“%s” leads to %s', (question, place) => {
  expect(placesOf(shopOf('kirana')(question))).toContain(place)
})

it('leads through a field to the button that saves it, in the words of the question', () => {
  const reply = shopOf('kirana')('UPI ID kahan dalna hai')
  expect(reply).toMatchObject({ kind: 'navigate', lang: 'hl', route: 'printSettings', via: 'map' })
  // The order matters: the field comes first and the button that saves it second.
  expect(reply?.steps.map(({ anchor }) => anchor)).toEqual([
    'printSettings.upiId',
    'printSettings.save',
  ])
  expect(reply?.say).toBe('“Invoice & print” screen par “UPI ID” bharein, phir “Save” dabayein.')
})

it('answers for the trade that asks, and with less when the server cannot be asked', () => {
  expect(placesOf(shopOf('kirana')('naya table kaise jode'))).not.toContain('tables')
  expect(placesOf(shopOf('restaurant')('naya table kaise jode'))).toContain('restaurantSetup')
  expect(shopOf('kirana')('stock kitna bacha hai')).toBeNull()
  expect(placesOf(shopOf('kirana')('stock kitna bacha hai', true))).toEqual(['inventory'])
  const kirana = shopOf('kirana')
  // Each pair is a question for a sum and the first place expected when there is no AI. "kisko
  // paise dene hai" asks whom the shop has to pay, so it must not lead to the customers' dues.
  const sums = [
    ...['en', 'hi', 'gu'].map((lang) => [askExampleFor('kirana', lang), 'collection']),
    ['mere paise kis par baki hain', 'collection'],
    ['kisko paise dene hai', undefined],
    ['How much did I sell today?', 'home'],
    ['aaj kitna becha', 'home'],
    ['आज कितना बेचा?', 'home'],
    ['આજે કેટલું વેચ્યું?', 'home'],
  ] as const
  const told = sums.map(([question = '']) => [question, placesOf(kirana(question, true))[0]])
  expect(told).toEqual(sums)
  // The same questions without noAi must all give null; any that got an answer would be listed
  // here.
  expect(sums.filter(([question = '']) => kirana(question) !== null)).toEqual([])
})
