import { useEffect, useRef } from 'react'
import type { TdsPayer } from '#/books/banking/rules/tdsSections'
import { database } from '#/store/database'

const KEY = 'tds_payer'

/** Who last paid from this phone: hands over a small payer as soon as that is known, and keeps a new choice. */
export function useTdsPayer(onSmall: () => void): (payer: TdsPayer) => void {
  const told = useRef(onSmall)
  useEffect(() => {
    told.current = onSmall
  })
  const isChosen = useRef(false)
  useEffect(() => {
    let isOpen = true
    const take = (kept: string | null | undefined) => {
      if (isOpen && !isChosen.current && kept === 'small') told.current()
    }
    database.kv.get(KEY).then(take, () => undefined)
    return () => {
      isOpen = false
    }
  }, [])
  return (payer) => {
    isChosen.current = true
    database.kv.set(KEY, payer).catch(() => undefined)
  }
}
