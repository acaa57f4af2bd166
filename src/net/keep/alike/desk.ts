import type { testShop } from '#server/demo/testShop'
import type { Trade } from '#server/demo/trades'

type Server = ReturnType<typeof testShop>
type Ids = Readonly<Record<string, string>>

/**
 * Whose `{id}` it is: the first row of a list, as for somebody who presses its button, or the first of those that
 * stand on that row's own page.
 */
type First = readonly [list: string, page?: string, rows?: string]

/** One write. In its texts "$asha" stands for the id that `start` gave as `asha`. */
export type Deed = readonly [route: string, body?: object, of?: First]

/** A desk as somebody uses it: what it has, what is open on the phone, and what is done there. */
export interface Desk {
  trade: Trade
  start: (server: Server) => Promise<Ids>
  /**
   * What the phone has read with a signal. A path with `{id}` is that of each record in the list before it.
   */
  reads: readonly string[]
  deeds: readonly Deed[]
  /** What nobody but the server can say, such as numbers and sums with GST. */
  later?: readonly string[]
}
