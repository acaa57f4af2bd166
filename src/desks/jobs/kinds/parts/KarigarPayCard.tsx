/** What the shop owes its karigars for the orders that were delivered. */
export const KarigarPayCard = () => null
