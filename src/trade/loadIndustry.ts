import { preferences } from '../billing/preferences'
import {
  HIDDEN_MODULES_KEY,
  INDUSTRY_KEY,
  MY_BOXES_KEY,
  REGISTRATION_KEY,
  SECTIONS_KEY,
  store,
} from '../net/session'
import { forgetWithShop } from '../store/owner/shopMemory'
import { getBusiness } from '../store/sync/business'
import { currentTradeState, holdTrade, type TradeFacts } from './currentTrade'

const KEYS = {
  industryType: INDUSTRY_KEY,
  sections: SECTIONS_KEY,
  hiddenModules: HIDDEN_MODULES_KEY,
  registrationType: REGISTRATION_KEY,
  myBoxes: MY_BOXES_KEY,
} as const satisfies Record<keyof TradeFacts, string>

const isTexts = (value: unknown): value is string[] =>
  Array.isArray(value) && value.every((entry) => typeof entry === 'string')

const textOf = (value: unknown): string | undefined =>
  typeof value === 'string' && value !== '' ? value : undefined

const textsOf = (value: unknown): string[] | undefined => (isTexts(value) ? value : undefined)

async function keptText(fact: 'industryType' | 'registrationType'): Promise<string | undefined> {
  try {
    return (await store.get(KEYS[fact])) || undefined
  } catch {
    return currentTradeState().facts[fact]
  }
}

/** A copy that cannot be read says nothing: what is held stays. */
async function keptTexts(
  fact: 'sections' | 'hiddenModules' | 'myBoxes',
): Promise<readonly string[] | undefined> {
  const held = currentTradeState().facts[fact]
  try {
    const kept = await store.get(KEYS[fact])
    return kept ? (textsOf(JSON.parse(kept)) ?? held) : undefined
  } catch {
    return held
  }
}

const keptFacts = async (): Promise<TradeFacts> => ({
  industryType: await keptText('industryType'),
  sections: await keptTexts('sections'),
  hiddenModules: await keptTexts('hiddenModules'),
  registrationType: await keptText('registrationType'),
  myBoxes: await keptTexts('myBoxes'),
})

/** What the server says of the signed-in shop, without what it leaves open. */
async function toldFacts(): Promise<TradeFacts> {
  const business: {
    industryType?: unknown
    tradeSections?: unknown
    hiddenModules?: unknown
    registrationType?: unknown
    myBoxes?: unknown
  } | null = await getBusiness().catch(() => null)
  const told: TradeFacts = {
    industryType: textOf(business?.industryType),
    sections: textsOf(business?.tradeSections),
    hiddenModules: textsOf(business?.hiddenModules),
    registrationType: textOf(business?.registrationType),
    myBoxes: textsOf(business?.myBoxes),
  }
  return Object.fromEntries(Object.entries(told).filter(([, value]) => value !== undefined))
}

async function keep(facts: TradeFacts): Promise<void> {
  for (const [fact, value] of Object.entries(facts)) {
    const text = typeof value === 'string' ? value : JSON.stringify(value)
    // The next start then shows the older copy until the server is read.
    await store.set(KEYS[fact as keyof TradeFacts], text).catch(() => {})
  }
}

let latest = 0
forgetWithShop(() => latest++)

/**
 * Loads the shop's trade: at once what this phone last knew, then what the server says. An answer
 * that comes after a newer load has begun may speak of the shop that was signed in before, and is
 * dropped.
 */
export async function loadIndustry(): Promise<void> {
  const turn = ++latest
  const [kept] = await Promise.all([keptFacts(), preferences.kept()])
  if (turn !== latest) return
  holdTrade(kept)
  const told = await toldFacts()
  if (turn !== latest) return
  holdTrade({ ...kept, ...told })
  await keep(told)
}
