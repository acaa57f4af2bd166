import { useEffect } from 'react'
import type { CartLine } from '#/sell/till/rules/cart'
import { recount } from '#/sell/till/shelf/shelfStock'
import type { StockMap } from '#/sell/till/shelf/shelfStock'
import type { Shelf } from '#/sell/till/shelf/useShelf'
import { useTrade } from '#/trade/useTrade'
import { moreThanShelf, tooFewWords } from '../rules/moreThanShelf'

const RECOUNT_MS = 15_000

interface ShelfWords {
  /** Why the cart cannot be paid: the server would refuse its bill after the customer has left. */
  stop: string | null
  /** Said, and sold all the same. */
  warning: string | null
}

/** What the shelf says against a cart that asks for more than there is. */
export function useShelfStop(
  shop: string | null,
  lines: readonly CartLine[],
  { byId, pricing }: Pick<Shelf, 'byId' | 'pricing'>,
  stock: StockMap | null,
): ShelfWords {
  const trade = useTrade()
  const few = moreThanShelf(lines, byId, stock, { shopRule: pricing?.negativeStock, trade })
  const productId = few?.productId
  const online = pricing?.online ?? false
  useEffect(() => {
    if (!productId || !online) return undefined
    // The goods may have come in, or been counted anew, on another phone.
    const look = () => void recount(shop, productId)
    look()
    const timer = setInterval(look, RECOUNT_MS)
    return () => clearInterval(timer)
  }, [shop, productId, online])
  const words = few && tooFewWords(few)
  return few?.refused ? { stop: words, warning: null } : { stop: null, warning: words }
}
