export const gu: Readonly<Record<string, string>> = {
  'This guest has already checked out': 'આ મહેમાન ચેક-આઉટ કરી ચૂક્યા છે',
  'This booking was marked no-show': 'આ બુકિંગ પર મહેમાન આવ્યા નહોતા',
  'This booking is cancelled': 'આ બુકિંગ રદ છે',
  'The guest is in the room: check them out instead': 'મહેમાન રૂમમાં છે: તેમનું ચેક-આઉટ કરો',
  'This stay has a bill. Cancel the bill first': 'આ બુકિંગનું બિલ બન્યું છે. પહેલાં બિલ રદ કરો',
  'Say why the booking is cancelled': 'બુકિંગ રદ કરવાનું કારણ લખો',
  'The stay is already at this step': 'આ તો પહેલેથી થઈ ગયું છે',
  'Check the guest in first': 'પહેલાં મહેમાનનું ચેક-ઇન કરો',
  'A stay only moves forward': 'આ પગલું પાછું લઈ શકાતું નથી',
  'Checked in': 'ચેક-ઇન થઈ ગયું',
  'Checked out': 'ચેક-આઉટ થઈ ગયું',
  'No-show': 'આવ્યા નહીં',
  Occupied: 'ભરેલા',
  'Due out today': 'આજે ખાલી થશે',
  'Arriving today': 'આજે આવશે',
  'Not in use': 'હાલ બંધ',
  'PAN card': 'પાન કાર્ડ',
  'Other ID': 'બીજું ID',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'Stay not found': 'તે રોકાણ મળ્યું નથી',
}
