import { trk } from '#/i18n/tr'
import { isValueObject } from '#/trade/rules/cleanTradeFields'

export const RX_FILE = 'rx-photos.json'

/** How many photos of a shop may wait for their bills. */
export const RX_KEPT = 30
export const RX_MAX_CHARS = 2_100_000
export const REFUSED_SHOWN = 20

export const RX_CONSENT_FALLBACK = trk(
  "The customer agreed that a photo of their prescription is kept with this bill, for the shop's Schedule H record only. It is never shared or shown on the bill.",
)

/** A photo that has not reached the server. */
export interface WaitingRx {
  localInvoiceId: string
  /** Null until the bill itself has reached the server. */
  serverInvoiceId: string | null
  dataUrl: string
  at: number
}

export interface RefusedRx {
  localInvoiceId: string
  reason: string
  at: number
}

interface ShopRx {
  pending: WaitingRx[]
  refused: RefusedRx[]
}

/** The photos of every shop that has worked on this phone. */
export interface RxStore {
  v: 1
  shops: Record<string, ShopRx>
}

export const emptyRx = (): RxStore => ({ v: 1, shops: {} })

/** What is missing, damaged or of a later version reads as nothing. */
export function parseRx(text: string | null | undefined): RxStore {
  try {
    const { v, shops } = JSON.parse(text ?? '') as Partial<RxStore>
    if (v === 1 && isValueObject(shops)) return { v, shops }
  } catch {
    // Not a store.
  }
  return emptyRx()
}

const ofShop = (store: RxStore, shop: string): ShopRx =>
  store.shops[shop] ?? { pending: [], refused: [] }

const withShop = (store: RxStore, shop: string, changes: Partial<ShopRx>): RxStore => ({
  ...store,
  shops: { ...store.shops, [shop]: { ...ofShop(store, shop), ...changes } },
})

export const rxPending = (store: RxStore, shop: string): readonly WaitingRx[] =>
  ofShop(store, shop).pending

export const rxRefused = (store: RxStore, shop: string): readonly RefusedRx[] =>
  ofShop(store, shop).refused

export const rxPendingCount = (store: RxStore): number =>
  Object.values(store.shops).reduce((sum, { pending }) => sum + pending.length, 0)

/** Why a photo cannot be kept for this bill, or null. */
export function rxKeepProblem(
  store: RxStore,
  shop: string,
  dataUrl: string,
  localInvoiceId: string,
): string | null {
  if (!/^data:image\/(jpeg|png);base64,/.test(dataUrl)) return trk('Pick a photo')
  if (dataUrl.length > RX_MAX_CHARS) {
    return trk('That photo is too big. Take it again a little further away.')
  }
  const pending = rxPending(store, shop)
  const isReplacing = pending.some((photo) => photo.localInvoiceId === localInvoiceId)
  return pending.length >= RX_KEPT && !isReplacing
    ? trk('Too many prescription photos are waiting to be sent. Connect to the internet first.')
    : null
}

const without = <One extends { localInvoiceId: string }>(all: readonly One[], id: string): One[] =>
  all.filter(({ localInvoiceId }) => localInvoiceId !== id)

export const keepRx = (store: RxStore, shop: string, photo: WaitingRx): RxStore =>
  withShop(store, shop, {
    pending: [...without(rxPending(store, shop), photo.localInvoiceId), photo],
    refused: without(rxRefused(store, shop), photo.localInvoiceId),
  })

export const dropRx = (store: RxStore, shop: string, localInvoiceId: string): RxStore =>
  withShop(store, shop, { pending: without(rxPending(store, shop), localInvoiceId) })

export const withServerId = (
  store: RxStore,
  shop: string,
  localInvoiceId: string,
  serverInvoiceId: string,
): RxStore =>
  withShop(store, shop, {
    pending: rxPending(store, shop).map((photo) =>
      photo.localInvoiceId === localInvoiceId ? { ...photo, serverInvoiceId } : photo,
    ),
  })

export const rxReady = (store: RxStore, shop: string): WaitingRx[] =>
  rxPending(store, shop)
    .filter(({ serverInvoiceId }) => serverInvoiceId)
    .sort((a, b) => a.at - b.at)

export function settleRx(
  store: RxStore,
  shop: string,
  photo: WaitingRx,
  outcome: 'sent' | { refused: string },
): RxStore {
  const { localInvoiceId, at, dataUrl } = photo
  const waiting = rxPending(store, shop).find((one) => one.localInvoiceId === localInvoiceId)
  // Another photo was taken for the bill while this one was on its way: it still has to go.
  if (waiting?.at !== at || waiting.dataUrl !== dataUrl) return store
  const settled = dropRx(store, shop, localInvoiceId)
  if (outcome === 'sent') return settled
  const refusal = { localInvoiceId, reason: outcome.refused, at }
  return withShop(settled, shop, {
    refused: [refusal, ...rxRefused(store, shop)].slice(0, REFUSED_SHOWN),
  })
}
