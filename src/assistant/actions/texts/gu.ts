export const gu: Readonly<Record<string, string>> = {
  'Reading your list…': 'તમારી યાદી વંચાય છે…',
  'Not in your list. Open the form to add it.': 'તમારી યાદીમાં નથી. ઉમેરવા માટે ફોર્મ ખોલો.',
  'Save bill': 'બિલ સેવ કરો',
  'Save quotation': 'ક્વોટેશન સેવ કરો',
  'Save purchase bill': 'ખરીદીનું બિલ સેવ કરો',
  'Purchase bill saved. Open it to take the goods into stock.':
    'ખરીદીનું બિલ સેવ થઈ ગયું. માલ સ્ટોકમાં લેવા માટે એને ખોલો.',
  'Bill {0} is issued.': 'બિલ {0} જારી થઈ ગયું.',
  'Quotation {0} is saved.': 'ક્વોટેશન {0} સેવ થઈ ગયું.',
  'Quotation saved as a draft. Open it to send it.': 'ક્વોટેશન ડ્રાફ્ટમાં સેવ થઈ ગયું. મોકલવા માટે એને ખોલો.',
  'Item cost': 'આઇટમનો ખરીદ ભાવ',
  'Item price': 'આઇટમનો ભાવ',
  'Total with GST': 'GST સાથે કુલ',
  'Saved as a draft. Press Issue bill to give it its number.':
    'ડ્રાફ્ટમાં સેવ થઈ ગયું. નંબર આપવા માટે "બિલ જારી કરો" દબાવો.',
  'Open the form': 'ફોર્મ ખોલો',
  'Declined. Nothing was saved.': 'ના પાડી. કંઈ સેવ થયું નથી.',
  'Changing a saved bill needs the internet. Nothing was changed.':
    'બનેલું બિલ બદલવા માટે ઇન્ટરનેટ જોઈએ. કંઈ બદલાયું નથી.',
  'Open to change': 'ખોલીને બદલો',
  'Nothing is saved until you press Save.': 'તમે સેવ ન દબાવો ત્યાં સુધી કંઈ સેવ થતું નથી.',
  'was {0}': 'પહેલાં {0} હતું',
  'Discounts, free goods and everything else on the bill stay as they are.':
    'ડિસ્કાઉન્ટ, મફત માલ અને બિલનું બીજું બધું એમનું એમ રહેશે.',
  'Its number and date stay. You will be asked why.': 'નંબર અને તારીખ એ જ રહેશે. તમને કારણ પૂછાશે.',
  'Payment saved. It is not put against a bill yet: open it to apply it to bills.':
    'ચુકવણી સેવ થઈ ગઈ. હજી એ કોઈ બિલ પર લાગી નથી: બિલો પર લગાવવા માટે એને ખોલો.',
  'Payment saved. This customer has no unpaid bill, so it is kept as an advance.':
    'ચુકવણી સેવ થઈ ગઈ. આ ગ્રાહકનું કોઈ બિલ બાકી નથી, એટલે એ એડવાન્સ તરીકે રાખી છે.',
  'Payment saved and put against the oldest bills ({0}). {1} is kept as an advance.':
    'ચુકવણી સેવ થઈ ગઈ અને સૌથી જૂનાં બિલો ({0}) પર લાગી ગઈ. {1} એડવાન્સ તરીકે રાખ્યા છે.',
  'Payment saved and put against the oldest bills ({0}).':
    'ચુકવણી સેવ થઈ ગઈ અને સૌથી જૂનાં બિલો ({0}) પર લાગી ગઈ.',
  'Paid to': 'કોને આપ્યા',
  'Type how many came back.': 'કેટલો માલ પાછો આવ્યો, લખો.',
  'billed {0}': 'બિલમાં {0}',
  'Quantity coming back': 'કેટલું પાછું આવ્યું',
  '"{0}" is not on this bill.': '"{0}" આ બિલમાં નથી.',
  'Credit note total': 'ક્રેડિટ નોટનું કુલ',
  'Save return': 'માલ પરત સેવ કરો',
  'Saved as a draft. Press Issue credit note to give it its number.':
    'ડ્રાફ્ટમાં સેવ થઈ ગયું. નંબર આપવા માટે "ક્રેડિટ નોટ જારી કરો" દબાવો.',
  'Credit note {0} is issued.': 'ક્રેડિટ નોટ {0} જારી થઈ ગઈ.',
  'Goes against': 'આ બિલો પર લાગશે',
  'bill {0} of {1}, {2} unpaid': 'બિલ {0}, {1}, {2} બાકી',
  'Oldest unpaid bills first.': 'સૌથી જૂનાં બાકી બિલ પહેલાં.',
  'Open Suppliers': 'સપ્લાયર ખોલો',
  'Open it': 'એને ખોલો',
  'Remove this item': 'આ આઇટમ કાઢી નાખો',
  'How it was paid': 'પૈસા કેવી રીતે આપ્યા',
  'Type the item name': 'આઇટમનું નામ લખો',
  '"{0}" has not synced to this phone yet.': '"{0}" આ ફોન પર હજી સિંક થયું નથી.',
  'Type the supplier name': 'સપ્લાયરનું નામ લખો',
  'Type the customer name': 'ગ્રાહકનું નામ લખો',
  '{0} in your list have this name. Check the phone and GST number, or click the name to pick another.':
    'તમારી યાદીમાં {0} જણનું આ જ નામ છે. ફોન અને GST નંબર જોઈ લો, અથવા બીજું પસંદ કરવા નામ દબાવો.',
  '{0} has no GST rate. Set it on the item first.': '{0} નો GST દર નથી. પહેલાં આઇટમમાં GST દર નાખો.',
  'Add an item.': 'એક આઇટમ ઉમેરો.',
  'Pick the supplier.': 'સપ્લાયર પસંદ કરો.',
  'Type the cost of {0}.': '{0} નો ખરીદ ભાવ લખો.',
  'The GST rate of {0} goes by its price. Open the form for this bill.':
    '{0} નો GST દર એના ભાવ પરથી નક્કી થાય છે. આ બિલ માટે ફોર્મ ખોલો.',
  'Saving a bill from Ask needs the internet. Open the form to bill offline.':
    'ગાઇડમાંથી બિલ સેવ કરવા ઇન્ટરનેટ જોઈએ. ઇન્ટરનેટ વગર બિલ બનાવવા ફોર્મ ખોલો.',
  'Saving a quotation from Ask needs the internet. Nothing was saved.':
    'ગાઇડમાંથી ક્વોટેશન સેવ કરવા ઇન્ટરનેટ જોઈએ. કંઈ સેવ થયું નથી.',
  'Saving a purchase bill from Ask needs the internet. Nothing was saved.':
    'ગાઇડમાંથી ખરીદીનું બિલ સેવ કરવા ઇન્ટરનેટ જોઈએ. કંઈ સેવ થયું નથી.',
  'Saving a return from Ask needs the internet. Nothing was saved.':
    'ગાઇડમાંથી માલ પરત સેવ કરવા ઇન્ટરનેટ જોઈએ. કંઈ સેવ થયું નથી.',
  'Recording a payment from Ask needs the internet. Nothing was saved.':
    'ગાઇડમાંથી ચુકવણી નોંધવા ઇન્ટરનેટ જોઈએ. કંઈ સેવ થયું નથી.',
  'Paying a supplier from Ask needs the internet. Nothing was saved.':
    'ગાઇડમાંથી સપ્લાયરને પૈસા આપવા ઇન્ટરનેટ જોઈએ. કંઈ સેવ થયું નથી.',
  'Saving an expense from Ask needs the internet. Nothing was saved.':
    'ગાઇડમાંથી ખર્ચ સેવ કરવા ઇન્ટરનેટ જોઈએ. કંઈ સેવ થયું નથી.',
  'This bill has a change on this phone that is not sent yet. Open it to finish.':
    'આ ફોન પર આ બિલનો એક ફેરફાર હજી મોકલાયો નથી. પૂરો કરવા બિલ ખોલો.',
  '{0} is now fully paid': '{0} ના પૂરા પૈસા અપાઈ ગયા',
  'applied to {0}, {1} still due': '{0} પર લાગ્યા, {1} હજી બાકી',
  'Paid so far: {0}. {1} was not paid: {2} Open Suppliers to finish.':
    'અત્યાર સુધી આપ્યા: {0}. {1} ના પૈસા અપાયા નથી: {2} પૂરું કરવા સપ્લાયર ખોલો.',
  'Recorded {0} — {1}.': '{0} નોંધાઈ ગયા — {1}.',
  'No unpaid purchase bill from {0}. Open Suppliers to see what is owed.':
    '{0} નું ખરીદીનું કોઈ બિલ બાકી નથી. કેટલું આપવાનું છે એ જોવા સપ્લાયર ખોલો.',
  'Change something on the bill first.': 'પહેલાં બિલમાં કંઈક બદલો.',
  'Could not open this bill.': 'આ બિલ ખૂલ્યું નહીં.',
  'Pricing the bill…': 'બિલનો હિસાબ થાય છે…',
  'Bill {0} is changed: {1}. New total {2}.': 'બિલ {0} બદલાઈ ગયું: {1}. નવું કુલ {2}.',
  'Could not price this bill.': 'આ બિલનો હિસાબ થઈ શક્યો નહીં.',
  '(no number)': '(નંબર નથી)',
  'Could not read the unpaid bills.': 'બાકી બિલ વાંચી શકાયાં નહીં.',
  'Reading the unpaid bills…': 'બાકી બિલ વાંચીએ છીએ…',
  'That is {0} more than the unpaid bills from {1} come to. Lower the amount, or open Suppliers.':
    'આ {1} નાં બાકી બિલો કરતાં {0} વધારે છે. રકમ ઓછી કરો, અથવા સપ્લાયર ખોલો.',
}
