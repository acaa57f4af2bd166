/*
 * Fills the boxes for rooms and lorries from the saved profile, and turns each group of boxes back
 * into its own change.
 */
import { MOST_LORRIES, MOST_ROOMS } from '#/auth/setup/rules/setupFacts'
import type { BusinessChange, BusinessProfile } from './businessProfile'

/** What a hotel or a transporter said at setup, as it stands in the boxes. */
export interface FactsForm {
  rooms: string
  lorries: string
  chargesGst: boolean
  optionDay: string
}

const countText = (count: number | null | undefined): string => String(count ?? '')

/** Null clears the fact. */
function countOf(text: string, most: number): number | null {
  // With a most of 500, "900" becomes 500, while "", "ten" or six digits give null.
  const typed = text.trim()
  return /^\d{1,5}$/.test(typed) ? Math.min(Number(typed), most) : null
}

export const factsFormOf = (profile: BusinessProfile): FactsForm => ({
  rooms: countText(profile.roomsCount),
  lorries: countText(profile.ownLorries),
  chargesGst: profile.gtaForwardCharge === true,
  optionDay: (profile.gtaOptionDate ?? '').slice(0, 10),
})

export const roomsChange = ({ rooms }: FactsForm): BusinessChange => ({
  roomsCount: countOf(rooms, MOST_ROOMS),
})

/**
 * All three facts go together. Without the GST charge the option day is cleared, even if its box
 * still holds a date.
 */
export const lorriesChange = ({ lorries, chargesGst, optionDay }: FactsForm): BusinessChange => ({
  ownLorries: countOf(lorries, MOST_LORRIES),
  gtaForwardCharge: chargesGst,
  gtaOptionDate: (chargesGst && optionDay.trim()) || null,
})
