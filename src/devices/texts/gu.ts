/**
 * Gives the Gujarati wording for texts about scanning, printers, labels and counter devices, each
 * keyed by its full English sentence. Three of the keys are the very texts that `cameraProblem`
 * passes to `tr`, so a change of wording there, even of the one-character "…", has to be made in
 * the key here too; with plain `string` keys the type checker does not notice a mismatch. Numbered
 * places such as {0} stand in both texts but may move: "{0} is now this counter's printer." has it
 * second in Gujarati. Singular and plural are separate keys, as with "{0} sheet" and "{0} sheets",
 * even where Gujarati has one form for both.
 */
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
  'Open cash drawer on cash sale': 'રોકડ વેચાણ પર કેશ ડ્રૉઅર ખોલો',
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
  'ITEMS TO LABEL': 'લેબલવાળી આઇટમ',
  'Search name, SKU or barcode': 'નામ, SKU કે બારકોડ શોધો',
  'Only items with no barcode ({0})': 'ફક્ત બારકોડ વગરની આઇટમ ({0})',
  'One of each': 'દરેકનું એક',
  'Nothing matched that name, SKU or barcode.': 'તે નામ, SKU કે બારકોડથી કંઈ મળ્યું નથી.',
  'Nothing to label': 'લેબલ માટે કંઈ નથી',
  'Add an item with a barcode or a SKU under Items and it will show up here, ready to print.':
    '“માલ” માં બારકોડ કે SKU વાળી આઇટમ ઉમેરો, તે અહીં પ્રિન્ટ માટે તૈયાર દેખાશે.',
  'no valid EAN-13': 'સાચો EAN-13 નથી',
  'no barcode or SKU': 'બારકોડ કે SKU નથી',
  'no barcode, prints the SKU': 'બારકોડ નથી, SKU છપાશે',
  'One label less of {0}': '{0} નું એક લેબલ ઓછું',
  'One label more of {0}': '{0} નું એક લેબલ વધુ',
  '{0} label': '{0} લેબલ',
  '{0} sheet': '{0} શીટ',
  '{0} sheets': '{0} શીટ',
  'Business name': 'બિઝનેસનું નામ',
  'Barcode number': 'બારકોડ નંબર',
  'Prints any code, including your own SKU. Use this for items you label yourself.':
    'કોઈ પણ કોડ છાપે છે, તમારો પોતાનો SKU પણ. જે આઇટમ પર લેબલ તમે જાતે લગાવો છો, તેના માટે.',
  "Thirteen digits with a check digit — the code already printed on a manufacturer's box.":
    'ચકાસણી અંક સાથે તેર અંક — કંપનીના ડબ્બા પર પહેલેથી છપાયેલો કોડ.',
  'LABEL SIZE': 'લેબલની સાઇઝ',
  'BARCODE TYPE': 'બારકોડનો પ્રકાર',
  'PRINT ON THE LABEL': 'લેબલ પર છાપો',
  'Start from label (part-used sheet)': 'આ લેબલથી શરૂ કરો (અડધી વપરાયેલી શીટ)',
  'The first {0} label is left blank.': 'પહેલું {0} લેબલ ખાલી રખાયું છે.',
  'The first {0} labels are left blank.': 'પહેલાં {0} લેબલ ખાલી રખાયાં છે.',
  'Could not make the labels. {0}': 'લેબલ બની શક્યાં નહીં. {0}',
  'This phone has no app to share the PDF with.': 'આ ફોનમાં PDF શેર કરવાની કોઈ ઍપ નથી.',
  'Could not make the PDF. {0}': 'PDF બની શકી નહીં. {0}',
  'These have no batch in stock, so their labels tell none: {0}':
    'આનો કોઈ બેચ સ્ટોકમાં નથી, તેથી લેબલ પર બેચ નથી: {0}',
  'No Bluetooth printer is saved. Pick one under Devices & sync first.':
    'કોઈ બ્લૂટૂથ પ્રિન્ટર સેવ નથી. પહેલાં ડિવાઇસ અને સિંકમાં એક પસંદ કરો.',
  'The label printer has no room for the code of {0}. Make the PDF for these.':
    'લેબલ પ્રિન્ટર પર {0} નો કોડ સમાતો નથી. આના માટે PDF બનાવો.',
  'Sent to the label printer.': 'લેબલ પ્રિન્ટરને મોકલ્યું.',
  'The label printer did not answer. Switch it on and stay close to it.':
    'લેબલ પ્રિન્ટરે જવાબ આપ્યો નહીં. તેને ચાલુ કરો અને નજીક રહો.',
  'No barcode of their own': 'આનો પોતાનો બારકોડ નથી',
  '{0} — these print the SKU as the code. Make a barcode on the item to scan it at the counter.':
    '{0} — આના પર કોડની જગ્યાએ SKU છપાશે. કાઉન્ટર પર સ્કેન કરવા આઇટમમાં બારકોડ બનાવો.',
  '{0} item cannot be printed as {1}: {2}.': '{0} આઇટમ {1} માં છપાઈ શકતી નથી: {2}.',
  '{0} items cannot be printed as {1}: {2}.': '{0} આઇટમ {1} માં છપાઈ શકતી નથી: {2}.',
  'An EAN-13 is thirteen digits from the manufacturer — switch to Code 128 to print your own.':
    'EAN-13 કંપનીના તેર અંક હોય છે — પોતાનો કોડ છાપવા કોડ 128 પસંદ કરો.',
  'Give them a barcode or a SKU first.': 'પહેલાં આને બારકોડ કે SKU આપો.',
  'Make PDF': 'PDF બનાવો',
  'Make PDF · {0} label': 'PDF બનાવો · {0} લેબલ',
  'Make PDF · {0} labels': 'PDF બનાવો · {0} લેબલ',
  'Print on Bluetooth label printer': 'બ્લૂટૂથ લેબલ પ્રિન્ટર પર છાપો',
  'Print the PDF at 100% (actual size) — "fit to page" shrinks every label off the die-cut edges. On a thermal printer each label is its own page.':
    'PDF ને 100% (અસલ સાઇઝ) પર છાપો — "પેજમાં ફિટ કરો" થી દરેક લેબલ પોતાના ખાનામાંથી ખસી જાય છે. થર્મલ પ્રિન્ટર પર દરેક લેબલ પોતાનું પેજ હોય છે.',
  'Purchase bills need the internet.': 'ખરીદી બિલ માટે ઇન્ટરનેટ જોઈએ.',
  'None of the items on that bill can be labelled.': 'તે બિલની કોઈ આઇટમનું લેબલ બની શકતું નથી.',
  'Could not read that purchase bill.': 'તે ખરીદી બિલ વાંચી શકાયું નહીં.',
  'Asked for on the shop floor': 'દુકાનમાંથી માંગેલાં લેબલ',
  'Nobody has asked for labels on the shop floor.': 'દુકાનમાંથી કોઈએ લેબલ માંગ્યાં નથી.',
  'No label can be made for: {0}': 'આનાં લેબલ બની શકે નહીં: {0}',
  'The list of the shop floor needs the internet.': 'દુકાનની લેબલ યાદી માટે ઇન્ટરનેટ જોઈએ.',
  'Still on the list of the shop floor: {0}': 'દુકાનની લેબલ યાદીમાં હજી છે: {0}',
  'Labels for a purchase bill': 'ખરીદી બિલનાં લેબલ',
  'Thermal · 50 mm': 'થર્મલ · 50 મિમી',
  '50 × 25 mm · one per label': '50 × 25 મિમી · એક-એક લેબલ',
  'Thermal · 38 mm': 'થર્મલ · 38 મિમી',
  '38 × 25 mm · one per label': '38 × 25 મિમી · એક-એક લેબલ',
  Batch: 'બેચ',
  Exp: 'એક્સપાયરી',
  Article: 'આર્ટિકલ',
  Rack: 'રેક',
  Pack: 'પેક સાઇઝ',
  MRP: 'MRP',
  'Net weight': 'નેટ વજન',
  'A customer display (a second screen facing the customer) is not available on the phone.':
    'ગ્રાહક તરફની બીજી સ્ક્રીન (કસ્ટમર ડિસ્પ્લે) ફોન પર ચાલતી નથી.',
  'A scale that prints a barcode starting with 2 carries the item code and the weight or price. Scanning it on a bill fills the quantity or the price. The item needs that code as its barcode or SKU.':
    'જે વજનકાંટો 2 થી શરૂ થતો બારકોડ છાપે છે, તેમાં આઇટમનો કોડ અને વજન કે ભાવ હોય છે. બિલ પર સ્કેન કરવાથી જથ્થો કે ભાવ ભરાઈ જાય છે. આઇટમનો બારકોડ કે SKU તે જ કોડ હોવો જોઈએ.',
  'Any of 20 to 29': '20 થી 29 માંથી કોઈ પણ',
  'Barcode scanner': 'બારકોડ સ્કેનર',
  'Barcode sticker from a weighing scale': 'વજનકાંટાનું બારકોડ સ્ટિકર',
  'Bill printer': 'બિલ પ્રિન્ટર',
  'Card machines and PIN pads do not connect to Orvanta yet. Note card and UPI payments by hand.':
    'કાર્ડ મશીન અને PIN પૅડ હજી Orvanta સાથે જોડાતાં નથી. કાર્ડ અને UPI ની ચુકવણી જાતે લખો.',
  'Cash drawer': 'કેશ ડ્રૉઅર',
  'Digits in the item code': 'આઇટમ કોડમાં અંક',
  'Fingerprint readers for staff sign-in are not supported.':
    'સ્ટાફના સાઇન ઇન માટે ફિંગરપ્રિન્ટ મશીન ચાલતું નથી.',
  'Kitchen printer': 'કિચન પ્રિન્ટર',
  'Label printer': 'લેબલ પ્રિન્ટર',
  'No code arrived.': 'કોઈ કોડ આવ્યો નહીં.',
  'No printer picked: slips go to your printer app through the share sheet.':
    'પ્રિન્ટર પસંદ નથી: સ્લિપ શેરથી તમારી પ્રિન્ટર ઍપમાં જાય છે.',
  'Not set up': 'સેટ નથી',
  'Not supported': 'ચાલતું નથી',
  'Not tested on this phone yet': 'આ ફોન પર હજી ચકાસ્યું નથી',
  'Only the devices your kind of shop uses are listed. Test shows what happened on this phone just now; it does not prove the device works for every bill.':
    'ફક્ત તે જ મશીનો દેખાય છે જે તમારા જેવી દુકાનમાં વપરાય છે. ચકાસણી બતાવે છે કે આ ફોન પર હમણાં શું થયું; દરેક બિલમાં મશીન ચાલશે, તે આનાથી નક્કી થતું નથી.',
  'Open signal sent. Check the drawer.': 'ખોલવાનું સિગ્નલ મોકલ્યું. ડ્રૉઅર જુઓ.',
  'Plugged into the bill printer': 'બિલ પ્રિન્ટર સાથે જોડાયેલું છે',
  'Price in paise': 'ભાવ પૈસામાં',
  'Printers and counter devices on this phone': 'આ ફોનના પ્રિન્ટર અને કાઉન્ટરનાં મશીનો',
  'Read the code {0}': 'કોડ {0} વાંચ્યો',
  'Scan any barcode now': 'હવે કોઈ પણ બારકોડ સ્કેન કરો',
  'Starts with': 'શરૂના અંક',
  'Test label sent. Check the label.': 'ચકાસણીનું લેબલ મોકલ્યું. લેબલ જુઓ.',
  'Test slip sent. Check the paper.': 'ચકાસણીની સ્લિપ મોકલી. કાગળ જુઓ.',
  'Testing…': 'ચકાસી રહ્યા છીએ…',
  'The fingerprint unlock on this phone only unlocks the app. It does not sign staff in.':
    'આ ફોનનું ફિંગરપ્રિન્ટ ફક્ત ઍપ ખોલે છે. તેનાથી સ્ટાફ સાઇન ઇન થતો નથી.',
  'The phone camera, or a Bluetooth scanner in keyboard mode':
    'ફોનનો કેમેરા, કે કીબોર્ડ મોડમાં બ્લૂટૂથ સ્કેનર',
  'The sticker carries': 'સ્ટિકરમાં છે',
  'Use the usual layout': 'સામાન્ય ગોઠવણ રાખો',
  'Uses the bill printer': 'બિલ પ્રિન્ટર પર છપાય છે',
  'Uses the saved Bluetooth printer': 'સેવ કરેલા બ્લૂટૂથ પ્રિન્ટર પર છપાય છે',
  'Weighing scales are not read on the phone yet.': 'વજનકાંટો હજી ફોન પર વંચાતો નથી.',
  'Weighing scale': 'વજનકાંટો',
  'Weight in grams': 'વજન ગ્રામમાં',
  'This label is too narrow for the code of {0}. Pick a wider one.':
    '{0} નો કોડ આ લેબલ પર સમાતો નથી. પહોળું લેબલ પસંદ કરો.',
  'Batch and dates could not be read. Try again, or switch them off on the label.':
    'બેચ અને તારીખો મળી નહીં. ફરી પ્રયાસ કરો, અથવા લેબલ પર તેમને બંધ કરો.',
  'Stickers with barcode and price, for a sheet or a label printer.':
    'બારકોડ અને ભાવવાળાં સ્ટિકર, શીટ કે લેબલ પ્રિન્ટર માટે.',
}
