/*
 * Shows the shop's units with the forms that add to them, and a note in place of all that while
 * there is no connection. OwnUnits calls useUnits once and shares the result among the buttons,
 * the forms and the list. Its single `form` value decides which form is open, so the two are never
 * open together. A form that has saved reports through `added`.
 */
import { Activity } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ConversionForm } from './ConversionForm'
import { UnitForm } from './UnitForm'
import { UnitList } from './UnitList'
import { useUnits } from './useUnits'

export function UnitsScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  return (
    <Screen title={tr('Units')} onBack={onBack} online={online}>
      {!online && (
        <Note>
          {tr(
            'Units are kept on the server so every counter uses the same ones. Adding or changing them needs a connection. The item form still offers the units this phone saw last time.',
          )}
        </Note>
      )}
      {/* Hidden, not gone: what was typed outlives a lost connection, and its return loads again. */}
      <Activity mode={online ? 'visible' : 'hidden'}>
        <OwnUnits />
      </Activity>
    </Screen>
  )
}

/**
 * Stands apart from UnitsScreen so that useUnits runs inside the Activity. React undoes the
 * effects of a hidden Activity and runs them again when it is shown, but keeps its state; moved up
 * into UnitsScreen, the hook would no longer take part in that.
 */
function OwnUnits() {
  const shop = useUnits()
  // Replaces the buttons and forms as well as the list. It has to stay below the hook, which must
  // run on every render.
  if (shop.denied) {
    return <Note>{tr("Your account may not see the shop's units. Ask the owner for access.")}</Note>
  }
  // Pressing the button of the open form closes it, and pressing the other one swaps the forms.
  // The conversion button is off with fewer than two units, and the conversion form is offered the
  // active ones only.
  const { units, form, setForm, added } = shop
  return (
    <>
      <View style={styles.buttons}>
        <Btn
          label={tr('+ Add unit')}
          kind={form === 'unit' ? 'primary' : 'ghost'}
          onPress={() => setForm(form === 'unit' ? undefined : 'unit')}
          style={styles.button}
        />
        <Btn
          label={tr('+ Conversion')}
          kind={form === 'conversion' ? 'primary' : 'ghost'}
          disabled={units.length < 2}
          onPress={() => setForm(form === 'conversion' ? undefined : 'conversion')}
          style={styles.button}
        />
      </View>
      {form === 'unit' && <UnitForm onAdded={added} />}
      {form === 'conversion' && (
        <ConversionForm units={units.filter((unit) => unit.isActive)} onAdded={added} />
      )}
      <UnitList {...shop} />
      <Foot>
        {tr(
          "A conversion is an exact whole-number ratio — 1 box is 12 pieces, never 11.99. GSTR-1 wants a UQC code for each unit; Orvanta does not map yours yet, so use the portal's own codes (PCS, KGS, MTR, LTR) as your symbols if you file from here.",
        )}
      </Foot>
    </>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 10, marginBottom: 14 },
  button: { flex: 1 },
})
