export const gu: Readonly<Record<string, string>> = {
  'Could not issue it': 'બિલ જારી થયું નહીં',
  'Edit the item': 'આઇટમ બદલો',
  'Bill issued': 'બિલ જારી થયું',
  '{0} · {1}. It will show in Invoices after the next sync.':
    '{0} · {1}. હવે પછીના સિંક પછી તે બિલમાં દેખાશે.',
  Numbered: 'નંબર મળી ગયો',
  'Issue this bill?': 'આ બિલ જારી કરીએ?',
  '{0} will owe {1}. It gets its invoice number now, ': '{0} પાસે {1} બાકી રહેશે. બિલ નંબર હમણાં મળશે, ',
  Issue: 'જારી કરો',
  'Issuing…': 'જારી થાય છે…',
  'Issue bill': 'બિલ જારી કરો',
  'Prices and GST were worked out by the server today. To change items or prices, edit the draft on the desktop — or leave it, and issue it when you are ready.':
    'ભાવ અને GST આજે સર્વરે ગણ્યા છે. આઇટમ કે ભાવ બદલવા હોય તો ડ્રાફ્ટ ડેસ્કટૉપ પર બદલો — અથવા તેને રહેવા દો અને તૈયાર હો ત્યારે જારી કરો.',
  'Opening…': 'ખૂલે છે…',
  'Open in Invoices': 'બિલમાં ખોલો',
  'Not on the phone yet': 'હજી ફોન પર નથી',
  'It will show in Invoices after the next sync.': 'હવે પછીના સિંક પછી તે બિલમાં દેખાશે.',
  'Draft bill': 'ડ્રાફ્ટ બિલ',
  'Review before you issue': 'જારી કરતાં પહેલાં જોઈ લો',
  'This draft is on the server and is not on the phone until it is issued. Reconnect to review it.':
    'આ ડ્રાફ્ટ સર્વર પર છે અને જારી થાય ત્યાં સુધી ફોન પર આવતો નથી. જોવા માટે ઇન્ટરનેટ ચાલુ કરો.',
  "it cannot be edited after — a mistake is fixed with a credit note. The farmers' goods are not your stock, so nothing comes out of inventory.":
    'અને પછી તેને બદલી શકાતું નથી — ભૂલ ક્રેડિટ નોટથી સુધરે છે. ખેડૂતોનો માલ તમારો સ્ટોક નથી, એટલે સ્ટોકમાંથી કંઈ નીકળતું નથી.',
  'stock goes out, and it cannot be edited after — a mistake is fixed with a credit note.':
    'માલ સ્ટોકમાંથી નીકળી જશે, અને પછી તેને બદલી શકાતું નથી — ભૂલ ક્રેડિટ નોટથી સુધરે છે.',
  'it cannot be edited after — a mistake is fixed with a credit note.':
    'અને પછી તેને બદલી શકાતું નથી — ભૂલ ક્રેડિટ નોટથી સુધરે છે.',
  'chosen list': 'પસંદ કરેલી યાદી',
  'Revision {0}': '{0} વાર બદલાયું',
  'This draft was changed after it was first saved. Once it is issued, only a credit or debit note can change it.':
    'આ ડ્રાફ્ટ પહેલી વાર સેવ થયા પછી બદલાયો છે. જારી થયા પછી તેને ફક્ત ક્રેડિટ કે ડેબિટ નોટથી બદલી શકાય.',
  'Price list: {0}': 'ભાવ યાદી: {0}',
  'This draft has no items yet.': 'આ ડ્રાફ્ટમાં હજી કોઈ આઇટમ નથી.',
  '{0} item(s) carry a GST rate the law does not allow for their HSN. This bill uses the statutory rate — correct the item under Items.':
    '{0} આઇટમનો GST દર તેમના HSN માટે કાયદામાં નથી. આ બિલમાં કાયદાનો દર લાગ્યો છે — આઇટમમાં દર સુધારો.',
}
