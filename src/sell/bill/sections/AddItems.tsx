/*
 * Shows the controls that put something on a bill: a button that opens the item choice through
 * `pick`, followed by the school kit, alteration and medicine sections. Each of those gets the
 * whole `section`, so they share one draft and one `change`.
 */
import { useCallback } from 'react'
import { tr } from '#/i18n/tr'
import { AddButton } from '#/ui/doc/AddButton'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { AlterationSection } from './AlterationSection'
import { MedicineNotes } from './MedicineNotes'
import { SchoolKitSection } from './SchoolKitSection'
import type { SectionProps } from './SectionProps'

/** What adds lines, under those that are there. */
export function AddItems(section: SectionProps) {
  const { pick } = section
  const pickItem = useCallback(() => pick({ what: 'item' }), [pick])
  return (
    <>
      <GuideAnchor id="newInvoice.item">
        <AddButton label={tr('Add item')} onPress={pickItem} />
      </GuideAnchor>
      <SchoolKitSection {...section} />
      <AlterationSection {...section} />
      <MedicineNotes {...section} />
    </>
  )
}
