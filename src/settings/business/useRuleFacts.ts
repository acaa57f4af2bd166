import { myBusinesses } from '#/auth/session/myBusinesses'
import { signedInShop } from '#/net/session'
import { keptCopy } from '#/store/keptCopy'
import { ruleFactsIn, ruleFactsOf } from './rules/ruleFacts'

const ruleFacts = keptCopy({
  key: 'rule_facts_v1',
  async ask() {
    const shop = await signedInShop()
    const business = (await myBusinesses()).find(({ id }) => id === shop)
    return business && ruleFactsOf(business)
  },
  clean: ruleFactsIn,
})

/** The facts behind the rules' texts: first as this phone kept them, then as the server has them. */
export const useRuleFacts = ruleFacts.useCopy
export const refreshRuleFacts = ruleFacts.refresh
