import { useState } from 'react'
import { defaultLabelCounts } from '#/settings/business/rules/labelCounts'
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
  const counts = typed ?? first ?? {}
  const counted: CountedLabel[] = (items ?? []).flatMap((one) => {
    const count = counts[one.item.id] ?? 0
    return count > 0 ? { ...one, count } : []
  })
  const printable = counted.filter(({ code }) => code !== null)
  const hasRoom = ({ code }: CountedLabel) =>
    code !== null && hasRoomFor(presetOf(look), code, look.symbology)
  const fitting = printable.filter(hasRoom)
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
    setCounts,
    step: (id: string, by: number) =>
      setCounts((now) => {
        const before = now ?? first ?? {}
        const count = Math.min(Math.max((before[id] ?? 0) + by, 0), MOST_OF_ONE)
        return { ...before, [id]: count }
      }),
  }
}

export type Labels = ReturnType<typeof useLabels>
