/*
 * Shows the person found for an invitation, so that the user can say whether it is the right one.
 * The invite state belongs to the caller: one button calls forget, the other sets confirmed
 * through choose. Once confirmed, both buttons disappear while the name and the details stay.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { describeProfessional } from '#/settings/team/rules/professionals'
import type { CaLookup } from '../client'
import { Say } from './Say'
import type { InviteState } from './useInvite'

interface FoundPersonProps {
  invite: InviteState
  found: CaLookup
}

/** Who answers to the number, to be recognised before they see anything. */
export function FoundPerson({ invite, found }: FoundPersonProps) {
  const { type, typed, credential, chosen, busy } = invite
  // The number as typed is used only when the invite state has no credential.
  const person = describeProfessional(found, type, credential ?? typed)
  // Vouching is tested before the type, so even a 'ca' gets the vouching words when it applies.
  // The same flag turns the supervision note to the danger tone.
  const yes = person.vouching
    ? tr('Yes, I vouch for them')
    : type === 'ca'
      ? tr('Yes, this is my CA')
      : tr('Yes, this is my accountant')
  return (
    <>
      <View style={styles.heading}>
        <Label>{tr('YOU ARE INVITING')}</Label>
      </View>
      <Say as="strong">{found.name}</Say>
      <Say style={{ marginBottom: 10 }}>{`${person.kind} · ${person.credentialLine}`}</Say>
      {person.supervision && (
        <Note tone={person.vouching ? 'danger' : undefined}>{person.supervision}</Note>
      )}
      {!chosen.confirmed && (
        <View style={styles.buttons}>
          <Btn
            kind="ghost"
            label={tr('Not the right person')}
            onPress={invite.forget}
            disabled={busy}
            style={styles.button}
          />
          <Btn
            label={yes}
            onPress={() => invite.choose({ confirmed: true })}
            style={styles.button}
          />
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  heading: { marginTop: 16 },
  buttons: { flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
})
