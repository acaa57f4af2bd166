export const gu: Readonly<Record<string, string>> = {
  '{0}: enter the extra per unit, or clear the quantity.':
    '{0}: દરેક યુનિટ પર કેટલા વધારે તે લખો, અથવા જથ્થો ખાલી કરો.',
  '{0}: the extra per unit must be more than ₹0.': '{0}: દરેક યુનિટ પરની રકમ ₹0 થી વધારે હોવી જોઈએ.',
  '{0}: the quantity must be more than 0.': '{0}: જથ્થો 0 થી વધારે હોવો જોઈએ.',
  'Enter an extra amount on at least one item.': 'ઓછામાં ઓછી એક આઇટમ પર વધારાની રકમ લખો.',
  'Enter how many went back — more than 0.': 'કેટલા પરત ગયા તે લખો: 0 થી વધારે.',
  'Only {0} came in on this bill.': 'આ બિલમાં ફક્ત {0} આવ્યા હતા.',
  'Say why it went back (at least 3 letters).': 'શા માટે પરત ગયું તે લખો (ઓછામાં ઓછા 3 અક્ષર).',
  'Type the amount as a number, like 5460 or 5460.50': 'રકમ આંકડામાં લખો, જેમ કે 5460 કે 5460.50',
  'The amount must be more than zero': 'રકમ શૂન્યથી વધારે હોવી જોઈએ',
  'You cannot credit more than the line holds': 'લાઇનની રકમથી વધારે ક્રેડિટ આપી શકાતી નથી',
  'Adjust on next bill': 'આગલા બિલમાંથી બાદ કરો',
}
