/**
 * Gives the Gujarati text for each English sentence of the retail desk, with the English itself as
 * the key. A key has to match its source letter for letter, as 'Sign in again to keep the photo'
 * does in rxPhotos.ts, so a rewording there needs the same change here. Numbers in braces mark the
 * values and may change places: with strip, 3, 10 and tablets, 'Opened {0}: {1} of {2} {3} left'
 * puts "10 tablets" before the 3. The lower-case entries, such as 'harm the blood cells', are
 * whole clauses with their own verb, because the sentences that take them as {2} set them after a
 * colon and leave out "may" and "can".
 */
export const gu: Readonly<Record<string, string>> = {
  "The customer agreed that a photo of their prescription is kept with this bill, for the shop's Schedule H record only. It is never shared or shown on the bill.":
    'ગ્રાહકે સંમતિ આપી કે તેમના પ્રિસ્ક્રિપ્શનનો ફોટો આ બિલ સાથે રાખવામાં આવે, ફક્ત દુકાનના Schedule H રેકોર્ડ માટે. તે ક્યારેય શેર થતો નથી કે બિલ પર દેખાતો નથી.',
  'Pick a photo': 'ફોટો પસંદ કરો',
  'That photo is too big. Take it again a little further away.':
    'આ ફોટો બહુ મોટો છે. થોડે દૂરથી ફરી લો.',
  'Too many prescription photos are waiting to be sent. Connect to the internet first.':
    'પ્રિસ્ક્રિપ્શનના ઘણા ફોટા મોકલવાના બાકી છે. પહેલાં ઇન્ટરનેટ સાથે જોડાઓ.',
  'Sign in again to keep the photo': 'ફોટો રાખવા માટે ફરી સાઇન ઇન કરો',
  'This phone could not keep the photo. Free some space and save again.':
    'આ ફોન ફોટો રાખી શક્યો નહીં. થોડી જગ્યા ખાલી કરો અને ફરી સેવ કરો.',
  'raise the risk of bleeding': 'લોહી વહેવાનું જોખમ વધી શકે છે',
  'drop the blood pressure dangerously': 'બ્લડ પ્રેશર જોખમી રીતે ઘટી શકે છે',
  'harm the blood cells': 'લોહીના કોષોને નુકસાન થઈ શકે છે',
  'raise lithium to a toxic level': 'લિથિયમ ઝેરી સ્તર સુધી વધી શકે છે',
  'cause serious muscle damage': 'સ્નાયુઓને ગંભીર નુકસાન થઈ શકે છે',
  'raise the toxicity of the second medicine': 'બીજી દવાની ઝેરી અસર વધી શકે છે',
  'cause serotonin syndrome or fits': 'સેરોટોનિન સિન્ડ્રોમ અથવા આંચકી આવી શકે છે',
  'raise the potassium in the blood': 'લોહીમાં પોટેશિયમ વધી શકે છે',
  'weaken the effect of clopidogrel': 'ક્લોપિડોગ્રેલની અસર ઘટી શકે છે',
  'raise digoxin to a toxic level': 'ડિગોક્સિન ઝેરી સ્તર સુધી વધી શકે છે',
  'be absorbed poorly, so give them 2 hours apart': 'દવા બરાબર શોષાતી નથી, તેથી 2 કલાકના અંતરે આપો',
  'give the same salt twice': 'એક જ સોલ્ટ બે વાર થઈ જશે',
  'give two pain-killers of the same kind': 'એક જ પ્રકારની બે દુખાવાની દવા થઈ જશે',
  'Allergy noted for this patient: {1}. {0} may not suit them. Ask the pharmacist before you sell it.':
    'આ દર્દીની એલર્જી નોંધેલી છે: {1}. {0} તેમને માફક ન આવે. વેચતાં પહેલાં ફાર્માસિસ્ટને પૂછો.',
  '{0} and {1} may {2}. Check before you sell both.': '{0} અને {1}: {2}. બંને વેચતાં પહેલાં ચકાસી લો.',
  '{0} with {1} can {2}. Ask the pharmacist before you sell both.':
    '{0} સાથે {1}: {2}. બંને વેચતાં પહેલાં ફાર્માસિસ્ટને પૂછો.',
  'Opened {0}: {1} of {2} {3} left': 'ખુલ્લી {0}: {2} {3} માંથી {1} બાકી',
  'Bought from': 'કોની પાસેથી ખરીદ્યું',
  'Bought on': 'ક્યારે ખરીદ્યું',
  Distributor: 'ડિસ્ટ્રિબ્યુટર',
  'Distributor licence': 'ડિસ્ટ્રિબ્યુટરનું લાઇસન્સ',
  'Patient / buyer': 'દર્દી / ખરીદનાર',
  'Doctor / licence': 'ડૉક્ટર / લાઇસન્સ',
}
