export const LINK_LENGTH = 48

/** What may stand in an address without being written another way there. */
export const cleanSlug = (text: string): string =>
  text
    .toLowerCase()
    .replace(/[^a-z0-9-]/g, '')
    .slice(0, LINK_LENGTH)

/** One letter, or three and more that neither begin nor end with a hyphen. */
export const isStoreLink = (slug: string): boolean =>
  /^[a-z0-9](?:[a-z0-9-]{1,46}[a-z0-9])?$/.test(slug)
