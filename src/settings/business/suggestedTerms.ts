import { cachedSeller } from '#/billing/seller'
import type { SellerProfile } from '#/billing/sellerProfile'
import { inTurn } from '#/platform/inTurn'
import { secureStore } from '#/platform/secureStore'
import { labelOf } from '#/trade/rules/triLabel'
import { noGstReason } from '#/store/numbers/documentKind'
import type { TradeProfile } from '#/trade/rules/tradeProfile'
import type { TradeView } from '#/trade/rules/tradeView'
import { cachedBillingPrefs } from './billingPrefs'
import {
  readTermsChoice,
  termsAfterToggle,
  type TermsChoice,
  termsForPriceMode,
  termsOnFor,
  termsWithCredit,
  termsWithoutGst,
} from './rules/suggestedTerms'

export type TermsKind = keyof TradeProfile['terms']

const KEY = 'kelmora.suggestedTerms'

/** Of two quick taps the second would undo the first. */
const turn = inTurn()

const chosen = async (): Promise<TermsChoice> =>
  readTermsChoice(await secureStore.get(KEY).catch(() => null))

/** Whether new documents of a kind begin with the trade's wording. Each phone has its own choice. */
export const suggestedTermsOn = async (kind: TermsKind): Promise<boolean> =>
  termsOnFor(await chosen(), kind)

export const setSuggestedTerms = (
  kind: TermsKind,
  isOn: boolean,
  allKinds: readonly TermsKind[] = [],
): Promise<void> =>
  turn(async () => {
    const after = termsAfterToggle(await chosen(), allKinds, kind, isOn)
    await secureStore.set(KEY, JSON.stringify(after)).catch(() => {
      // The phone goes on as before, and the switch shows it when it is seen next.
    })
  })

/** The trade's wording, true to the shop's GST and its prices. */
export function termsOfShop(text: string, seller: SellerProfile, isGstInPrices: boolean): string {
  if (noGstReason(seller)) return termsWithoutGst(text)
  const priced = termsForPriceMode(text, isGstInPrices)
  return seller.itcScheme === 'WITH_ITC' ? termsWithCredit(priced) : priced
}

/** What a new document says in its terms. */
export async function startingTerms(
  kind: TermsKind,
  { ready, profile }: Pick<TradeView, 'ready' | 'profile'>,
  lang: string,
): Promise<string> {
  const terms = profile.terms[kind]
  if (!ready || !terms || !(await suggestedTermsOn(kind))) return ''
  const [seller, prefs] = await Promise.all([cachedSeller(), cachedBillingPrefs()])
  return termsOfShop(labelOf(terms, lang), seller, prefs.priceIncludesTaxDefault)
}
