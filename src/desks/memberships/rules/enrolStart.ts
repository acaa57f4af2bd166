/** What is known of somebody who is to be enrolled. */
export interface EnrolStart {
  customer?: { id: string; name: string } | null
  feePlanId?: string | null
  startOn?: string | null
}
