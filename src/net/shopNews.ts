let known: string | null = null
const listeners = new Set<() => void>()

/** Told when the shop itself was changed, on whichever device. */
export function onShopNews(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Every answer says when that was last: a running till hears of it with whatever it asks next. */
export function noteShopNews({ headers }: Pick<Response, 'headers'>): void {
  const changed = headers.get('x-shop-changed')
  if (!changed || changed === known) return
  const isNews = known !== null
  known = changed
  if (isNews) for (const listener of listeners) listener()
}
