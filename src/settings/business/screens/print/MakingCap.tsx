/*
 * Edits the largest discount that staff may give on a making charge. The box shows the stored cap
 * until someone types; Save then reads the text, and either reports it as unreadable or stores it.
 * Busy state and problem words belong to the `saving` passed in, which the parent shares with its
 * switches.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { capFromBox } from '#/trade/rules/jewels/capFromBox'
import { capText } from '#/trade/rules/jewels/jewelLocks'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { saveBillingPrefs } from '#/settings/business/billingPrefs'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'
import type { useInstantSave } from './useInstantSave'

interface MakingCapProps {
  isOff: boolean
  saving: ReturnType<typeof useInstantSave>
}

/** How much staff may take off a jewel's making charge. */
export function MakingCap({ isOff, saving }: MakingCapProps) {
  const cap = useBillingPrefs()?.jewelStaffMakingDiscMaxBps ?? null
  // Undefined means untouched, so the stored cap shows. A box that was emptied holds '' and stays
  // empty.
  const [typed, setTyped] = useState<string>()
  const { busy, save, setProblem } = saving
  const send = () => {
    const read = capFromBox(typed ?? '')
    // Undefined is text that cannot be read, and nothing is sent; 'none' is a valid answer and is
    // stored as null, for no cap.
    if (read === undefined) {
      setProblem(
        tr('Type a percentage from 0 to 100, like 5 or 2.5, or leave it empty for no cap.'),
      )
      return
    }
    // The typed text is dropped only after the write resolves. If that throws, it stays in the box
    // for another try.
    save(async () => {
      await saveBillingPrefs({ jewelStaffMakingDiscMaxBps: read === 'none' ? null : read })
      setTyped(undefined)
    })
  }
  return (
    <>
      <Field
        label={tr('Most discount on the making charge (%)')}
        hint={tr(
          'A salesman or cashier cannot give more than this off the making charge. Leave it empty for no cap.',
        )}
        keyboardType="decimal-pad"
        maxLength={6}
        editable={!isOff}
        value={typed ?? (cap === null ? '' : capText(cap))}
        onChangeText={setTyped}
      />
      <View style={{ flexDirection: 'row', marginTop: 10 }}>
        <Btn
          small
          label={tr('Save')}
          busy={busy && typed !== undefined}
          disabled={isOff || typed === undefined}
          onPress={send}
        />
      </View>
    </>
  )
}
