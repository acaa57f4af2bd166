const RULES = ['ALLOW', 'WARN', 'BLOCK'] as const

/** What happens when more of an item is sold than there is. */
export type StockRule = (typeof RULES)[number]

const ruleIn = (text: string | null | undefined): StockRule | undefined =>
  RULES.find((rule) => rule === text)

/** Pieces of which there is one each: selling a second one is a mistake. */
export const isUniquePiece = (
  trade: string | null | undefined,
  tracksSerials: boolean | null | undefined,
): boolean => trade === 'jewellery' || tracksSerials === true

interface StockRuleAsked {
  /** The item's own choice, which holds before the shop's. */
  itemRule?: string | null | undefined
  shopRule?: string | null | undefined
  trade?: string | null | undefined
  tracksSerials?: boolean | null | undefined
}

export function stockRuleFor({
  itemRule,
  shopRule,
  trade,
  tracksSerials,
}: StockRuleAsked): StockRule {
  const own = ruleIn(itemRule)
  if (own) return own
  const shops = ruleIn(shopRule) ?? 'ALLOW'
  return shops === 'ALLOW' && isUniquePiece(trade, tracksSerials) ? 'WARN' : shops
}
