import type { Customer } from '#/store/records/Customer'
import type { PartyFocus, PartyStart, PartyType } from './partyDraft'

export interface PartyFormProps {
  /** Called with the new party, or with the edited one itself. */
  onSaved: (party: Customer) => void
  /** False: only what a sale needs. */
  showExtras?: boolean | undefined
  initialName?: string | undefined
  initialPhone?: string | undefined
  initialGstin?: string | undefined
  initialType?: PartyType | undefined
  /** What else whoever opens the form knows. */
  initialMore?: PartyStart | undefined
  /** The party to change; without one the form adds one. */
  editing?: Customer | undefined
  /** The field that takes the keyboard. */
  focus?: PartyFocus | undefined
  /** Whether anything typed would be lost with the form. */
  onTyped?: ((isTyped: boolean) => void) | undefined
}
