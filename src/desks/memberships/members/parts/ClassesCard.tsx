/*
 * Keeps the shop's list of classes or areas: a form adds one by name, and each row below can
 * switch its own on or off. The section picks the words, the form's fields and the list that is
 * loaded. Each row gets its count and wording ready made, so it need not know the section.
 */
import { StyleSheet, View } from 'react-native'
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Row } from '#/ui/page/Row'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { createEnrolmentClass, listEnrolmentClasses, setEnrolmentClassActive } from '../../client'
import { NEW_CLASS } from '../../rules/boxes'
import type { ClassSection, EnrolmentClass } from '../../rules/enrolment'

/**
 * A function rather than a constant, so tr runs at each render and not once when the module loads.
 */
const wordsOf = (section: ClassSection) =>
  section === 'subscription'
    ? {
        title: tr('Areas / routes'),
        hint: tr(
          'A subscriber is put in one of these. Add each area once, so a spelling slip cannot split it in two.',
        ),
        example: tr('e.g. Ward 4'),
        add: tr('Add area'),
        none: tr('No area yet.'),
        doing: tr('change areas'),
        // One has its own sentence; 0 and 2 both take the plural, as in "0 subscribers".
        countOf: (n: number) => (n === 1 ? trf('{0} subscriber', n) : trf('{0} subscribers', n)),
      }
    : {
        title: tr('Classes / batches'),
        hint: tr(
          'A student is put in one of these. Add each class once; switch one off when it ends.',
        ),
        example: tr('e.g. Std 12 Sci - Batch B'),
        add: tr('Add class'),
        none: tr('No class yet.'),
        doing: tr('change classes'),
        countOf: (n: number) => (n === 1 ? trf('{0} student', n) : trf('{0} students', n)),
      }

/** The classes that students are put in, or the areas of subscribers. */
export function ClassesCard({ section = 'coaching' }: { section?: ClassSection }) {
  const words = wordsOf(section)
  // False asks for the whole list, as the rows also offer "Switch on" for a class that is off.
  const load = useLoad(() => listEnrolmentClasses(false, section), [section])
  // ClassPick sends to the same path with the bare section as its record. The word "list" in front
  // keeps this form's record different: "list coaching" against "coaching".
  const form = useDeskForm({
    sends: 'POST /enrolment-classes',
    record: `list ${section}`,
    fields: NEW_CLASS[section],
    isEntry: true,
    doing: words.doing,
    send: ({ name }, keyed) => createEnrolmentClass(name, section, keyed),
    // No choice waits for the new name here, unlike in ClassPick, so nothing is passed on.
    onSaved: () => undefined,
  })
  return (
    <Card gap={4} label={words.title}>
      <Body strong>{words.title}</Body>
      <Words tone="quiet">{words.hint}</Words>
      <TextBox {...form.of('name')} placeholder={words.example} />
      <FormFoot form={form} kind="ghost" label={words.add} />
      <Answer load={load} rows={2}>
        {({ items }) =>
          items.length === 0 ? (
            <Words>{words.none}</Words>
          ) : (
            items.map((one, at) => (
              <ClassRow
                key={one.id}
                item={one}
                first={at === 0}
                doing={words.doing}
                count={words.countOf(one.students ?? 0)}
              />
            ))
          )
        }
      </Answer>
    </Card>
  )
}

interface ClassRowProps {
  item: EnrolmentClass
  first: boolean
  doing: string
  /**
   * The finished text, such as "3 students"; a class that came without a number is counted as 0.
   */
  count: string
}

/**
 * The button sends the opposite of the present state: an active class is sent false, one switched
 * off is sent true. It has no form, so the row needs no state of its own.
 */
const ClassRow = ({ item: { id, name, isActive }, first, doing, count }: ClassRowProps) => (
  <Row first={first}>
    <View style={styles.name}>
      <Body>{name}</Body>
      <Words tone="quiet">{dotted([!isActive && tr('Switched off'), count])}</Words>
    </View>
    <View style={styles.button}>
      <DeedButton
        label={isActive ? tr('Switch off') : tr('Switch on')}
        sends={`PATCH /enrolment-classes/${id}`}
        doing={doing}
        tell={() => name}
        send={() => setEnrolmentClassActive(id, !isActive)}
      />
    </View>
  </Row>
)

/**
 * minWidth 0 lets a long name shrink and wrap inside the row, while flexShrink 0 keeps the button
 * at its full width.
 */
const styles = StyleSheet.create({
  name: { flex: 1, minWidth: 0 },
  button: { flexDirection: 'row', flexShrink: 0 },
})
