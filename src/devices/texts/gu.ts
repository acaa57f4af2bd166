export const gu: Readonly<Record<string, string>> = {
  'Scan barcode': 'બારકોડ સ્કેન કરો',
  Scan: 'સ્કેન',
  'No item with code {0}': 'કોડ {0}ની કોઈ આઇટમ નથી',
  'Hold each packet up to the camera. Every new packet adds one.':
    'દરેક પેકેટ કેમેરા સામે ધરો. દરેક નવું પેકેટ એક ઉમેરે છે.',
  'Point the camera at the barcode.': 'કેમેરા બારકોડ તરફ રાખો.',
  '{0} scanned': '{0} સ્કેન થયાં',
  'Opening the camera…': 'કેમેરા ખૂલે છે…',
  'The camera is not allowed. Allow it for Orvanta in your phone settings, or type the code instead.':
    'કેમેરાની મંજૂરી નથી. ફોનના સેટિંગમાં Orvanta માટે મંજૂરી આપો, અથવા કોડ લખો.',
  'This app version cannot use the camera yet — install the latest app. You can type the code instead.':
    'ઍપનું આ વર્ઝન હજી કેમેરા વાપરી શકતું નથી — નવી ઍપ ઇન્સ્ટોલ કરો. તમે કોડ લખી શકો છો.',
  'Bluetooth is off. Turn it on and try again.': 'બ્લૂટૂથ બંધ છે. ચાલુ કરીને ફરી પ્રયત્ન કરો.',
  'Orvanta needs the Nearby devices permission to reach the printer.':
    'પ્રિન્ટર સુધી પહોંચવા Orvanta ને નજીકના ડિવાઇસની પરવાનગી જોઈએ.',
  'This app build cannot use Bluetooth yet.': 'ઍપનું આ વર્ઝન હજી બ્લૂટૂથ વાપરી શકતું નથી.',
  'The printer did not answer. {0}': 'પ્રિન્ટરે જવાબ ન આપ્યો. {0}',
  "{0} is now this counter's printer.": 'હવે {0} આ કાઉન્ટરનું પ્રિન્ટર છે.',
  'Test slip sent. If nothing printed, try the other paper width.':
    'ટેસ્ટ સ્લિપ મોકલી. કંઈ ન છપાય તો કાગળની બીજી પહોળાઈ પસંદ કરો.',
  'Paired Bluetooth printer': 'પેર કરેલું બ્લૂટૂથ પ્રિન્ટર',
  'Bluetooth LE printer': 'બ્લૂટૂથ LE પ્રિન્ટર',
  'Forget this printer?': 'આ પ્રિન્ટર કાઢી નાખવું?',
  'Slips will go to the share sheet until you pick a printer again.':
    'તમે ફરી પ્રિન્ટર પસંદ ન કરો ત્યાં સુધી સ્લિપ શેર થશે.',
  Forget: 'કાઢી નાખો',
  'Forget this printer': 'આ પ્રિન્ટર કાઢી નાખો',
  'Paper width': 'કાગળની પહોળાઈ',
  'Open cash drawer on cash sale': 'રોકડ વેચાણ પર કૅશ ડ્રૉઅર ખોલો',
  'For a drawer plugged into this printer. It opens when a slip prints for a bill paid (even partly) in cash.':
    'આ પ્રિન્ટર સાથે જોડેલા ડ્રૉઅર માટે. જે બિલના પૈસા (થોડા પણ) રોકડા મળ્યા હોય તેની સ્લિપ છપાય ત્યારે ખૂલે છે.',
  'Print a test slip': 'ટેસ્ટ સ્લિપ છાપો',
  'Thermal printer': 'થર્મલ પ્રિન્ટર',
  'This app build cannot use Bluetooth yet. Slips go to your printer app through the share sheet; install the new app version to print directly.':
    'ઍપનું આ વર્ઝન હજી બ્લૂટૂથ વાપરી શકતું નથી. સ્લિપ શેર થઈને તમારી પ્રિન્ટર ઍપમાં જાય છે; સીધું પ્રિન્ટ કરવા ઍપનું નવું વર્ઝન ઇન્સ્ટોલ કરો.',
  'No printer picked. Slips go to your printer app through the share sheet.':
    'કોઈ પ્રિન્ટર પસંદ નથી. સ્લિપ શેર થઈને તમારી પ્રિન્ટર ઍપમાં જાય છે.',
  'Looking for printers…': 'પ્રિન્ટર શોધી રહ્યા છીએ…',
  'Find printers': 'પ્રિન્ટર શોધો',
  "Switch the printer on and keep it close. Most counter printers must first be paired in the phone's Bluetooth settings (PIN 0000 or 1234) — then they appear here.":
    'પ્રિન્ટર ચાલુ કરીને પાસે રાખો. મોટા ભાગના કાઉન્ટર પ્રિન્ટર પહેલાં ફોનના બ્લૂટૂથ સેટિંગમાં પેર કરવાં પડે છે (PIN 0000 અથવા 1234) — પછી તે અહીં દેખાય છે.',
  'Open Bluetooth settings': 'બ્લૂટૂથ સેટિંગ ખોલો',
}
