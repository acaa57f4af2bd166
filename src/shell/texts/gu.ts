export const gu: Readonly<Record<string, string>> = {
  Home: 'હોમ',
  'This screen is not there yet.': 'આ સ્ક્રીન હજી તૈયાર નથી.',
  'It comes with a later version.': 'તે આગળના વર્ઝનમાં આવશે.',
}
