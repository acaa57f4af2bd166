/*
 * Offers a name field and a button that store the current ticks as a role template and approve it
 * in the same go. The parent owns the ticks and the role; only the name lives here. After a save
 * the new option's id goes up through onSaved.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { whyNotDone } from '#/money/parts/whyNotDone'
import { alert } from '#/platform/alert'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { useBooking } from '#/ui/page/useBooking'
import { approveRoleTemplate, createRoleTemplate } from '#/settings/team/client'
import { SAVED_PRESET_PREFIX } from '#/settings/team/rules/accessPresets'

interface OwnOptionProps {
  role: string
  boxes: readonly string[]
  online: boolean
  /** Told what the new option is called among the others. */
  onSaved: (id: string) => void
}

/** Keeps the ticks as an option that can be picked for the next person, too. */
export function OwnOption({ role, boxes, online, onSaved }: OwnOptionProps) {
  const [name, setName] = useState('')
  const { busy, book } = useBooking({
    form: 'own option',
    why: (error) => whyNotDone(error, tr('the team')),
    failed: tr('Could not save'),
  })

  async function saveOption(): Promise<void> {
    const template = { name: name.trim(), baseRole: role, permissions: boxes }
    // Creating and approving form one booking, so the option counts as saved only when both went
    // through. Approval needs the id that creation returns, hence the order.
    const saved = await book(async (keyed) => {
      const { id } = await createRoleTemplate(template, keyed)
      await approveRoleTemplate(id, keyed)
      return id
    })
    // Without an id the name stays in the field and the parent hears nothing.
    if (!saved) return
    setName('')
    // The parent knows saved templates by a prefixed id, not by the bare one from the server: the
    // prefix is put in front of it here.
    onSaved(SAVED_PRESET_PREFIX + saved)
    alert(tr('Saved'), tr('You can pick it for anyone from now on.'))
  }

  return (
    <>
      <Field
        label={tr('Save these ticks as my own option (optional)')}
        placeholder={tr('e.g. Senior cashier')}
        maxLength={80}
        value={name}
        onChangeText={setName}
      />
      <View style={{ alignSelf: 'flex-start', marginTop: 8 }}>
        <Btn
          small
          ghost
          label={tr('Save as my option')}
          busy={busy}
          disabled={!online || name.trim().length < 2 || boxes.length === 0}
          onPress={() => void saveOption()}
        />
      </View>
    </>
  )
}
