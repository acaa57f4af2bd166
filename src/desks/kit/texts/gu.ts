/**
 * Maps English texts of the desks to Gujarati, with the English text itself as the key. A key has
 * to match the text in the code letter for letter, as '{0} is there twice. Give each its own
 * name.' does in nameTwice.ts: the type takes any string, so the compiler does not notice a key
 * that has drifted. {0} stays in the translation, wherever Gujarati wants it. What stands before a
 * bar, as in 'commission|Still due', is part of the key and is not translated.
 */
export const gu: Readonly<Record<string, string>> = {
  '+ New service': '+ નવી સર્વિસ',
  'Give the advance back': 'એડવાન્સ પાછું આપો',
  'Deleted on another device': 'બીજા ડિવાઇસ પર કાઢી નાખ્યું',
  'This was deleted on another device. What you typed is still here, and can be saved as a new entry.':
    'આ બીજા ડિવાઇસ પર કાઢી નાખ્યું છે. તમે લખેલું અહીં જ છે, અને નવી એન્ટ્રી તરીકે સેવ થઈ શકે છે.',
  'As it is saved now: {0}': 'હમણાં આ રીતે સાચવેલું છે: {0}',
  'These may be old': 'આ જૂનું હોઈ શકે છે',
  'make bills': 'બિલ બનાવવું',
  'A draft is made. You check it and issue it: nothing is billed until you do.':
    'ડ્રાફ્ટ બનશે. તમે તેને તપાસીને જારી કરશો: ત્યાં સુધી કંઈ બિલ થતું નથી.',
  'Kept on this phone. It is sent when the signal returns.': 'આ ફોનમાં રાખ્યું છે. સિગ્નલ આવતાં જ મોકલાશે.',
  'You are offline: this phone keeps it until it can be sent.':
    'ઇન્ટરનેટ નથી: મોકલાય ત્યાં સુધી આ ફોન તેને રાખશે.',
  '{0} picked for one bill': 'એક બિલ માટે {0} પસંદ કર્યા',
  'Type it again.': 'ફરીથી લખો.',
  'Type a whole number, like 26.': 'પૂરી સંખ્યા લખો, જેમ કે 26.',
  'Type the quantity, like 10 or 10.250.': 'જથ્થો લખો, જેમ કે 10 અથવા 10.250.',
  'Type a percent from 0 to 100, like 12 or 12.5.': '0 થી 100 સુધી ટકા લખો, જેમ કે 12 અથવા 12.5.',
  'Choose a day.': 'તારીખ પસંદ કરો.',
  'Fill this in.': 'આ ભરો.',
  'That is more than the commission still due': 'બાકી કમિશન એટલું નથી',
  'commission|Still due': 'આપવાના બાકી',
  'For {0}': '{0} વતી',
  'Total, GST included': 'કુલ, GST સાથે',
  '{0} is there twice. Give each its own name.': '{0} બે વાર છે. દરેકને પોતાનું નામ આપો.',
}
