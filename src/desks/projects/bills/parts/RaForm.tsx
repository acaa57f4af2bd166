import type { RaBill } from '../../types/raBills'

interface RaFormProps {
  projectId: string
  /** The RA bill that is measured anew. */
  raId?: string
  /** Where it leads to, if not back. */
  onSaved?: (bill: RaBill) => void
}

export const RaForm = (_props: RaFormProps) => null
