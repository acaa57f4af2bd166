/** The fields of a bill that name whoever brought its buyer: a party of the shop, who may earn on it. */
export const HELPER_FIELDS = ['mechanicContactId', 'masonContactId'] as const
