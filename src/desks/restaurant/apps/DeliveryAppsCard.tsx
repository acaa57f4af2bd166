/** The delivery apps that the shop works with. */
export const DeliveryAppsCard = () => null
