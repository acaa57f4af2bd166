import type { TextInputProps } from 'react-native'
import { tr } from '#/i18n/tr'
import { Field } from '#/ui/page/Field'
import type { BusinessDetails, DetailKey } from '#/settings/business/rules/businessDetails'
import type { DetailsForm } from './useDetailsForm'

interface DetailFieldProps extends Pick<
  TextInputProps,
  'placeholder' | 'keyboardType' | 'autoCapitalize' | 'maxLength' | 'autoComplete'
> {
  form: DetailsForm
  of: DetailKey
  label: string
  isDay?: boolean | undefined
  hint?: string
  /** What typing in it changes, where that is more or less than the text itself. */
  typed?: (text: string) => Partial<BusinessDetails>
}

/** One box of the details, with what is wrong in it. */
export function DetailField({ form, of, label, hint, typed, ...input }: DetailFieldProps) {
  const problem = form.problemOf(of)
  return (
    <Field
      {...input}
      label={label}
      value={form.details[of]}
      onChangeText={(text) => form.set(typed ? typed(text) : { [of]: text })}
      editable={form.canEdit}
      danger={problem !== null}
      hint={problem ? tr(problem) : hint}
    />
  )
}
