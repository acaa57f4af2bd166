/*
 * Shows the people who can unlock the till or approve an action as tiles, and under them one PIN
 * field for whoever is chosen. All state comes from a single call of usePinGate: a tile chooses a
 * person, the field passes on what is typed, and Enter or the button starts the check. The
 * components here only draw what the hook reports, such as seconds of lock, a message or a running
 * check. When nobody can be chosen, a sentence says why and the field is left out.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { TextInput } from '#/ui/TextInput'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { KeyboardPad } from '#/ui/surfaces/KeyboardPad'
import { control, fonts, soft, textSize, useTheme } from '#/ui/theme/theme'
import type { PosStaff } from './cleanStaff'
import { roleWord } from './roleWord'
import { usePinGate } from './usePinGate'
import type { PosAction } from '../rules/roleCan'

/**
 * The gate does not take itself off the screen: whoever renders it has to do so once onDone or
 * onCancel is called.
 */
export interface PinGateInputs {
  shop: string
  /**
   * May hold everybody at the counter; people who are inactive or have no PIN get no tile.
   */
  staff: readonly PosStaff[]
  /** The action to approve; without one the gate signs a person in. */
  approve?: PosAction
  /**
   * Matters most for a PIN whose hash this phone is not given: offline, nobody can check it.
   */
  online: boolean
  title: string
  /** What the approval is for. */
  about?: string
  /**
   * Gets the person whose PIN was accepted, be it by the phone or by the server.
   */
  onDone: (person: PosStaff) => void
  /**
   * Adds the Cancel button and picks the approval wording of "Unlock". Without it a PIN is the
   * only way on, as when the till is covered.
   */
  onCancel?: () => void
}

/**
 * Tiles and PIN entry are handed this object and must not call the hook themselves: a second call
 * would have a chosen person and a typed PIN of its own.
 */
type Gate = ReturnType<typeof usePinGate>

/** Who is at the counter, or who approves what the person there may not do alone. */
export function PinGate(props: PinGateInputs) {
  const t = useTheme()
  // The insets are added to the page's own 20: a notch of 44 makes a top padding of 64.
  const safe = useSafeAreaInsets()
  const gate = usePinGate(props)
  const { onCancel } = props
  return (
    <KeyboardPad style={{ backgroundColor: t.appBg }}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[
          styles.page,
          { paddingTop: safe.top + 20, paddingBottom: safe.bottom + 20 },
        ]}
      >
        <Text style={[styles.title, { color: t.textPrimary }]} role="heading">
          {props.title}
        </Text>
        {props.about !== undefined && (
          <Text style={[styles.about, { color: t.textPrimary }]}>{props.about}</Text>
        )}
        {gate.candidates.length === 0 && (
          <Text style={[styles.words, { color: t.textSecondary }]}>
            {gate.unreadable
              ? tr('The staff list on this phone cannot be read. Connect to the internet once.')
              : tr('No one has a PIN set yet.')}
          </Text>
        )}
        <View style={styles.people}>
          {gate.candidates.map((person) => (
            <PersonTile key={person.id} person={person} gate={gate} />
          ))}
        </View>
        {gate.candidates.length > 0 && (
          // The room is kept from the start: a name stays under the finger that presses it twice.
          <View style={styles.entry}>
            {gate.chosen && (
              <PinEntry
                chosen={gate.chosen}
                gate={gate}
                action={trc(onCancel ? 'approval' : 'till', 'Unlock')}
              />
            )}
          </View>
        )}
        {onCancel && (
          <Btn kind="ghost" label={tr('Cancel')} onPress={onCancel} style={styles.button} />
        )}
      </ScrollView>
    </KeyboardPad>
  )
}

/**
 * While the person is locked, the seconds left stand where the role was and the tile takes no
 * press: with 12 left it reads "Locked 12s" at half opacity.
 */
function PersonTile({ person, gate }: { person: PosStaff; gate: Gate }) {
  const t = useTheme()
  // Zero when there is no lock. It is read while rendering, so the number on the tile moves only
  // when the gate renders again.
  const locked = gate.lockedSeconds(person)
  // Compared by id, since a newer staff list can bring another object for the same person. With
  // nobody chosen it is false.
  const isChosen = gate.chosen?.id === person.id
  return (
    <Pressable
      role="button"
      aria-pressed={isChosen}
      aria-disabled={locked > 0}
      disabled={locked > 0}
      onPress={() => gate.choose(person)}
      style={[
        styles.tile,
        {
          backgroundColor: isChosen ? t.accentSoft : t.card,
          borderColor: isChosen ? t.accent : t.cardBorder,
          opacity: locked > 0 ? 0.5 : 1,
        },
        !isChosen && soft(t, 'raiseSm'),
      ]}
    >
      <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={1}>
        {person.name}
      </Text>
      <Text style={[styles.role, { color: t.textSecondary }]}>
        {locked > 0 ? trf('Locked {0}s', locked) : roleWord(person.posRole)}
      </Text>
    </Pressable>
  )
}

interface PinEntryProps {
  /**
   * The same person as gate.chosen, passed separately because the parent has already ruled out
   * null.
   */
  chosen: PosStaff
  gate: Gate
  /**
   * Already translated; "Checking…" takes its place while a check runs.
   */
  action: string
}

/**
 * The field shows gate.pin and not its own text, so what typePin leaves out never stays visible.
 * The button needs four digits: "73" keeps it disabled, "1234" does not, unless a check or a lock
 * is on.
 */
function PinEntry({ chosen, gate, action }: PinEntryProps) {
  const t = useTheme()
  const locked = gate.lockedSeconds(chosen)
  // A lock comes before any other message: 30 seconds left give "Wait 30 seconds.", and at 0 the
  // gate's message shows, or nothing. The same text decides the red border and the shadow, so an
  // empty one means that all is well.
  const wrong = locked
    ? trf('Too many wrong tries. Wait {0} seconds.', locked)
    : (gate.message ?? '')
  return (
    <>
      <TextInput
        ref={gate.field}
        // Another person's field: it takes the focus anew.
        key={chosen.id}
        value={gate.pin}
        onChangeText={gate.typePin}
        onSubmitEditing={gate.check}
        editable={locked === 0}
        secureTextEntry
        keyboardType="number-pad"
        autoFocus
        autoComplete="off"
        submitBehavior="submit"
        placeholder="••••"
        // Faint: dots as dark as typed ones look like a PIN that is there already.
        placeholderTextColor={t.inputBorder}
        aria-label={tr('PIN')}
        style={[
          styles.pin,
          {
            color: t.textPrimary,
            backgroundColor: t.inputBg,
            borderColor: wrong ? t.danger : t.inputBorder,
            outlineColor: t.accent,
          },
          soft(t, 'press', Boolean(wrong)),
        ]}
      />
      <Text style={[styles.wrong, { color: t.danger }]} aria-live="polite">
        {wrong}
      </Text>
      <Btn
        label={gate.checking ? tr('Checking…') : action}
        onPress={gate.check}
        disabled={gate.checking || gate.pin.length < 4 || locked > 0}
        style={styles.button}
      />
    </>
  )
}

/**
 * Some sizes here depend on each other. The 34 in entry is the height of wrong, a line of 18 with
 * margins of 8 above and below, and the 56 is the minimum height of pin; change them together, or
 * the page shifts when a person is chosen. The width of 312 is two tiles of 150 and the gap of 12.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 20 },
  title: { fontFamily: fonts.heading, fontSize: 22, textAlign: 'center', marginBottom: 20 },
  about: { fontFamily: fonts.heading, fontSize: 28, textAlign: 'center', marginBottom: 20 },
  words: { fontFamily: fonts.medium, fontSize: textSize.body, textAlign: 'center' },
  people: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 12 },
  tile: {
    width: 150,
    minHeight: 76,
    borderWidth: 1.5,
    borderRadius: 14,
    padding: 12,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
  },
  name: { fontFamily: fonts.semibold, fontSize: 16 },
  role: { fontFamily: fonts.medium, fontSize: textSize.label },
  entry: {
    width: '100%',
    maxWidth: 312,
    // The field, what was wrong, and the button.
    minHeight: 56 + 34 + control.input,
    marginTop: 24,
    marginBottom: 12,
  },
  pin: {
    minHeight: 56,
    borderWidth: 1,
    borderRadius: 12,
    fontFamily: fonts.semibold,
    fontSize: 24,
    letterSpacing: 10,
    textAlign: 'center',
  },
  wrong: {
    fontFamily: fonts.medium,
    fontSize: textSize.label,
    lineHeight: 18,
    minHeight: 18,
    textAlign: 'center',
    marginVertical: 8,
  },
  button: { width: '100%', maxWidth: 312, minHeight: control.input, alignSelf: 'center' },
})
