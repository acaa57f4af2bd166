export const REFRESH_EVERY_MS = 300_000

/** When a counter asks for its configuration. */
export const REFRESH_TRIGGERS = ['start', 'foreground', 'network', 'sync', 'every5min'] as const

/** A screen does not change under the hands of a cashier. */
export const mayApplyConfig = ({
  cartLines,
  paying,
}: {
  cartLines: number
  paying: boolean
}): boolean => cartLines === 0 && !paying
