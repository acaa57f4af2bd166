import { tr } from '#/i18n/tr'
import { DocRow } from '#/ui/doc/DocRow'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import type { RentalRow as Row } from '../rules/booking'
import { OverdueTag } from './OverdueTag'
import { customerText, goodsText, spanText, statusTag } from './rentalTexts'

interface RentalRowProps {
  b: Row
  /** In the list of what is open: goods that are back wait there for their bill. */
  isOpen?: boolean
  onPress: () => void
}

/** One booking of a list. */
export const RentalRow = ({ b, isOpen = false, onPress }: RentalRowProps) => (
  <DocRow
    title={customerText(b.customerName)}
    sub={goodsText(b.lines)}
    subLines={1}
    tag={
      isOpen && b.status === 'RETURNED'
        ? { label: tr('Not billed'), tone: 'bad' }
        : statusTag(b.status)
    }
    onPress={onPress}
  >
    <Words tone="quiet">{dotted([b.number, spanText(b.outAt, b.dueBackAt)])}</Words>
    {b.overdue && <OverdueTag />}
  </DocRow>
)
