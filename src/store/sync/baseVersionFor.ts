import { eq } from '../clauses'
import { customers, products } from '../database'
import { baseVersion } from './decisions'
import { pulledThrough } from './pullState'

/** The version of a party or item that this phone's edit is based on, for the server to compare. */
export async function baseVersionFor(path: string): Promise<string | null> {
  const [, table, id] = /^\/(contacts|products)\/([^/?]+)$/.exec(path) ?? []
  const through = await pulledThrough()
  if (!id) return through
  const records = table === 'contacts' ? customers : products
  const [record] = await records.query(eq('server_id', id)).fetchSaved()
  return baseVersion(record?.raw.server_updated_at, through)
}
