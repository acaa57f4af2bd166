/*
 * Lets a form choose one class or area by name, or add one on the spot. The caller holds the
 * chosen name; a chip and a newly saved class both report through the same onChange, so a new one
 * is chosen at once.
 */
import { View } from 'react-native'
import { Answer } from '#/desks/kit/Answer'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { FormLabel } from '#/ui/form/FormLabel'
import { useLoad } from '#/ui/page/useLoad'
import { createEnrolmentClass, listEnrolmentClasses } from '../../client'
import { NEW_CLASS } from '../../rules/boxes'
import type { ClassSection } from '../../rules/enrolment'

interface ClassPickProps {
  /** Empty for none. */
  value: string
  /**
   * Gets an empty string when the first chip, the one that asks for a pick, is pressed.
   */
  onChange: (name: string) => void
  section?: ClassSection
}

/** The class of a student, or the area of a subscriber: one of the shop's, or a new one. */
export function ClassPick({ value, onChange, section = 'coaching' }: ClassPickProps) {
  const isArea = section === 'subscription'
  // Asks with true where ClassesCard asks with false, and asks again when the section changes.
  const load = useLoad(() => listEnrolmentClasses(true, section), [section])
  const form = useDeskForm({
    sends: 'POST /enrolment-classes',
    record: section,
    fields: NEW_CLASS[section],
    isEntry: true,
    doing: isArea ? tr('add areas') : tr('add classes'),
    send: ({ name }, keyed) => createEnrolmentClass(name, section, keyed),
    onSaved: ({ name }) => onChange(name),
  })
  return (
    <View>
      <FormLabel>{isArea ? tr('Area / route') : tr('Class / batch')}</FormLabel>
      <Answer load={load} rows={1}>
        {({ items }) => {
          // Names serve as both key and label. With B chosen and A and C loaded, the chips are B,
          // A, C; an empty value adds nothing.
          const names = items.map(({ name }) => name)
          // One that was switched off since stays chosen.
          const offered = value && !names.includes(value) ? [value, ...names] : names
          return (
            <Chips
              options={[
                ['', isArea ? tr('— pick an area —') : tr('— pick a class —')],
                ...offered.map((name) => [name, name] as const),
              ]}
              value={value}
              onChange={onChange}
            />
          )
        }}
      </Answer>
      <TextBox {...form.of('name')} />
      <FormFoot form={form} kind="ghost" label={isArea ? tr('Add area') : tr('Add class')} />
    </View>
  )
}
