import { useEffect, useState } from 'react'
import { findByCode } from '#/devices/scan/rules/findByCode'
import { parseGs1 } from '#/devices/scan/rules/gs1'
import { findByScaleCode, type ScaleHit } from '#/devices/scan/rules/scaleBarcode'
import type { Product } from '#/store/records/Product'
import { useArriving } from '#/store/useArriving'
import { useReaderCodes } from '#/ui/reader/useReaderCodes'
import { useScaleLayout } from '../scaleLayout'

interface ItemCodes {
  items: readonly Product[] | undefined
  onPick: (item: Product) => void
  /** With it the labels of a weighing scale count, too. */
  onScanned: ((hit: ScaleHit<Product>, code: string) => void) | undefined
  /** Nobody else wants what a barcode reader types. */
  isOn: boolean
  onUnknown: (code: string) => void
}

/** Picks the item that has a code. Gives what was found in words, null for nothing. */
export function useItemCodes({ items, onPick, onScanned, isOn, onUnknown }: ItemCodes) {
  const isArriving = useArriving('products')
  const layout = useScaleLayout()
  /** Codes that wait for their turn. */
  const [read, setRead] = useState<readonly string[]>([])
  const take = (code: string): string | null => {
    const known = items ?? []
    if (!onScanned) {
      const item = findByCode(known, code)
      if (item) onPick(item)
      return item?.name ?? null
    }
    const hit = findByScaleCode(known, code, layout)
    if (!hit) return null
    onScanned(hit, code)
    return [hit.item.name, parseGs1(code)?.batch].filter(Boolean).join(' · ')
  }
  useReaderCodes((code) => setRead((codes) => [...codes, code]), isOn)
  useEffect(() => {
    if (!items || read.length === 0) return
    const left = read.filter((code) => {
      if (take(code) !== null) return false
      // On a new phone it may be among the items that are still to come.
      if (!isArriving) onUnknown(code)
      return isArriving
    })
    if (left.length < read.length) setRead((codes) => [...left, ...codes.slice(read.length)])
    // What is given in changes with every drawing.
  }, [items, read, isArriving]) // oxlint-disable-line react/exhaustive-deps
  return take
}
