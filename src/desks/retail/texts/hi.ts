export const hi: Readonly<Record<string, string>> = {
  "The customer agreed that a photo of their prescription is kept with this bill, for the shop's Schedule H record only. It is never shared or shown on the bill.":
    'ग्राहक ने सहमति दी कि उनके पर्चे की फोटो इस बिल के साथ रखी जाए, केवल दुकान के Schedule H रिकॉर्ड के लिए। यह कभी शेयर नहीं होती और बिल पर नहीं दिखती।',
  'Pick a photo': 'फोटो चुनें',
  'That photo is too big. Take it again a little further away.':
    'यह फोटो बहुत बड़ी है। थोड़ा दूर से फिर लें।',
  'Too many prescription photos are waiting to be sent. Connect to the internet first.':
    'पर्चे की बहुत-सी फोटो भेजी जानी बाकी हैं। पहले इंटरनेट से जुड़ें।',
  'Sign in again to keep the photo': 'फोटो रखने के लिए फिर से साइन इन करें',
  'This phone could not keep the photo. Free some space and save again.':
    'यह फोन फोटो नहीं रख पाया। कुछ जगह खाली करें और फिर सेव करें।',
}
