export const Tenders = () => null
