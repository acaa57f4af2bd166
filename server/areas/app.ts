import { area } from '../frame/area'

/** This server publishes no releases: whoever runs it builds the application from the same code. */
export const answers = area({
  openAnswers: {
    'GET /app-releases/latest': () => ({ updateAvailable: false, latest: null }),
    'GET /app-releases/history': () => ({ releases: [] }),
  },
})
