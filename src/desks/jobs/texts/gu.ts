/**
 * Holds the Gujarati wording for the form that adds or changes a service, keyed by the English
 * sentence itself. A key has to match the English character for character: one sentence here has a
 * long dash and another a plain hyphen, and swapping them would make a different key. Because the
 * type is a plain record of strings, the compiler notices neither a missing nor a misspelt key.
 * The marks {0} to {3} stand for values and must all survive translation, though they may move:
 * with 18 for {0}, 'Use {0}%' reads '18% લગાવો'.
 */
export const gu: Readonly<Record<string, string>> = {
  'New service': 'નવી સર્વિસ',
  'Edit service': 'સર્વિસ બદલો',
  'Saving a service needs a connection. What you type stays here until you are back.':
    'સર્વિસ સેવ કરવા ઇન્ટરનેટ જોઈએ. કનેક્શન પાછું આવે ત્યાં સુધી તમારું લખેલું અહીં જ રહેશે.',
  'Mobile screen repair': 'મોબાઇલ સ્ક્રીન રિપેર',
  'SAC code (4 or 6 digits)': 'SAC કોડ (4 કે 6 અંક)',
  'A SAC code is four or six digits, usually starting 99.':
    'SAC કોડમાં ચાર કે છ અંક હોય છે, મોટે ભાગે 99 થી શરૂ.',
  'Ask your CA for the SAC code.': 'SAC કોડ તમારા CA ને પૂછો.',
  'SAC {0} has more than one rate — which is this service?':
    'SAC {0} પર એકથી વધુ દર છે — આ કઈ સર્વિસ છે?',
  'Answer the GST question above to save this service.':
    'આ સર્વિસ સેવ કરવા ઉપરના GST સવાલનો જવાબ આપો.',
  'Price (₹)': 'ભાવ (₹)',
  'Per (optional)': 'પ્રતિ (જરૂરી નથી)',
  'Code (optional)': 'કોડ (જરૂરી નથી)',
  'Description (optional)': 'વિગત (જરૂરી નથી)',
  'Save changes': 'ફેરફાર સેવ કરો',
  'Add service': 'સર્વિસ ઉમેરો',
  'The rate here is a default for new bills. The GST Rule Engine checks every line when the bill is issued.':
    'આ દર નવા બિલમાં આપોઆપ ભરાશે. બિલ જારી થાય ત્યારે GST ના નિયમો દરેક લાઇન તપાસે છે.',
  'GST rate': 'GST દર',
  'Exempt from GST': 'GST મુક્ત',
  'SAC {0} is {1}% by law, so it cannot be exempt.':
    'SAC {0} પર કાયદાથી {1}% છે, એટલે તે GST મુક્ત ન થઈ શકે.',
  'SAC {0} is not in our GST rate book yet. Pick its rate once - your CA will confirm it. Rates: {1}.':
    'SAC {0} હજી અમારી GST દર-યાદીમાં નથી. તેનો દર એક વાર પસંદ કરો - તમારા CA તે પાકો કરશે. દર: {1}.',
  'The GST schedule says {0} for SAC {1}{2}. You have {3}% selected.':
    'GST ની યાદીમાં {0} છે, SAC {1}{2} માટે. તમે {3}% પસંદ કર્યો છે.',
  'exempt (0%)': 'GST મુક્ત (0%)',
  'Mark exempt': 'GST મુક્ત કરો',
  'Use {0}%': '{0}% લગાવો',
  'change services': 'સર્વિસ બદલવી',
  'add services': 'સર્વિસ ઉમેરવી',
}
