export const gu: Readonly<Record<string, string>> = {
  'This bill number uses a character Rule 46(b) does not allow.':
    'આ બિલ નંબરમાં એવો અક્ષર છે જેની Rule 46(b)માં છૂટ નથી.',
  'This phone has used up its offline bill numbers for the year. Connect to the internet to bill.':
    'આ ફોનના આ વર્ષના ઑફલાઇન બિલ નંબર પૂરા થઈ ગયા છે. બિલ બનાવવા ઇન્ટરનેટ સાથે જોડાઓ.',
  'This bill is dated in an earlier year. It gets its number when you are online.':
    'આ બિલ આગલા વર્ષની તારીખનું છે. તેનો નંબર ઑનલાઇન થશો ત્યારે મળશે.',
  'This phone has no offline bill numbers yet. Connect to the internet once and it gets its own.':
    'આ ફોન પાસે હજી ઑફલાઇન બિલ નંબર નથી. એક વાર ઇન્ટરનેટ સાથે જોડાઓ, તેને પોતાના નંબર મળી જશે.',
  'Your shop’s GST registration has not been read on this phone yet. Connect to the internet once.':
    'તમારી દુકાનનું GST રજિસ્ટ્રેશન હજી આ ફોન પર આવ્યું નથી. એક વાર ઇન્ટરનેટ સાથે જોડાઓ.',
  'Your shop’s GSTIN and state are not on this phone yet. Connect to the internet once.':
    'તમારી દુકાનનો GSTIN અને રાજ્ય હજી આ ફોન પર નથી. એક વાર ઇન્ટરનેટ સાથે જોડાઓ.',
  'This bill was priced with GST, but your shop issues a bill of supply. It gets its number when you are online.':
    'આ બિલમાં GST લાગ્યો છે, પણ તમારી દુકાન બિલ ઑફ સપ્લાય બનાવે છે. તેનો નંબર ઑનલાઇન થશો ત્યારે મળશે.',
  'Every item needs its HSN or SAC code for a tax invoice.':
    'ટેક્સ ઇન્વોઇસ માટે દરેક આઇટમનો HSN કે SAC કોડ જોઈએ.',
  'The place of supply is not known for this bill.': 'આ બિલનો માલ કયા રાજ્યમાં જાય છે તે ખબર નથી.',
  'A bill of ₹50,000 or more to a customer without a GSTIN needs the customer’s address.':
    'GSTIN વગરના ગ્રાહકના ₹50,000 કે તેથી વધુના બિલમાં ગ્રાહકનું સરનામું જોઈએ.',
  'A newer version of this app saved the records on this device. Update the app to open them. Nothing was changed.':
    'આ ડિવાઇસના રેકોર્ડ ઍપના નવા વર્ઝનમાં સેવ થયા છે. તેમને ખોલવા માટે ઍપ અપડેટ કરો. કશું બદલાયું નથી.',
  'Could not make a new barcode — try again.': 'નવો બારકોડ બની શક્યો નહીં — ફરી પ્રયાસ કરો.',
  'No number yet': 'હજી નંબર મળ્યો નથી',
  'Saving…': 'સેવ થઈ રહ્યું છે…',
  'The app is open in another tab. Go on there, or close that tab and reload this page.':
    'ઍપ બીજા ટૅબમાં ખુલ્લી છે. ત્યાં કામ ચાલુ રાખો, અથવા તે ટૅબ બંધ કરીને આ પેજ ફરી લોડ કરો.',
}
