/*
 * Ties one text of the print form to a field: it shows the value, writes each change back under
 * the same key, and turns a problem into the hint.
 */
import type { TextInputProps } from 'react-native'
import { trf } from '#/i18n/tr'
import { Field } from '#/ui/page/Field'
import { printProblem, type TextKey } from '#/settings/business/rules/printForm'
import type { PrintFormState } from './usePrintForm'

export const SAMPLE_UPI_ID = 'shopname@okbank'

interface PrintFieldProps extends Pick<
  TextInputProps,
  'placeholder' | 'keyboardType' | 'autoCapitalize' | 'maxLength'
> {
  state: PrintFormState
  of: TextKey
  label: string
  guide?: string
}

/** One text of the print settings, with what is wrong in it. */
export function PrintField({ state, of, ...field }: PrintFieldProps) {
  // The check gets the whole form, so it can weigh this text against others.
  const problem = printProblem(state.form, of)
  return (
    <Field
      {...field}
      value={state.form[of]}
      onChangeText={(text) => state.set({ [of]: text })}
      danger={problem !== null}
      hint={problem === null ? undefined : trf(problem, SAMPLE_UPI_ID)}
    />
  )
}
