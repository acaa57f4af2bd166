export const gu: Readonly<Record<string, string>> = {
  'A newer version of this app saved the records on this device. Update the app to open them. Nothing was changed.':
    'આ ડિવાઇસના રેકોર્ડ ઍપના નવા વર્ઝનમાં સેવ થયા છે. તેમને ખોલવા માટે ઍપ અપડેટ કરો. કશું બદલાયું નથી.',
  'Could not make a new barcode — try again.': 'નવો બારકોડ બની શક્યો નહીં — ફરી પ્રયાસ કરો.',
  'No number yet': 'હજી નંબર મળ્યો નથી',
  'Saving…': 'સેવ થઈ રહ્યું છે…',
  'The app is open in another tab. Go on there, or close that tab and reload this page.':
    'ઍપ બીજા ટૅબમાં ખુલ્લી છે. ત્યાં કામ ચાલુ રાખો, અથવા તે ટૅબ બંધ કરીને આ પેજ ફરી લોડ કરો.',
}
