/*
 * Joins phone, GSTIN, first address line and city into one hint, skipping what is empty.
 */
import type { Customer } from '#/store/records/Customer'

/**
 * No address, a missing entry or one that is not text gives ''.
 */
const textAt = (address: unknown, name: string): string => {
  const value = (address as Record<string, unknown> | null)?.[name]
  return typeof value === 'string' ? value.trim() : ''
}

/** What tells two parties of one name apart. */
export const aboutParty = ({
  phone,
  gstin,
  billingAddress,
}: Pick<Customer, 'phone' | 'gstin' | 'billingAddress'>): string =>
  [phone, gstin, textAt(billingAddress, 'line1'), textAt(billingAddress, 'city')]
    .filter(Boolean)
    .join(' · ')
