export interface ReplacedByPickerProps {
  /** The server's id of the newer part. */
  value: string | null
  onChange: (id: string | null) => void
}

/** Where the newer part will be chosen that takes a part's place. It shows nothing yet. */
export const ReplacedByPicker = (_props: ReplacedByPickerProps) => null
