/*
 * Shows the people of the counter with their role and PIN state, and lets a person be added or
 * changed. The list arrives from the parent as a server read and is drawn inside Gate. Pressing a
 * row or the add button picks what the sheet edits; when the sheet is done it closes and the
 * parent is asked to read the list again. Nothing is saved in this card itself.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { Row } from '#/ui/page/Row'
import { useTheme } from '#/ui/theme/theme'
import { roleWord } from '#/sell/till/staff/roleWord'
import { AccessList } from './AccessList'
import { CardTitle } from './CardTitle'
import type { StaffSummary } from './counterPeople'
import { Gate } from './Gate'
import { PersonSheet } from './PersonSheet'
import type { ServerRead } from './useServer'

interface StaffCardProps {
  /**
   * Only false takes the right away. Undefined is treated like true here, so the controls stay
   * while the answer is not known.
   */
  manage: boolean | undefined
  managerPinFor: readonly string[]
  r: ServerRead<StaffSummary[]>
  /**
   * Reads the list anew; called after the sheet has made its change, since this card keeps no copy
   * of the people that it could update.
   */
  again: () => void
}

/** Who works at the counter, and what each role may do there. */
export function StaffCard({ manage, managerPinFor, r, again }: StaffCardProps) {
  // Null means no sheet, 'new' an empty one for another person, and a person the one to edit. The
  // sheet is mounted only while this is set, so each opening starts with fresh state.
  const [open, setOpen] = useState<StaffSummary | 'new' | null>(null)
  return (
    <Card>
      <CardTitle>{tr('Staff & PINs')}</CardTitle>
      <Body>
        {tr(
          'Each person signs in to the counter with a PIN. The role says what they may do there.',
        )}
      </Body>
      <Gate r={r}>
        {(people, kept) => {
          // A list that Gate hands over as kept can be read but not edited, even by someone with
          // the right to change it.
          const mayChange = manage !== false && !kept
          return (
            <View style={styles.list}>
              {manage === false && (
                <Note>{tr('Only the owner or an admin can change these.')}</Note>
              )}
              {people.length === 0 && (
                <Body dim>
                  {mayChange
                    ? tr('No counter staff yet. Add the first person below.')
                    : tr('No counter staff yet.')}
                </Body>
              )}
              {people.map((person, at) => (
                <Person
                  key={person.id}
                  person={person}
                  first={at === 0}
                  showsPin={manage !== false}
                  onPress={mayChange ? () => setOpen(person) : undefined}
                />
              ))}
              {mayChange && (
                <Btn label={tr('Add a counter person')} onPress={() => setOpen('new')} />
              )}
            </View>
          )
        }}
      </Gate>
      <Body dim style={styles.hint}>
        {tr(
          'A PIN is never shown again after you set it. A person with no PIN cannot sign in to the counter.',
        )}
      </Body>
      <AccessList managerPinFor={managerPinFor} />
      {open !== null && (
        <PersonSheet
          person={open === 'new' ? null : open}
          onClose={() => setOpen(null)}
          onDone={() => {
            setOpen(null)
            again()
          }}
        />
      )}
    </Card>
  )
}

interface PersonProps {
  /**
   * The parts of the second line are joined from what applies: a person without a role, without a
   * PIN and switched off reads "No counter role · No PIN · Switched off".
   */
  person: StaffSummary
  first: boolean
  /**
   * False for a viewer without the right to manage: the PIN part is then left out altogether,
   * instead of claiming that there is no PIN.
   */
  showsPin: boolean
  /**
   * Undefined makes the row read-only and also drops the word "Change" at its end.
   */
  onPress: (() => void) | undefined
}

function Person({ person, first, showsPin, onPress }: PersonProps) {
  const t = useTheme()
  const { name, posRole, hasPin, isActive } = person
  return (
    <Row first={first} onPress={onPress}>
      <View style={styles.words}>
        <Body strong>{name}</Body>
        <Body dim>
          {[
            posRole ? roleWord(posRole) : tr('No counter role'),
            showsPin && (hasPin ? tr('PIN set') : tr('No PIN')),
            !isActive && tr('Switched off'),
          ]
            .filter(Boolean)
            .join(' · ')}
        </Body>
      </View>
      {onPress && <Body style={{ color: t.link }}>{tr('Change')}</Body>}
    </Row>
  )
}

const styles = StyleSheet.create({
  list: { marginVertical: 8 },
  words: { flex: 1 },
  hint: { marginBottom: 14 },
})
