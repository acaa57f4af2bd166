import { afterAll, expect, test, vi } from 'vitest'
import { GUIDE_SCREENS } from '#/assistant/areas'
import { detectMessageLang, type GuideLang } from '#/assistant/rules/languages'
import { screensForShop } from '#/assistant/rules/shopScreens'
import { TRADE_SETUP } from '#/auth/setup/rules/tradeSetup'
import { setAiConsentKnown } from '#/shell/consent/aiGate'
import { TEMPLATES } from '#/trade/data/templates'
import { listedRows, templateFor } from '#/trade/rules/templateFor'
import type { TradeKey } from '#/trade/rules/tradeKeys'
import { keepConsent } from '#server/core/consents'
import { answerName } from '#server/core/guide/answerNames'
import { sentence } from '#server/core/guide/sentences'
import { testShop } from '#server/demo/testShop'
import { GuideTalk } from '../GuideTalk'
import { ask } from './ask'

/** The figure that each trade's own example asks for, or the screen that it leads to. */
const WANTED = {
  kirana: 'debtors',
  retail: 'way:labels',
  garments: 'lowStock',
  restaurant: 'bestItems',
  pharmacy: 'expiring',
  automobile: 'way:autoFitment',
  services: 'debtors',
  transport: 'unbilled',
  contractor: 'way:projects',
  mandi: 'pattisDue',
  manufacturing: 'lowStock',
  clinic: 'visits',
  realty: 'unsoldUnits',
  other: 'debtors',
} as const satisfies Partial<Record<TradeKey, string>>

type Trade = keyof typeof WANTED

/** They sell no parts, and have no such screen. */
const HAS_NONE = ['vehicles']

afterAll(() => void vi.unstubAllGlobals())

/** A phone of such a shop, which has nothing yet. */
function phoneOf(trade: TradeKey, sections: string[]) {
  const { app, shop, owner } = testShop(trade)
  shop.records('business').change(shop.id, { tradeSections: sections })
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  const { key, rows, hiddenModules } = templateFor(trade, sections)
  const offered = { trade, templateKey: key, hiddenModules, rows, manageRows: listedRows }
  const screens = screensForShop(GUIDE_SCREENS, offered)
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    const headers = new Headers(init.headers)
    headers.set('Authorization', `Bearer ${owner.token}`)
    return app.request(url.replace(/^.*(?=\/api\/v1)/, ''), { ...init, headers })
  })
  setAiConsentKnown(true)
  return async (message: string) => {
    const talk = new GuideTalk()
    talk.learn({ online: true, screens, trade, sections })
    await ask(talk, message)
    const { reply } = talk.state.entries.at(-1) ?? {}
    return reply?.route ? `way:${reply.route}` : (reply?.say ?? '')
  }
}

const labelOf = (key: string, message: string): string => {
  const lang = detectMessageLang(message, 'en') as GuideLang
  if (key.startsWith('way:')) return key
  return key === 'debtors' ? sentence(lang, 'nobodyOwes') : answerName(lang, key)
}

test.each(Object.keys(WANTED) as Trade[])(
  'the guide understands what it greets %s with',
  async (trade) => {
    const sections = Object.keys(TEMPLATES[trade].sections ?? {})
    for (const section of sections.length > 0 ? sections : [null]) {
      if (section && HAS_NONE.includes(section)) continue
      const answer = phoneOf(trade, section ? [section] : [])
      for (const question of TRADE_SETUP[trade].ask) {
        const wanted = labelOf(WANTED[trade], question)
        expect((await answer(question)).slice(0, wanted.length), `${section}: ${question}`).toBe(
          wanted,
        )
      }
    }
  },
)
