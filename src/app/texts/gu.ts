export const gu: Readonly<Record<string, string>> = {
  OK: 'બરાબર',
  'Create your shop in Orvanta first.': 'પહેલાં Orvanta માં તમારી દુકાન બનાવો.',
  'Sign out': 'સાઇન આઉટ',
  Pellmark: 'Pellmark',
  'Update ready': 'અપડેટ તૈયાર છે',
  'A newer {0} is ready, with the latest fixes. Your bills stay safe.':
    'નવું {0} તૈયાર છે, તાજા સુધારા સાથે. તમારાં બિલ સલામત રહેશે.',
  'Update now': 'હમણાં અપડેટ કરો',
  'Restarting…': 'ફરી શરૂ થાય છે…',
  Later: 'પછી',
  'Start again': 'ફરીથી શરૂ કરો',
}
