import { trk } from '#/i18n/tr'

/** Reports that are a tab of the pharmacy desk. */
export const PHARMACY_REPORTS = [
  {
    key: 'scheduleRegister',
    title: trk('Schedule H register'),
    route: { name: 'pharmacy', tab: 'register' },
  },
  { key: 'refills', title: trk('Refills due'), route: { name: 'pharmacy', tab: 'refills' } },
  {
    key: 'expiryReturns',
    title: trk('Expiry returns'),
    route: { name: 'pharmacy', tab: 'expiry' },
  },
] as const

/** Reports that another desk shows on its own screen. That of a garage's mechanics comes with its tab. */
export const OPEN_REPORTS = [
  { key: 'staffSheet', title: trk('Staff commission'), route: { name: 'serviceItems' } },
  {
    key: 'jobWorkGarments',
    title: trk('Job work register'),
    route: { name: 'garments', tab: 'jobwork' },
  },
  { key: 'jobWorkContractor', title: trk('Sub-contractor jobs'), route: { name: 'projects' } },
] as const
