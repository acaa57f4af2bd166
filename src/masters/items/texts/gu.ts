export const gu: Readonly<Record<string, string>> = {
  'Answer the GST question above to save — this HSN has more than one rate.':
    'આઇટમ સેવ કરવા ઉપરના GST સવાલનો જવાબ આપો — આ HSN ના એકથી વધુ દર છે.',
  'Not an ornament': 'દાગીનો નથી',
  'An ornament is billed by its weight at the rate of the day, not at this price.':
    'દાગીનાનું બિલ વજન અને તે દિવસના ભાવથી બને છે, અહીં લખેલા ભાવથી નહીં.',
  Category: 'કેટેગરી',
  None: 'કોઈ નહીં',
  'New category, e.g. Snacks': 'નવી કેટેગરી, જેમ કે નાસ્તો',
  'Category name': 'કેટેગરીનું નામ',
  '+ New category': '+ નવી કેટેગરી',
  Rename: 'નામ બદલો',
  'Adding or renaming a category needs a connection.': 'કેટેગરી ઉમેરવા કે નામ બદલવા ઇન્ટરનેટ જોઈએ.',
  'Needs a connection — it comes from your books on the server.':
    'ઇન્ટરનેટ જોઈએ — આ સર્વર પરના તમારા હિસાબમાંથી આવે છે.',
  'Your account cannot see profit figures. Ask the owner.':
    'તમારું એકાઉન્ટ નફો જોઈ શકતું નથી. માલિકને કહો.',
  "That didn't load. Pull back and try again.": 'આ લોડ ન થયું. પાછા જઈને ફરી પ્રયાસ કરો.',
  'No items or sales in this period.': 'આ સમયમાં કોઈ આઇટમ કે વેચાણ નથી.',
  'CATEGORY-WISE SALES & STOCK': 'કેટેગરી પ્રમાણે વેચાણ અને સ્ટોક',
  'Stock value': 'સ્ટોકની કિંમત',
  'Sales are before GST, from issued bills. Stock value is what is on hand at purchase price.':
    'વેચાણ GST પહેલાંનું છે, આપેલાં બિલોમાંથી. સ્ટોકની કિંમત ખરીદ ભાવે છે.',
  'No category': 'કેટેગરી વગર',
  'EXTRA DETAILS': 'પોતાનાં ખાનાં',
  '{0} (YYYY-MM-DD)': '{0} (YYYY-MM-DD)',
  'Type the date as YYYY-MM-DD.': 'તારીખ YYYY-MM-DD પ્રમાણે લખો.',
  'Could not make a barcode': 'બારકોડ ન બન્યો',
  'Make a barcode': 'બારકોડ બનાવો',
  'Other names (comma between)': 'બીજાં નામ (વચ્ચે કૉમા)',
  CATEGORY: 'કેટેગરી',
  'Not for sale': 'વેચવા માટે નહીં',
  'This is a stock item (not on the menu)': 'આ સ્ટોકની આઇટમ છે (મેનુમાં નહીં)',
  'Kept out of the bill. Still in stock and purchases, like flour or oil.':
    'બિલમાં નથી આવતી. સ્ટોક અને ખરીદીમાં રહે છે, જેમ કે લોટ કે તેલ.',
  'Hidden when billing. Still in your items, purchases and stock — for packing material, raw stock and the like.':
    'બિલ બનાવતી વખતે દેખાતી નથી. આઇટમ, ખરીદી અને સ્ટોકમાં રહે છે — પેકિંગનો સામાન, કાચો માલ વગેરે.',
  Text: 'લખાણ',
  Number: 'નંબર',
  'Group your items — Snacks, Dairy, Namkeen…': 'આઇટમો વહેંચો — નાસ્તો, ડેરી, નમકીન…',
  'Adding or changing categories needs a connection. Your items keep their categories offline.':
    'કેટેગરી ઉમેરવા કે બદલવા ઇન્ટરનેટ જોઈએ. આઇટમોની કેટેગરી ઑફલાઇન પણ રહે છે.',
  'New category': 'નવી કેટેગરી',
  Snacks: 'નાસ્તો',
  'Add category': 'કેટેગરી ઉમેરો',
  'No categories yet': 'હજી કોઈ કેટેગરી નથી',
  'Make one above, then pick it on each item. Bills and reports can then show one group at a time.':
    'ઉપર એક બનાવો, પછી દરેક આઇટમ પર પસંદ કરો. પછી બિલ અને રિપોર્ટ એક-એક કેટેગરી બતાવી શકશે.',
  'Two levels only: a category and its sub-categories. Choosing a category in a list also shows its sub-categories.':
    'ફક્ત બે સ્તર: કેટેગરી અને તેની સબ-કેટેગરી. યાદીમાં કેટેગરી પસંદ કરો તો તેની સબ-કેટેગરી પણ દેખાય.',
  'Sub-category name': 'સબ-કેટેગરીનું નામ',
  'New name': 'નવું નામ',
  '+ Sub-category': '+ સબ-કેટેગરી',
  'Extra details': 'પોતાનાં ખાનાં',
  'Your own boxes on the item and party forms': 'આઇટમ અને પાર્ટીના ફોર્મ પર તમારાં પોતાનાં ખાનાં',
  'Adding or changing these boxes needs a connection. Filling them in on a form works offline.':
    'આ ખાનાં ઉમેરવા કે બદલવા ઇન્ટરનેટ જોઈએ. ફોર્મ પર ભરવાનું ઑફલાઇન પણ ચાલે.',
  '10 is the most': '10થી વધારે નહીં',
  '+ Add a box': '+ ખાનું ઉમેરો',
  'No extra boxes yet': 'હજી કોઈ પોતાનું ખાનું નથી',
  'Add up to 10 — like Brand or Shelf — and every item form gets them.':
    '10 સુધી ઉમેરો — જેમ કે બ્રાન્ડ કે શેલ્ફ — દરેક આઇટમના ફોર્મ પર આવશે.',
  'Add up to 10 — like Birthday or Area — and every party form gets them.':
    '10 સુધી ઉમેરો — જેમ કે જન્મદિવસ કે વિસ્તાર — દરેક પાર્ટીના ફોર્મ પર આવશે.',
  ' · on bill': ' · બિલ પર',
  'change extra details': 'પોતાનાં ખાનાં બદલવાં',
  'Delete {0}?': '{0} કાઢી નાખવું?',
  'The box leaves every form. Values already typed stay in your books but are no longer shown.':
    'આ ખાનું દરેક ફોર્મમાંથી નીકળી જશે. લખેલી વિગતો હિસાબમાં રહેશે પણ દેખાશે નહીં.',
  'Keep it': 'રહેવા દો',
  'Name of the box': 'ખાનાનું નામ',
  'Brand, size, shelf…': 'બ્રાન્ડ, સાઇઝ, શેલ્ફ…',
  'Birthday, area, salesman…': 'જન્મદિવસ, વિસ્તાર, સેલ્સમેન…',
  'What goes in it': 'તેમાં શું લખશો',
  'Print on bill': 'બિલ પર છાપો',
  'Shown on the printed bill when it has a value.': 'ભરેલું હોય તો છાપેલા બિલ પર દેખાય છે.',
  'What are custom fields?': 'પોતાનાં ખાનાં શું છે?',
  'Extra boxes for things Orvanta does not ask by default. Add up to 10 for items and 10 for customers or suppliers. Each one is Text, Number or Date. Tick “Print on bill” and it shows on the customer’s bill. They only hold information: they are never added up and never taxed.':
    'Orvanta પોતે ન પૂછે તેના માટે તમારાં ખાનાં. આઇટમ માટે 10 અને ગ્રાહક કે સપ્લાયર માટે 10 સુધી. દરેક ખાનું લખાણ, નંબર કે તારીખનું હોય. “બિલ પર છાપો” પસંદ કરો તો ગ્રાહકના બિલ પર દેખાશે. તેમાં ફક્ત માહિતી રહે છે: ન સરવાળો થાય, ન ટેક્સ લાગે.',
  'Example:': 'જેમ કે:',
  'A medical shop adds “Rack no.” to its items, so at the counter the staff see “Rack B-3” and find the strip fast. It also adds “Doctor’s clinic” to regular customers, and that one prints on their bill.':
    'દવાની દુકાન આઇટમમાં “રેક નં.” ઉમેરે, એટલે કાઉન્ટર પર “રેક B-3” દેખાય અને પત્તું ઝડપથી મળે. કાયમી ગ્રાહકોમાં “ડૉક્ટરનું ક્લિનિક” ઉમેરે, જે તેમના બિલ પર છપાય.',
  '{0} added.': '{0} ઉમેરાઈ.',
  '{0} is used by {1}. Move the items to another category first (Change many items).':
    '{0} માં {1} છે. પહેલાં આઇટમોને બીજી કેટેગરીમાં મૂકો (ઘણી આઇટમ બદલો).',
  '1 item': '1 આઇટમ',
  'Its sub-categories go too.': 'તેની સબ-કેટેગરી પણ નીકળી જશે.',
  '{0} deleted.': '{0} કાઢી નાખી.',
  'change categories': 'કેટેગરી બદલવી',
}
