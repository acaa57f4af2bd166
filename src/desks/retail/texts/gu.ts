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
}
