/**
 * Finds the contact that a scanned bill names as its supplier. Both sides are normalised before
 * they are compared, and a GSTIN that matches settles it before names are tried.
 */
interface Contact {
  displayName: string
  gstin?: string | null
}

const gstinOf = (gstin: string | null | undefined): string => (gstin ?? '').trim().toUpperCase()

const nameOf = (name: string): string =>
  name
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, ' ')
    .trim()

/** Who sent the goods, by GSTIN; by name only where one alone is called so. */
export function matchSupplier<Party extends Contact>(
  contacts: readonly Party[],
  name: string,
  gstin: string,
): { contact: Party; by: 'gstin' | 'name' } | null {
  const sought = gstinOf(gstin)
  // An empty GSTIN must not be sought: it would equal that of a contact without one.
  const byGstin = sought && contacts.find((contact) => gstinOf(contact.gstin) === sought)
  if (byGstin) return { contact: byGstin, by: 'gstin' }
  const called = nameOf(name)
  const [contact, ...others] = called
    ? contacts.filter(({ displayName }) => nameOf(displayName) === called)
    : []
  // Two contacts of one name give null, not the first.
  return contact && others.length === 0 ? { contact, by: 'name' } : null
}
