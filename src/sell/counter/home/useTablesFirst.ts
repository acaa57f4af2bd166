import { useEffect, useRef } from 'react'
import { forgetWithShop } from '#/store/owner/shopMemory'

/** Back from the tables lies the sale, and not the tables again. */
let isBegun = false
forgetWithShop(() => {
  isBegun = false
})

/** Begins the day on the table map, where the shop wants that, as soon as somebody stands at the till. */
export function useTablesFirst(isWanted: boolean, open: () => void): void {
  const latest = useRef(open)
  useEffect(() => {
    latest.current = open
  })
  useEffect(() => {
    if (!isWanted || isBegun) return
    isBegun = true
    latest.current()
  }, [isWanted])
}
