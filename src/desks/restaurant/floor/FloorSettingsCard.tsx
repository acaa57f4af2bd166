/** Table alerts, what is finished today, and prices by hour and area. */
export const FloorSettingsCard = () => null
