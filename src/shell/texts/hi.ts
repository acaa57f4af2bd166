export const hi: Readonly<Record<string, string>> = {
  Home: 'होम',
  'This screen is not there yet.': 'यह स्क्रीन अभी तैयार नहीं है।',
  'It comes with a later version.': 'यह आगे के वर्शन में आएगी।',
}
