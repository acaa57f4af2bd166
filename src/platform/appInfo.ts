import Constants from 'expo-constants'

const config = Constants.expoConfig

/** The running application's version. */
export const APP_VERSION: string = config?.version ?? '0.0.0'

/** The id under which phones and stores know the application. */
export const APP_PACKAGE: string | null = config?.android?.package ?? null
