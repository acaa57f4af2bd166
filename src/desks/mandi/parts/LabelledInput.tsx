import type { TextInputProps } from 'react-native'
import { View } from 'react-native'
import { Words } from '#/ui/Words'
import { Input } from '#/ui/doc/Input'
import { FormLabel } from '#/ui/form/FormLabel'
import { Guided } from '#/ui/page/GuideAnchor'

interface LabelledInputProps extends Omit<TextInputProps, 'style'> {
  label: string
  /** Under the box: what goes in, or what is wrong with it. */
  hint?: string | null | undefined
  isWrong?: boolean | undefined
  /** The name by which the guide finds it. */
  guide?: string | undefined
}

/** A box of the desk's long forms, where each says what it wants. */
export const LabelledInput = ({ label, hint, isWrong, guide, ...input }: LabelledInputProps) => (
  <Guided guide={guide}>
    <View>
      <FormLabel>{label}</FormLabel>
      <Input name="" aria-label={label} {...input} />
      {hint ? <Words tone={isWrong ? 'danger' : 'quiet'}>{hint}</Words> : null}
    </View>
  </Guided>
)
