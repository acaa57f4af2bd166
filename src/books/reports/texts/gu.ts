/**
 * Gujarati texts of the report screens, keyed by the full English sentence. A key has to match the
 * English to the letter, so a changed wording must be changed here too. The date pattern stays in
 * Latin letters because dates are typed that way.
 */
export const gu: Readonly<Record<string, string>> = {
  'Last 30 days': 'છેલ્લા 30 દિવસ',
  'This financial year': 'આ નાણાકીય વર્ષ',
  'Pick dates': 'તારીખો પસંદ કરો',
  PERIOD: 'સમયગાળો',
  'FROM (YYYY-MM-DD)': 'આ દિવસથી (YYYY-MM-DD)',
  'TO (YYYY-MM-DD)': 'આ દિવસ સુધી (YYYY-MM-DD)',
  'Write the date as 2026-04-01.': 'તારીખ 2026-04-01 ની જેમ લખો.',
  'This day is before the first one.': 'આ દિવસ પહેલી તારીખથી પહેલાંનો છે.',
  'This report needs the internet. It comes from your books on the server, not from this phone.':
    'આ રિપોર્ટ માટે ઇન્ટરનેટ જોઈએ. તે સર્વર પરના તમારા હિસાબમાંથી બને છે, આ ફોનમાંથી નહીં.',
  "Your account can bill but not see the shop's figures. Ask the owner for reports access.":
    'તમારા એકાઉન્ટથી બિલ બની શકે છે, પણ દુકાનના આંકડા દેખાતા નથી. માલિક પાસે રિપોર્ટ જોવાની પરવાનગી માગો.',
}
