import { useState } from 'react'
import { defaultLabelCounts } from '#/settings/business/rules/labelCounts'
import { newPress } from '#/net/requestHeaders'
import { receivedLabelCounts } from '#/sell/bill/rules/labelLines'
import { type LabelEntry, removeLabel } from '#/sell/till/client'
import { FIRST_LOOK, type LabelLook, presetOf } from './labelLook'
import { hasRoomFor } from './labelPdf'
import { type Labelled, useLabelItems } from './useLabelItems'

const MOST_OF_ONE = 999

export interface CountedLabel extends Labelled {
  count: number
}

/** Which labels are to be made, and how they look. Nothing of it outlives the screen. */
export function useLabels() {
  const [look, setLook] = useState(FIRST_LOOK)
  const [typed, setCounts] = useState<Readonly<Record<string, number>> | null>(null)
  const [isCounted, setCounted] = useState(false)
  const items = useLabelItems(look.symbology)
  // A small shop begins with one label of everything, until somebody chooses.
  const [first, setFirst] = useState<Readonly<Record<string, number>> | null>(null)
  if (first === null && items && items.length > 0) {
    const printable = new Set(items.flatMap(({ item, code }) => (code === null ? [] : item.id)))
    setFirst(
      defaultLabelCounts(
        items.map(({ item }) => item.id),
        (id) => printable.has(id),
      ),
    )
  }
  const [asked, setAsked] = useState<readonly LabelEntry[]>([])
  const counts = typed ?? first ?? {}
  const counted: CountedLabel[] = (items ?? []).flatMap((one) => {
    const count = counts[one.item.id] ?? 0
    return count > 0 ? { ...one, count } : []
  })
  const printable = counted.filter(({ code }) => code !== null)
  const hasRoom = ({ code }: CountedLabel) =>
    code !== null && hasRoomFor(presetOf(look), code, look.symbology)
  const fitting = printable.filter(hasRoom)

  const take = (next: Readonly<Record<string, number>>) => {
    setCounts(next)
    setCounted(true)
  }

  /** Gives the names of what no label can be made for. */
  function takeAsked(entries: readonly LabelEntry[]): string[] {
    const all = items?.map(({ item }) => item) ?? []
    const countsOf = (some: readonly LabelEntry[]) =>
      receivedLabelCounts(
        some.map(({ productId, qty }) => ({ productId, quantity: qty })),
        all,
      )
    setAsked(entries)
    take(Object.fromEntries(countsOf(entries)))
    return entries.flatMap((entry) => (countsOf([entry]).size === 0 ? entry.name : []))
  }

  /** Takes what was made off the list of the shop floor. Gives the names of what is still there. */
  async function clearAsked(made: readonly CountedLabel[]): Promise<string[]> {
    const ids = new Set(made.map(({ item }) => item.serverId))
    const left: LabelEntry[] = []
    for (const entry of asked.filter(({ productId }) => ids.has(productId))) {
      await removeLabel(entry.id, await newPress()).catch(() => left.push(entry))
    }
    setAsked((now) => now.filter((entry) => left.includes(entry) || !ids.has(entry.productId)))
    return left.map(({ name }) => name)
  }

  return {
    look,
    items,
    counts,
    /** Those with a code. */
    printable,
    unprintable: counted.filter(({ code }) => code === null),
    /** Those whose bars the chosen label has room for: a PDF is made of them. */
    fitting,
    tooWide: printable.filter((one) => !hasRoom(one)),
    total: fitting.reduce((sum, { count }) => sum + count, 0),
    changeLook: (changes: Partial<LabelLook>) => setLook((now) => ({ ...now, ...changes })),
    /** Some were typed, or taken from a list: they would have to be counted again. */
    isCounted: isCounted && counted.length > 0,
    /** One press does the same again. */
    setAll: (next: Readonly<Record<string, number>>) => {
      setCounts(next)
      setCounted(false)
    },
    take,
    takeAsked,
    clearAsked,
    step: (id: string, by: number) => {
      setCounted(true)
      setCounts((now) => {
        const before = now ?? first ?? {}
        const count = Math.min(Math.max((before[id] ?? 0) + by, 0), MOST_OF_ONE)
        return { ...before, [id]: count }
      })
    },
  }
}

export type Labels = ReturnType<typeof useLabels>
