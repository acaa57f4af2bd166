/** Shelf labels that a floor phone has asked for and not sent yet. */
export interface QueuedLabel {
  clientId: string
  /** The item's id on this phone. */
  productId: string
  name: string
  qty: number
}

export interface LabelLine {
  /** The server's id of the item. */
  productId: string
  qty: number
  clientId: string
}

export const LABEL_MAX_QTY = 999
export const LABEL_MAX_LINES = 200

/** What can be sent now: items that the server does not know yet wait. */
export const labelLines = (
  queued: readonly QueuedLabel[],
  serverIdOf: (productId: string) => string | null | undefined,
): LabelLine[] =>
  queued
    .flatMap(({ productId, qty, clientId }) => {
      const serverId = serverIdOf(productId)
      const held = Math.min(LABEL_MAX_QTY, Math.max(1, qty))
      return serverId ? { productId: serverId, qty: held, clientId } : []
    })
    .slice(0, LABEL_MAX_LINES)

/** What still waits: whatever was not sent, and what the server passed over. */
export function afterLabelSend(
  queued: readonly QueuedLabel[],
  sent: readonly string[],
  skipped: unknown,
): QueuedLabel[] {
  const left = new Set(
    (Array.isArray(skipped) ? skipped : []).map((one: unknown) =>
      typeof one === 'object' && one !== null && 'clientId' in one ? one.clientId : one,
    ),
  )
  return queued.filter(({ clientId }) => !sent.includes(clientId) || left.has(clientId))
}
