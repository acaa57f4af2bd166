export const CollectorTab = () => null
