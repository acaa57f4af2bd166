export interface PhoneContact {
  name: string
  /** Empty for one without a number. */
  phone: string
}
