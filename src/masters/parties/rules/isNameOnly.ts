/**
 * Somebody else's customer on the phone of a member who sees only their own: phone number, address and dues are hidden
 * from them, which is not the same as missing.
 */
export const isNameOnly = (
  party: { customFields?: Readonly<Record<string, unknown>> | null | undefined } | null,
): boolean => party?.customFields?.['isNameOnly'] === true
