import { pageOrigin } from '../platform/pageOrigin'
import { settings } from '../platform/settings'
import { homeCountry } from './country'

function baseOf(configured: string | undefined): string {
  const base = (configured || `${homeCountry().apiOrigin}/api/v1`).replace(/\/+$/, '')
  return base.endsWith('/api/v1') ? base : `${base}/api/v1`
}

/** Where every request goes; the paths of `api` come after it. */
export const API_BASE = baseOf(settings.apiBaseUrl)

/** Stands before the links that the server gives without a host: whoever gets one has to reach it. */
export const API_ORIGIN = API_BASE.slice(0, -'/api/v1'.length) || pageOrigin()
