/**
 * Maps the English wording that the server bill screens and their hooks pass to `tr` and `trf` to
 * its Gujarati text. A key has to equal that wording character for character, including dashes and
 * the space at the end of pieces that are joined, such as '{0} will owe {1}. It gets its invoice
 * number now, '. The texts that follow that piece begin with the Gujarati for "and", so they read
 * as one sentence. Placeholders go by number, not position: 'It adds {0} to what the customer owes
 * on {1}. ' names {1} first in Gujarati. Keys are plain strings, so the type does not catch a
 * mistyped one.
 */
export const gu: Readonly<Record<string, string>> = {
  'Bill it to a customer by name, not to Walk-in.': '“નામ વગર”ને બદલે નામવાળા ગ્રાહકનું બિલ બનાવો.',
  'Extra per unit ₹': 'દર યુનિટે વધારાના ₹',
  'Qty {0}': 'જથ્થો {0}',
  'Draft · not numbered yet': 'ડ્રાફ્ટ · નંબર હજી બાકી',
  "The GST rate on the bill did not match the government's rate for this item. Orvanta used the government's rate here. Show this one to your CA.":
    'બિલનો GST દર આ આઇટમના સરકારી દરથી જુદો હતો. Orvanta એ અહીં સરકારી દર લીધો છે. આ નોટ તમારા CA ને બતાવો.',
  'Issue debit note': 'ડેબિટ નોટ જારી કરો',
  'Debit notes are not switched on for your account yet.': 'તમારા એકાઉન્ટમાં ડેબિટ નોટ હજી ચાલુ નથી.',
  'Debit note · {0}': 'ડેબિટ નોટ · {0}',
  'A debit note gets its number from the server when it is issued, so it can only be made online. Reconnect to charge this customer more.':
    'ડેબિટ નોટને નંબર સર્વરથી મળે છે, એટલે તે ઑનલાઇન જ બને છે. આ ગ્રાહક પાસે વધુ લેવા ઇન્ટરનેટ ચાલુ કરો.',
  'DEBIT NOTES ON THIS BILL': 'આ બિલની ડેબિટ નોટ',
  'Only an issued bill can be charged more. This one is {0}.':
    'ફક્ત જારી થયેલા બિલ પર વધુ રકમ લઈ શકાય. આ બિલ {0} છે.',
  'Added by debit notes': 'ડેબિટ નોટથી ઉમેરાયું',
  'Due on this bill now': 'આ બિલ પર હમણાં બાકી',
  'Issued. Added to what the customer owes; it cannot be cancelled now.':
    'જારી થઈ ગઈ. ગ્રાહકના બાકીમાં ઉમેરાઈ; હવે તે રદ થઈ શકતી નથી.',
  'Edit debit note {0}': 'ડેબિટ નોટ {0} બદલો',
  'NEW DEBIT NOTE': 'નવી ડેબિટ નોટ',
  'Enter the EXTRA per unit, not the new price. Leave an item blank to leave it out.':
    'દર યુનિટે જેટલા વધારે લેવા હોય તે જ લખો, નવો ભાવ નહીં. જે આઇટમ પર નથી લેવા તે ખાલી રાખો.',
  'Reason (e.g. price revised)': 'કારણ (જેમ કે ભાવ બદલાયો)',
  "{0} extra + GST at each item's own rate. The exact figures come back on the draft.":
    '{0} વધારે, ઉપરાંત દરેક આઇટમના પોતાના દરે GST. ચોક્કસ રકમ ડ્રાફ્ટ પર દેખાશે.',
  'Creating…': 'બનાવીએ છીએ…',
  'Could not issue it': 'જારી થયું નહીં',
  'Edit the item': 'આઇટમ બદલો',
  'Bill issued': 'બિલ જારી થઈ ગયું',
  '{0} · {1}. It will show in Invoices after the next sync.':
    '{0} · {1}. આગલા સિંક પછી તે બિલોમાં દેખાશે.',
  Numbered: 'નંબર મળી ગયો',
  'Issue this bill?': 'આ બિલ જારી કરવું?',
  '{0} will owe {1}. It gets its invoice number now, ': '{0} પર {1} બાકી થશે. તેને હમણાં બિલ નંબર મળશે, ',
  Issue: 'જારી કરો',
  'Issuing…': 'જારી કરીએ છીએ…',
  'Issue bill': 'બિલ જારી કરો',
  'Open in Invoices': 'બિલોમાં ખોલો',
  'Not on the phone yet': 'હજી ફોન પર આવ્યું નથી',
  'It will show in Invoices after the next sync.': 'આગલા સિંક પછી તે બિલોમાં દેખાશે.',
  'Draft bill': 'ડ્રાફ્ટ બિલ',
  'Review before you issue': 'જારી કરતાં પહેલાં જોઈ લો',
  'This draft is on the server and is not on the phone until it is issued. Reconnect to review it.':
    'આ ડ્રાફ્ટ સર્વર પર છે અને જારી થાય ત્યાં સુધી ફોન પર આવતો નથી. જોવા માટે ઇન્ટરનેટ ચાલુ કરો.',
  'This draft has no items yet.': 'આ ડ્રાફ્ટમાં હજી કોઈ આઇટમ નથી.',
  '{0} item(s) carry a GST rate the law does not allow for their HSN. This bill uses the statutory rate — correct the item under Items.':
    '{0} આઇટમનો GST દર તેમના HSN માટે કાયદામાં નથી. આ બિલમાં કાયદાનો દર લાગ્યો છે — “માલ” માં દર સુધારો.',
  "it cannot be edited after — a mistake is fixed with a credit note. The farmers' goods are not your stock, so nothing comes out of inventory.":
    'અને પછી તેને બદલી શકાતું નથી — ભૂલ ક્રેડિટ નોટથી સુધરે છે. ખેડૂતોનો માલ તમારો સ્ટોક નથી, એટલે સ્ટોકમાંથી કંઈ નીકળતું નથી.',
  'stock goes out, and it cannot be edited after — a mistake is fixed with a credit note.':
    'માલ સ્ટોકમાંથી નીકળી જશે, અને પછી તેને બદલી શકાતું નથી — ભૂલ ક્રેડિટ નોટથી સુધરે છે.',
  'and stock goes out.': 'અને માલ સ્ટોકમાંથી નીકળી જશે.',
  'and counts in your books.': 'અને તે તમારા હિસાબમાં આવી જશે.',
  'it cannot be edited after — a mistake is fixed with a credit note.':
    'અને પછી તેને બદલી શકાતું નથી — ભૂલ ક્રેડિટ નોટથી સુધરે છે.',
  'chosen list': 'પસંદ કરેલી યાદી',
  'Revision {0}': '{0} વાર બદલાયું',
  'This draft was changed after it was first saved.': 'આ ડ્રાફ્ટ પહેલી વાર સેવ થયા પછી બદલાયો છે.',
  'This draft was changed after it was first saved. Once it is issued, only a credit or debit note can change it.':
    'આ ડ્રાફ્ટ પહેલી વાર સેવ થયા પછી બદલાયો છે. જારી થયા પછી તેને ફક્ત ક્રેડિટ કે ડેબિટ નોટથી બદલી શકાય.',
  'Price list: {0}': 'ભાવ યાદી: {0}',
  'charge more': 'વધુ રકમ લેવા',
  'Check the amounts': 'રકમ તપાસો',
  'Say why the customer owes more — it prints on the note.':
    'ગ્રાહકે વધુ કેમ આપવાનું છે તે લખો: તે નોટ પર છપાય છે.',
  'Debit note issued': 'ડેબિટ નોટ જારી થઈ ગઈ',
  'Issue this debit note?': 'આ ડેબિટ નોટ જારી કરવી?',
  'It adds {0} to what the customer owes on {1}. ': '{1} પર ગ્રાહકનું બાકી {0} વધશે. ',
  'It gets its number now and cannot be cancelled after.': 'તેને હમણાં નંબર મળશે, પછી તે રદ થઈ શકશે નહીં.',
  'This note can no longer be changed.': 'આ નોટ હવે બદલી શકાતી નથી.',
  'The draft was not needed': 'ડ્રાફ્ટની જરૂર ન હતી',
  'Cancel this draft?': 'આ ડ્રાફ્ટ રદ કરવો?',
  'Nothing was billed. What the draft was made from can be billed again.':
    'કોઈ બિલ બન્યું નથી. જેમાંથી આ ડ્રાફ્ટ બન્યો હતો, તેનું બિલ ફરી બની શકે.',
  'Cancel this draft': 'ડ્રાફ્ટ રદ કરો',
  'Change items or prices': 'આઇટમ કે ભાવ બદલો',
  'Prices and GST were worked out by the server. Issue it when you are ready.':
    'ભાવ અને GST સર્વરે ગણ્યાં છે. તૈયાર હો ત્યારે આને જારી કરો.',
  'The server works out GST and the new total again.': 'GST અને નવું કુલ સર્વર ફરી ગણે છે.',
  'Take {0} and issue it': '{0} લો અને બિલ જારી કરો',
}
