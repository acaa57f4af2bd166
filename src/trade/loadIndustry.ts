import { preferences } from '../billing/preferences'
import { isRecord } from '../net/isRecord'
import { type KeptCopy, keptCopy } from '../store/keptCopy'
import { forgetWithShop } from '../store/owner/shopMemory'
import { getBusiness } from '../store/sync/business'
import { holdTrade, type TradeFacts } from './currentTrade'

const textOf = (value: unknown): string | undefined =>
  typeof value === 'string' && value !== '' ? value : undefined

const textsOf = (value: unknown): string[] | undefined =>
  Array.isArray(value) && value.every((entry) => typeof entry === 'string') ? value : undefined

/** What is known of a shop, without what is left open. */
function factsIn(record: Readonly<Record<string, unknown>>): TradeFacts {
  const facts: TradeFacts = {
    industryType: textOf(record['industryType']),
    sections: textsOf(record['sections']),
    hiddenModules: textsOf(record['hiddenModules']),
    registrationType: textOf(record['registrationType']),
    registeredBefore: textsOf(record['registeredBefore']),
    myBoxes: textsOf(record['myBoxes']),
  }
  return Object.fromEntries(Object.entries(facts).filter(([, value]) => value !== undefined))
}

/**
 * Until the boxes of the assistant and of the counter's screen counted, everybody had both. The server has ticked them
 * for whoever was there; a till that has not heard of it yet goes on selling.
 */
const withEarlier = ({ myBoxes, ...facts }: TradeFacts): TradeFacts => ({
  ...facts,
  ...(myBoxes && { myBoxes: [...new Set([...myBoxes, 'pos.read', 'ai.read'])] }),
})

const tradeFacts: KeptCopy<TradeFacts> = keptCopy<TradeFacts>({
  key: 'trade_facts_v1',
  ask: async () => {
    const business: ({ tradeSections?: unknown } & object) | null = await getBusiness()
    if (!business) return null
    const told = factsIn({ ...business, sections: business.tradeSections })
    return { ...(await tradeFacts.kept()), ...told, boxesCount: true }
  },
  clean: (value) => {
    if (!isRecord(value)) return null
    const facts = factsIn(value)
    return value['boxesCount'] === true ? { ...facts, boxesCount: true } : withEarlier(facts)
  },
})

let latest = 0
forgetWithShop(() => latest++)

/** Loads the shop's trade: at once what this phone last knew, then what the server says. */
export async function loadIndustry(): Promise<void> {
  const turn = ++latest
  const [kept] = await Promise.all([tradeFacts.kept(), preferences.kept()])
  if (turn !== latest) return
  holdTrade(kept ?? {})
  const told = await tradeFacts.refresh()
  if (turn === latest) holdTrade(told ?? {})
}
