/** Where the page came from: the address of its own server, which it asks without a host. */
export const pageOrigin = (): string => globalThis.location?.origin ?? ''
