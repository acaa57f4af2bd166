/** The browser asks by itself. */
export const mayUsePaired = async (): Promise<boolean> => true
export const mayUseNearby = async (): Promise<boolean> => true
