/**
 * Gives the Gujarati for messages of the rentals desk, looked up by their exact English text, so a
 * key has to change along with its sentence, and {0} must stay in the translation to mark the
 * number's place.
 */
export const gu: Readonly<Record<string, string>> = {
  'This booking is already returned': 'આ બુકિંગનો માલ પાછો આવી ગયો છે',
  'This booking is cancelled': 'આ બુકિંગ રદ છે',
  'The goods are out: record the return instead': 'માલ બહાર છે: તેની વાપસી લખો',
  'This booking has a bill. Cancel the bill first': 'આ બુકિંગનું બિલ બન્યું છે. પહેલાં બિલ રદ કરો',
  'Say why the booking is cancelled': 'બુકિંગ રદ કરવાનું કારણ લખો',
  'The booking is already at this step': 'આ તો પહેલેથી થઈ ગયું છે',
  'Mark the goods as out first': 'પહેલાં લખો કે માલ બહાર ગયો',
  'A booking only moves forward': 'બુકિંગ પાછળ જઈ શકતું નથી',
  'Type the quantities as numbers': 'કેટલો માલ છે, આંકડામાં લખો',
  'Back + damaged + missing must be {0}': 'પાછું આવ્યું + તૂટેલું + ગુમ = {0} હોવું જોઈએ',
}
