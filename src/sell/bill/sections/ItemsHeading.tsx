import { tr } from '../../../i18n/tr'
import { Section } from '../../../ui/doc/Section'
import { NoGstNote } from './NoGstNote'
import { RuleNotes } from './RuleNotes'
import type { SectionProps } from './SectionProps'

/** Stands above the lines. */
export function ItemsHeading(section: SectionProps) {
  return (
    <>
      <Section>{tr('ITEMS')}</Section>
      <NoGstNote />
      <RuleNotes {...section} />
    </>
  )
}
