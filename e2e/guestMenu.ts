import { copyFile, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { DatabaseSync } from 'node:sqlite'
import { openText, setSealKey } from '../server/frame/sealed'

const CODE = `
  SELECT code.business_id AS shop, code.id AS place, code.data ->> 'secret' AS secret
  FROM records code JOIN records spot ON spot.id = code.id AND spot.kind = 'restaurantTable'
  WHERE code.kind = 'restaurantTableCode' AND spot.data ->> 'name' = ?`

/**
 * Where the printed code of a table leads. It is read from a copy of the shop's file, which the server keeps
 * to itself while it runs.
 */
export async function guestMenu(server: string, data: string, table: string): Promise<string> {
  const copy = join(data, 'copy.db')
  await copyFile(join(data, 'shop.db'), copy)
  await copyFile(join(data, 'shop.db-wal'), `${copy}-wal`)
  setSealKey(await readFile(join(data, 'secret'), 'utf8'))
  const database = new DatabaseSync(copy)
  const { shop, place, secret } = database.prepare(CODE).get(table) as Record<string, string>
  database.close()
  return `${server}/menu/${shop}/${place}/${openText(secret ?? '')}`
}
