import type { DeskViews } from '../desk'

export const pattiViews: DeskViews<'pattis' | 'makePatti' | 'patti' | 'farmer' | 'reports'> = {
  pattis: null,
  makePatti: null,
  patti: null,
  farmer: null,
  reports: null,
}
