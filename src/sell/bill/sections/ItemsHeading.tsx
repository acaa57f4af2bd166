import { tr } from '#/i18n/tr'
import { Section } from '#/ui/doc/Section'
import { NoGstNote } from './NoGstNote'
import { OwnPricesNote } from './OwnPricesNote'
import { RuleNotes } from './RuleNotes'
import type { SectionProps } from './SectionProps'

/** Stands above the lines. */
export function ItemsHeading(section: SectionProps) {
  return (
    <>
      <Section>{tr('ITEMS')}</Section>
      {/* Its facts are read once: on a new phone they come a moment after the screen. */}
      {section.bill.modes.billOfSupply && <NoGstNote />}
      <RuleNotes {...section} />
      <OwnPricesNote {...section} />
    </>
  )
}
