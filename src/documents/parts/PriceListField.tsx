import { tr } from '#/i18n/tr'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Chips } from '#/ui/doc/Chips'
import { usePriceLists } from './usePriceLists'

interface PriceListFieldProps {
  /** The list's id, or empty for the items' own prices. */
  value: string
  onChange: (id: string) => void
}

export function PriceListField({ value, onChange }: PriceListFieldProps) {
  const lists = usePriceLists()
  if (!lists) return <LoadingRows rows={1} />
  // A list that was switched off since stays with the document that has it.
  const offered = lists.filter((list) => list.isActive || list.id === value)
  const options = [
    ['', tr('Catalogue prices')] as const,
    ...offered.map((list) => [list.id, list.name] as const),
  ]
  if (value && !offered.some((list) => list.id === value)) {
    options.push([value, tr('Chosen price list')])
  }
  return <Chips options={options} value={value} onChange={onChange} />
}
