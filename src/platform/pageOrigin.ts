/** Where the page came from; an application on a phone came from nowhere. */
export const pageOrigin = (): string => ''
