export const gu: Readonly<Record<string, string>> = {
  'Create your shop in Orvanta first.': 'પહેલાં Orvanta માં તમારી દુકાન બનાવો.',
  'Sign out': 'સાઇન આઉટ',
}
