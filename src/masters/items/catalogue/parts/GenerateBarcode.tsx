/*
 * Offers a chip that makes a barcode and hands it to the parent, which decides what to do with it.
 * Online the server is asked first; offline, or when that fails, a code is made from those on the
 * phone.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { notEq } from '#/store/clauses'
import { products } from '#/store/database'
import { localBarcode } from '#/store/rules/localBarcode'
import { useConnection } from '#/store/useConnection'
import { Chip } from '#/ui/doc/Chip'
import { newBarcode } from '../client'

/** Deleted items count too: they may come back with their codes. */
async function ownBarcode(): Promise<string> {
  const coded = await products.query(notEq('barcode', null)).fetch()
  return localBarcode(new Set(coded.flatMap(({ barcode }) => barcode ?? [])))
}

/** Makes a barcode that no item of the shop has. */
export function GenerateBarcode({ onCode }: { onCode: (code: string) => void }) {
  const { online } = useConnection()
  const [isMaking, setMaking] = useState(false)

  async function make(): Promise<void> {
    setMaking(true)
    try {
      // A failed request becomes null rather than an error, so it leads to the local code and no
      // alert. An empty code from the server does the same. Only a failure after that, such as in
      // reading the phone's items, reaches the catch.
      const told = online ? await newBarcode().catch(() => null) : null
      onCode(told?.barcode || (await ownBarcode()))
    } catch (error) {
      alert(
        tr('Could not make a barcode'),
        error instanceof Error && error.message ? tr(error.message) : tr('Something went wrong'),
      )
    } finally {
      setMaking(false)
    }
  }
  return (
    <Chip
      label={isMaking ? tr('Making…') : tr('Make a barcode')}
      disabled={isMaking}
      onPress={() => void make()}
    />
  )
}
