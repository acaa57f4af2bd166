import { useEffect, useState } from 'react'
import { isRecord } from '#/net/isRecord'
import { errorText } from '#/ui/form/failures'
import { hydrate, kv, kvSaved } from '../kv'
import { type Basket, EMPTY_BASKET } from '../rules/baskets'

const keyOf = (shop: string): string => `ql.floor.basket.${shop}`

function kept(shop: string): Basket {
  try {
    const value: unknown = JSON.parse(kv.getItem(keyOf(shop)) || 'null')
    // Written below alone.
    return isRecord(value) && Array.isArray(value['lines'])
      ? (value as unknown as Basket)
      : EMPTY_BASKET
  } catch {
    return EMPTY_BASKET
  }
}

/** The basket that is being filled; it outlives the hub and a restart. */
export function useBasket(shop: string): {
  basket: Basket
  /** Ends once the phone has kept the change: with null, or with the reason why it could not. */
  change: (change: (basket: Basket) => Basket) => Promise<string | null>
} {
  const [basket, setBasket] = useState(EMPTY_BASKET)
  useEffect(() => {
    let gone = false
    void hydrate([keyOf(shop)]).then(() => {
      if (!gone) setBasket(kept(shop))
    })
    return () => {
      gone = true
    }
  }, [shop])

  const change = async (next: (basket: Basket) => Basket) => {
    // What was kept is read first: a quick hand must not start the basket anew.
    await hydrate([keyOf(shop)])
    const changed = next(kept(shop))
    kv.setItem(keyOf(shop), JSON.stringify(changed))
    setBasket(changed)
    return kvSaved().then(() => null, errorText)
  }
  return { basket, change }
}
