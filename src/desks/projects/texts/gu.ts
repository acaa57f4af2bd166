export const gu: Readonly<Record<string, string>> = {
  'Reading projects…': 'પ્રોજેક્ટ વાંચી રહ્યા છીએ…',
  'No project / site': 'કોઈ પ્રોજેક્ટ / સાઇટ નહીં',
  'Charge to project / site': 'પ્રોજેક્ટ / સાઇટના ખર્ચમાં ઉમેરો',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'Project code {0} is already used': 'પ્રોજેક્ટ કોડ {0} પહેલેથી વપરાયેલો છે',
  'Line {0}: that is not a state code': 'લાઇન {0}: આ રાજ્યનો કોડ નથી',
  'Line {0}: the contract quantity must be more than 0': 'લાઇન {0}: કરારનો જથ્થો 0થી વધારે હોવો જોઈએ',
  'Line {0}: the rate must be more than ₹0': 'લાઇન {0}: ભાવ ₹0થી વધારે હોવો જોઈએ',
  'Line {0}: this BOQ line is listed twice': 'લાઇન {0}: આ BOQ લાઇન બે વાર લખી છે',
  'Line {0}: this BOQ line is not in this project': 'લાઇન {0}: આ BOQ લાઇન આ પ્રોજેક્ટની નથી',
  'Line {0} repeats line {1}: the same work, unit and rate are listed twice':
    'લાઇન {0}માં લાઇન {1} ફરી આવી છે: એ જ કામ, યુનિટ અને ભાવ બે વાર લખ્યાં છે',
  'Line {0}: "{1}" is already billed - its rate and service cannot change (add a new line for the new rate)':
    'લાઇન {0}: "{1}"નું બિલ બની ગયું છે - તેનો ભાવ અને સર્વિસ બદલી શકાતાં નથી (નવા ભાવ માટે નવી લાઇન ઉમેરો)',
  'Line {0}: "{1}" is already billed - its site state cannot change (add a new line for the other state)':
    'લાઇન {0}: "{1}"નું બિલ બની ગયું છે - તેની સાઇટનું રાજ્ય બદલી શકાતું નથી (બીજા રાજ્ય માટે નવી લાઇન ઉમેરો)',
  'Line {0}: "{1}" is already billed - its unit ({2}) cannot change (add a new line for the new unit)':
    'લાઇન {0}: "{1}"નું બિલ બની ગયું છે - તેનું યુનિટ ({2}) બદલી શકાતું નથી (નવા યુનિટ માટે નવી લાઇન ઉમેરો)',
  'Line {0}: the contract quantity cannot be less than the {1} already billed':
    'લાઇન {0}: કરારનો જથ્થો બિલ થઈ ગયેલા {1}થી ઓછો ન હોઈ શકે',
  '"{0}" is on an RA bill and cannot be left out of the bill of quantities':
    '"{0}" એક RA બિલમાં છે, તેને BOQ માંથી કાઢી શકાય નહીં',
  "Line {0}: not a line of this project's bill of quantities":
    'લાઇન {0}: આ પ્રોજેક્ટના BOQ ની લાઇન નથી',
  'Line {0}: "{1}" is listed twice': 'લાઇન {0}: "{1}" બે વાર લખ્યું છે',
  'Line {0} ({1}): this line is switched off in the bill of quantities':
    'લાઇન {0} ({1}): આ લાઇન BOQ માં બંધ કરેલી છે',
  "This measurement has lines for {0} states ({1}). Each state is billed on its own RA bill: measure one state's lines on this bill and the rest on the next":
    'આ માપમાં {0} રાજ્યો ({1})ની લાઇનો છે. દરેક રાજ્યનું અલગ RA બિલ બને છે: આ બિલમાં એક રાજ્યની લાઇનો માપો, બાકીની પછીના બિલમાં',
  'The advance recovered cannot be more than this bill after retention ({0})':
    'વસૂલેલો એડવાન્સ રિટેન્શન પછીના આ બિલ ({0})થી વધારે ન હોઈ શકે',
  'This RA bill comes to {0} before GST, more than one bill can hold ({1}). Measure part of it on this bill and the rest on the next RA bill':
    'આ RA બિલ GST પહેલાં {0}નું થાય છે, જે એક બિલની મર્યાદા ({1})થી વધારે છે. થોડું કામ આ બિલમાં માપો અને બાકીનું પછીના RA બિલમાં',
  'Only {0} of retention is held: the release cannot be more':
    'રિટેન્શનમાં ફક્ત {0} રોકાયેલા છે: તેનાથી વધારે છોડી શકાય નહીં',
  'Only {0} of retention is held on that RA bill: the release cannot be more':
    'તે RA બિલ પર રિટેન્શનમાં ફક્ત {0} રોકાયેલા છે: તેનાથી વધારે છોડી શકાય નહીં',
  'Stage {0}: the work done must be between 1% and 99.99% of the contract value':
    'તબક્કો {0}: થયેલું કામ કરારની રકમના 1%થી 99.99% વચ્ચે હોવું જોઈએ',
  'Stage {0}: retention can be up to 20%': 'તબક્કો {0}: રિટેન્શન 20% સુધી હોઈ શકે',
  'Stage {0}: each stage must end after the one before it':
    'તબક્કો {0}: દરેક તબક્કો આગલા તબક્કા પછી પૂરો થવો જોઈએ',
  'The bill of quantities comes to {0} more than the contract value':
    'BOQ ની રકમ કરારની રકમથી {0} વધારે છે',
  'At most {0} photos are kept for one project': 'એક પ્રોજેક્ટમાં વધુમાં વધુ {0} ફોટા રખાય છે',
  'Tender {0} of {1} is already in the register': '{1}નું ટેન્ડર {0} પહેલેથી રજિસ્ટરમાં છે',
  'Row {0}: the code is empty': 'લાઇન {0}: કોડ ખાલી છે',
  'Row {0}: the code {1} is listed twice': 'લાઇન {0}: કોડ {1} બે વાર લખ્યો છે',
  'Row {0} ({1}): the description is empty': 'લાઇન {0} ({1}): વિગત ખાલી છે',
  'Row {0} ({1}): the unit is empty': 'લાઇન {0} ({1}): યુનિટ ખાલી છે',
  'Row {0} ({1}): the rate must be more than 0': 'લાઇન {0} ({1}): ભાવ 0થી વધારે હોવો જોઈએ',
  "Row {0}: not a line of this project's bill of quantities":
    'લાઇન {0}: આ પ્રોજેક્ટના BOQ ની લાઇન નથી',
  'Row {0}: "{1}" is switched off in the bill of quantities': 'લાઇન {0}: "{1}" BOQ માં બંધ કરેલું છે',
  'Row {0}: say where this was measured': 'લાઇન {0}: આ માપ ક્યાંનું છે તે લખો',
  '"{0}" is no longer in the bill of quantities': '"{0}" હવે BOQ માં નથી',
  '"{0}" would be left with no quantity: use "leave out" in the bill of quantities instead':
    '"{0}"નો જથ્થો કંઈ બચશે નહીં: તેના બદલે BOQ માં "છોડી દો" પસંદ કરો',
  '"{0}": the new quantity {1} is less than the {2} already measured on RA bills':
    '"{0}": નવો જથ્થો {1} RA બિલોમાં પહેલેથી માપેલા {2}થી ઓછો છે',
  'Line {0}: "{1}" came from a variation order - its quantity, rate and unit change only by another variation order':
    'લાઇન {0}: "{1}" ફેરફારના ઓર્ડરથી આવ્યું છે - તેનો જથ્થો, ભાવ અને યુનિટ બીજા ફેરફારના ઓર્ડરથી જ બદલાય છે',
  'Line {0}: type a quantity (it cannot be 0)': 'લાઇન {0}: જથ્થો લખો (0 ન હોઈ શકે)',
  'Line {0}: an extra item has a quantity of more than 0':
    'લાઇન {0}: વધારાની આઇટમનો જથ્થો 0થી વધારે હોય છે',
  'Line {0}: say what the extra item is': 'લાઇન {0}: વધારાની આઇટમ શું છે તે લખો',
  'Line {0}: pick the unit': 'લાઇન {0}: યુનિટ પસંદ કરો',
  'Line {0}: pick the line of the bill of quantities the change is on':
    'લાઇન {0}: BOQ ની જે લાઇનમાં ફેરફાર છે તે પસંદ કરો',
  'Line {0}: "{1}" is switched off': 'લાઇન {0}: "{1}" બંધ કરેલું છે',
  'Part {0}: give it a name': 'ભાગ {0}: તેને નામ આપો',
  'Part {0}: "{1}" is listed twice': 'ભાગ {0}: "{1}" બે વાર લખ્યું છે',
  'Part {0}: the share must be between 0 and 100%': 'ભાગ {0}: ટકાવારી 0 અને 100% વચ્ચે હોવી જોઈએ',
  'Part {0}: the base index must be more than 0': 'ભાગ {0}: મૂળ ઇન્ડેક્સ 0થી વધારે હોવો જોઈએ',
  'Part {0}: the base rate must be more than 0': 'ભાગ {0}: મૂળ ભાવ 0થી વધારે હોવો જોઈએ',
  'The fixed part and the shares must add up to 100% (they add up to {0}%)':
    'નક્કી ભાગ અને બાકીના ભાગ મળીને 100% થવા જોઈએ (હમણાં {0}% થાય છે)',
  'Type today\'s index for "{0}"': '"{0}"નો આજનો ઇન્ડેક્સ લખો',
  'Type the quantity of "{0}" used on this bill': 'આ બિલમાં "{0}" કેટલું વપરાયું તે લખો',
  'Type today\'s rate for "{0}"': '"{0}"નો આજનો ભાવ લખો',
  '{0}: overtime is at most {1} hours a day': '{0}: ઓવરટાઇમ એક દિવસમાં વધુમાં વધુ {1} કલાક છે',
  '{0}: overtime needs a day worked': '{0}: ઓવરટાઇમ માટે તે દિવસે કામ કરેલું હોવું જોઈએ',
  '{0} is already marked {1} day at another project on this day':
    '{0}ની આ દિવસે બીજા પ્રોજેક્ટ પર {1} દિવસ હાજરી પુરાઈ ગઈ છે',
  "{0}'s {1} is already on a wage sheet and cannot be changed":
    '{0}નું {1} મજૂરી શીટમાં આવી ગયું છે અને બદલી શકાતું નથી',
  '{0} is switched off: switch the worker on to mark a day':
    '{0} બંધ કરેલ છે: હાજરી પૂરવા પહેલાં ચાલુ કરો',
  'An advance of {0} is more than the {1} earned this week':
    '{0}નો એડવાન્સ આ અઠવાડિયાની કમાણી {1}થી વધારે છે',
  'Project not found': 'પ્રોજેક્ટ મળ્યો નથી',
  'Make the bill first': 'પહેલાં બિલ બનાવો',
  'Give the days as YYYY-MM-DD': 'તારીખો YYYY-MM-DD પ્રમાણે લખો',
  'Only a wage sheet that is not paid can be cancelled. For a paid one, void its expense first.':
    'ફક્ત એ જ મજૂરી શીટ રદ થઈ શકે જેની ચુકવણી થઈ નથી. ચુકવણી થઈ ગઈ હોય તો પહેલાં તેનો ખર્ચ રદ કરો.',
}
