/*
 * Draws one labelled text box tied to one field of the receipt draft. It holds no text of its own:
 * the value comes from the draft, and what is typed goes back through `change`. It is locked while
 * the form is busy.
 */
import type { TextInputProps } from 'react-native'
import { Input } from '#/ui/doc/Input'
import type { LrText } from '#/desks/transport/rules/lrDraft'
import { Labelled } from './Labelled'
import type { LrFormState } from './useLrForm'

interface LrInputProps extends Pick<
  TextInputProps,
  'placeholder' | 'maxLength' | 'keyboardType' | 'multiline' | 'autoCapitalize'
> {
  form: LrFormState
  field: LrText
  label: string
  /** Nothing but digits is taken from what is typed. */
  digits?: boolean
}

export function LrInput({ form, field, label, digits = false, ...input }: LrInputProps) {
  const { draft, change, isBusy } = form
  return (
    <Labelled label={label}>
      <Input
        {...input}
        {...(digits && { keyboardType: 'number-pad' })}
        name=""
        aria-label={label}
        value={draft[field]}
        editable={!isBusy}
        onChangeText={(text) => {
          // With `digits`, "12 34-A" becomes "1234". The keyboard alone would not keep out pasted
          // letters.
          const typed = digits ? text.replace(/\D/g, '') : text
          // `autoCapitalize` only steers the keyboard, so the capitals are made here as well.
          change({ [field]: input.autoCapitalize === 'characters' ? typed.toUpperCase() : typed })
        }}
      />
    </Labelled>
  )
}
