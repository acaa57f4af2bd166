/** "GJ 05 AB 1234" and "gj05ab1234" are one vehicle. */
export const bareNumber = (typed: string | null | undefined): string =>
  (typed ?? '').toUpperCase().replace(/[^A-Z0-9]/g, '')
