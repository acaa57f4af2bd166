export const DevicesTab = () => null
