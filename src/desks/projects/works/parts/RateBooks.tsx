export const RateBooks = () => null
