import { ApiError } from './errors'

/** The role may not do it, or the module is switched off for the shop. */
export const is403 = (error: unknown): error is ApiError =>
  error instanceof ApiError && error.status === 403

/** The server is still at work on the same request: that says nothing of what was sent. */
export const isUnderWay = ({ status, details }: ApiError): boolean =>
  status === 409 && typeof details?.['retryAfter'] === 'number'

/** The server tells the two apart by its sentence alone. */
export const isModuleOff = (error: unknown): boolean =>
  is403(error) && /module is disabled/i.test(error.message)
