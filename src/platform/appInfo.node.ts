/**
 * Gives a constant version and no package id, reading no configuration.
 */
export const APP_VERSION: string = '0.0.0'

export const APP_PACKAGE: string | null = null
