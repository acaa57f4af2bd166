import { useEffect, useRef } from 'react'
import { takeCodes } from '#/platform/readerCodes'
import { watchReader } from '#/platform/readerKeys'

/** Gets what a barcode reader types for as long as nothing that opened later wants it. */
export function useReaderCodes(take: (code: string) => void, isOpen = true): void {
  const latest = useRef(take)
  useEffect(() => {
    latest.current = take
  })
  useEffect(() => {
    if (!isOpen) return undefined
    const unwatch = watchReader()
    const leave = takeCodes((code) => latest.current(code))
    return () => {
      leave()
      unwatch()
    }
  }, [isOpen])
}
