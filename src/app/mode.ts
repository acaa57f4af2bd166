/** Which of the two applications this build is: the counter at the till, or the owner's full application. */
export const APP_MODE: string = process.env.EXPO_PUBLIC_APP_MODE ?? 'counter'
