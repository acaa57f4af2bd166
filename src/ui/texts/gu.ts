export const gu: Readonly<Record<string, string>> = {
  'Say it. Check it. Bill it.': 'બોલો. ચકાસો. બિલ બનાવો.',
  Hide: 'છુપાવો',
  Show: 'બતાવો',
}
