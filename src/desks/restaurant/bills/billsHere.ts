import { oneOf } from '#/store/clauses'
import { invoices } from '#/store/database'

/** The ids on this phone of bills that the server names, as far as they have reached it. */
export const billsHere = async (serverIds: readonly string[]): Promise<string[]> =>
  (await invoices.query(oneOf('server_id', serverIds)).fetch()).map(({ id }) => id)
