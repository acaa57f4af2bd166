export const FridgeLog = () => null
