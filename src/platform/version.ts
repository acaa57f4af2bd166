import Constants from 'expo-constants'

/** The running application's version. */
export const APP_VERSION: string = Constants.expoConfig?.version ?? '0.0.0'
