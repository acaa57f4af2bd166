/*
 * Gives the releases newer than the version sent, or than '0' without one, and the release
 * history.
 */
import { newerThan, releaseHistory } from '../core/devices/releases'
import { area } from '../frame/area'

export const answers = area({
  openAnswers: {
    'GET /app-releases/latest': ({ query }) => newerThan(query.version ?? '0'),
    'GET /app-releases/history': () => ({ releases: releaseHistory() }),
  },
})
