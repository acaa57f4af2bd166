/*
 * Lists the access options as plain rows with a label and, where there is one, a description;
 * nothing here can be pressed.
 */
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { Section } from '#/ui/page/Section'
import { type AccessOption, descriptionOf, labelOf } from '../rules/accessOptions'

/** What there is to choose from, to be read before somebody is invited. */
export function OptionList({ options }: { options: readonly AccessOption[] }) {
  // The option's own description decides whether the second line is drawn; descriptionOf only
  // supplies its words. The first row is marked by its place in the list.
  return (
    <>
      <Section>{tr('Ready-made options')}</Section>
      <Card>
        {options.map((option, at) => (
          <Row key={option.id} first={at === 0}>
            <View style={{ flex: 1 }}>
              <Body strong>{labelOf(option)}</Body>
              {option.description ? <Body dim>{descriptionOf(option)}</Body> : null}
            </View>
          </Row>
        ))}
      </Card>
    </>
  )
}
