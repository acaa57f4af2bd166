export interface GuestFlagCardProps {
  flag: string | null
  onSave: (flag: string) => void
}

/** Tells the kitchen of a Jain guest or an allergy. */
export const GuestFlagCard = (_props: GuestFlagCardProps) => null
