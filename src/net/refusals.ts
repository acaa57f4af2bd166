import { ApiError } from './errors'

/** The role may not do it, or the module is switched off for the shop. */
export const is403 = (error: unknown): error is ApiError =>
  error instanceof ApiError && error.status === 403

/** The server tells the two apart by its sentence alone. */
export const isModuleOff = (error: unknown): boolean =>
  is403(error) && /module is disabled/i.test(error.message)
