/** They open tables, take dishes and send them, and have nothing to do with the bill. */
export const takesOrdersOnly = (role: string | null | undefined): boolean =>
  ['captain', 'viewer', 'ca'].includes(role ?? '')
