import { tr } from '#/i18n/tr'
import { GodownPicker } from '#/masters/stock/parts/GodownPicker'
import type { SectionProps } from './SectionProps'

/** A bill that is changed leaves from where it left. */
export function GodownSection({ draft, shop }: SectionProps) {
  return draft.bill ? null : <GodownPicker g={shop.godown} label={tr('GOODS LEAVE FROM')} />
}
