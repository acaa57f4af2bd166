export const NearExpiry = () => null
