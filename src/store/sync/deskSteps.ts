/** What later desks add to a sync pass; each hands its functions over when the application starts. */
export interface DeskSteps {
  /** Sends the restaurant's own rows, before the bills; a lost connection ends the pass. */
  pushRestaurant: () => Promise<unknown>
  /** Writes the restaurant's lists of a pulled page. */
  applyRestaurant: (changes: Readonly<Record<string, unknown>>) => Promise<unknown>
  /** Takes back bills that a till made for a payment which was given up, after all bills and payments. */
  withdrawBills: () => Promise<unknown>
  pushDeliveryMarks: () => Promise<unknown>
  pushRxPhotos: () => Promise<unknown>
}

export const deskSteps: Partial<DeskSteps> = {}

export const addSyncSteps = (steps: Partial<DeskSteps>): void =>
  void Object.assign(deskSteps, steps)
