import type { AutoPart } from '../../../store/writes/itemValues'

export interface FitsEditorProps {
  value: AutoPart
  onChange: (value: AutoPart) => void
}

/** Where a part's vehicles will be chosen. Until the shop's vehicle list can be edited it shows nothing. */
export const FitsEditor = (_props: FitsEditorProps) => null
