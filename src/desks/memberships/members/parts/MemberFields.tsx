import { FieldBox } from '#/trade/parts/FieldBox'
import { withField } from '#/trade/rules/withField'
import { Card } from '#/ui/doc/Card'
import type { EnrolmentFields, EnrolmentSection } from '../../rules/enrolment'
import { asTexts, memberFieldsOf, PICKED } from '../../rules/memberFields'
import { ClassPick } from './ClassPick'

interface MemberFieldsProps {
  section: EnrolmentSection
  /** How many people the plan covers. */
  seats: number
  value: EnrolmentFields | null
  onChange: (value: EnrolmentFields | null) => void
}

/** What is kept of a member beside the plan: the card, the student and the class, the box and the area. */
export function MemberFields({ section, seats, value, onChange }: MemberFieldsProps) {
  const fields = memberFieldsOf(section, seats, value).filter(({ key }) => !PICKED.includes(key))
  const pick = (key: string) => (name: string) => onChange(asTexts(withField(value, key, name)))
  return (
    <>
      {fields.length > 0 && (
        <Card>
          <FieldBox fields={fields} value={value} onChange={(next) => onChange(asTexts(next))} />
        </Card>
      )}
      {section === 'coaching' && (
        <Card>
          <ClassPick value={value?.['classBatch'] ?? ''} onChange={pick('classBatch')} />
        </Card>
      )}
      {section === 'subscription' && (
        <Card>
          <ClassPick section={section} value={value?.['area'] ?? ''} onChange={pick('area')} />
        </Card>
      )}
    </>
  )
}
