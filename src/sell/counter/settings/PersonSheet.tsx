/*
 * Serves two tasks with one sheet: a null person gives the name field and "Add person", an
 * existing one gives the switch for working at the counter and, where a PIN is set, a button to
 * clear it. usePerson supplies the field values, the hint, the failure text and the actions, and
 * the sheet draws what it returns. Cancel and the sheet's own closing both pass through one
 * function that refuses while a save is running.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { POS_ROLES } from '#/sell/till/rules/roleCan'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { roleWord } from '#/sell/till/staff/roleWord'
import { CardNote } from './CardNote'
import { approver, type StaffSummary } from './counterPeople'
import { usePerson } from './usePerson'

interface PersonSheetProps {
  /** Null for somebody new. */
  person: StaffSummary | null
  /**
   * Not called while the form is busy.
   */
  onClose: () => void
  /**
   * Handed to usePerson and not called here, so the hook decides when the work is finished.
   */
  onDone: () => void
}

/** Adds a person to the counter, or changes their role and PIN. */
export function PersonSheet({ person, onClose, onDone }: PersonSheetProps) {
  // The PIN label follows form.role, the role picked in the sheet, and not the stored one. A tap
  // on a role for which approver is true therefore turns "4 to 6 digits" into "6 digits" at once.
  // The field itself only stops at six characters; a PIN that is too short has to be caught
  // through the hint and canSave.
  const form = usePerson(person, onDone)
  // Closed while it saves, it could not say why that failed.
  const close = () => {
    // A close during a save is dropped, not kept for later, so the user has to close again if the
    // save fails.
    if (!form.busy) onClose()
  }
  return (
    <Sheet visible title={person?.name ?? tr('Add a counter person')} onClose={close}>
      <SheetScroll>
        {!person && (
          <Field
            label={tr('Name')}
            maxLength={60}
            autoCapitalize="words"
            value={form.name}
            onChangeText={form.setName}
          />
        )}
        <Body strong style={styles.caption}>
          {tr('Role')}
        </Body>
        <Chips>
          {POS_ROLES.map((role) => (
            <Chip
              key={role}
              label={roleWord(role)}
              active={role === form.role}
              onPress={() => form.setRole(role)}
            />
          ))}
        </Chips>
        <Field
          label={approver(form.role) ? tr('PIN (6 digits)') : tr('PIN (4 to 6 digits)')}
          hint={form.hint}
          danger={form.isPinWrong}
          value={form.pin}
          onChangeText={form.setPin}
          secureTextEntry
          keyboardType="number-pad"
          autoComplete="off"
          maxLength={6}
        />
        {person && (
          <View style={styles.below}>
            <ToggleRow
              first
              label={trf('{0} works at the counter', person.name)}
              value={form.isActive}
              onChange={form.setActive}
            />
          </View>
        )}
        {person?.hasPin && (
          <View style={styles.clear}>
            <Btn small ghost label={tr('Clear PIN')} disabled={form.busy} onPress={form.clearPin} />
          </View>
        )}
        {form.fail ? <CardNote tone="warning">{form.fail}</CardNote> : null}
      </SheetScroll>
      <View style={styles.foot}>
        <View style={styles.button}>
          <Btn ghost label={tr('Cancel')} disabled={form.busy} onPress={close} />
        </View>
        <View style={styles.button}>
          <Btn
            label={person ? tr('Save') : tr('Add person')}
            busy={form.busy}
            disabled={!form.canSave}
            onPress={form.save}
          />
        </View>
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  caption: { marginTop: 12 },
  below: { marginTop: 10 },
  clear: { marginTop: 6, alignItems: 'flex-start' },
  foot: { flexDirection: 'row', gap: 10, marginTop: 18 },
  button: { flex: 1 },
})
