/*
 * Puts a record's trade fields behind a titled chip, which is given the count of filled ones among
 * those not hidden; unlike in FieldBox, further details start folded unless showMore is passed.
 */
import { filledCount } from '../rules/withField'
import { FieldBox, type FieldBoxProps } from './FieldBox'
import { SheetChip } from './SheetChip'

interface FieldChipProps extends Omit<FieldBoxProps, 'selfIds'> {
  title: string
}

/** Trade fields behind a chip; nothing without a field to show. */
export function FieldChip({ title, fields, showMore = false, ...boxes }: FieldChipProps) {
  const seen = fields.filter(({ hidden }) => !hidden)
  if (seen.length === 0) return null
  return (
    <SheetChip title={title} filled={filledCount(seen, boxes.value)}>
      <FieldBox {...boxes} fields={seen} showMore={showMore} />
    </SheetChip>
  )
}
