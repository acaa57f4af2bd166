import type { TextInputProps } from 'react-native'
import type { LotDraft, LotFacts } from '#/desks/mandi/rules/lotForm'

type TextField = {
  [Field in keyof LotDraft]: LotDraft[Field] extends string ? Field : never
}[keyof LotDraft]

/** What each section of a lot's form is given. */
export interface LotPart {
  draft: LotDraft
  facts: LotFacts
  change: (changes: Partial<LotDraft>) => void
  /** What makes a box hold that field. */
  box: (
    field: TextField,
    keyboardType?: 'decimal-pad' | 'number-pad' | 'phone-pad',
  ) => Pick<TextInputProps, 'value' | 'editable' | 'keyboardType' | 'onChangeText'>
}
