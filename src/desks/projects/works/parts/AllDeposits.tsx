export const AllDeposits = () => null
