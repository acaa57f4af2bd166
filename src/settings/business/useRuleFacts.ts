import { useCallback, useEffect, useState } from 'react'
import { signedInShop } from '../../net/session'
import { database } from '../../store/database'
import { myBusinesses } from './client'
import { readKeptRuleFacts, type RuleFacts, ruleFactsOf } from './rules/ruleFacts'

const KEY = 'rule_facts_v1'

async function freshFacts(shop: string | null): Promise<RuleFacts | null> {
  const business = (await myBusinesses()).find(({ id }) => id === shop)
  if (!business) return null
  const facts = ruleFactsOf(business)
  // Another shop may have signed in while this one was read.
  if (shop && shop === (await signedInShop())) {
    await database.kv.set(KEY, JSON.stringify({ shop, ...facts })).catch(() => undefined)
  }
  return facts
}

/** The facts behind the rules' texts: first as this phone kept them, then as the server has them. */
export function useRuleFacts(): { facts: RuleFacts | null; reload: () => void } {
  const [facts, setFacts] = useState<RuleFacts | null>(null)
  const [turn, setTurn] = useState(0)
  useEffect(() => {
    let isShown = true
    const show = (found: RuleFacts | null) => {
      if (isShown && found) setFacts(found)
    }
    const read = async () => {
      const shop = await signedInShop().catch(() => null)
      show(readKeptRuleFacts(await database.kv.get(KEY).catch(() => null), shop))
      show(await freshFacts(shop).catch(() => null))
    }
    void read()
    return () => {
      isShown = false
    }
  }, [turn])
  const reload = useCallback(() => setTurn((before) => before + 1), [])
  return { facts, reload }
}
