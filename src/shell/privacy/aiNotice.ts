import type { Triple } from './triple'

/** What a person reads before voice billing, document scan and the guide may send anything. */
export const AI_NOTICE: { readonly heading: Triple; readonly paragraphs: readonly Triple[] } = {
  heading: {
    en: 'Before you speak or scan',
    hi: 'बोलने या स्कैन करने से पहले',
    gu: 'બોલતાં કે સ્કેન કરતાં પહેલાં',
  },
  paragraphs: [
    {
      en: 'Speaking an invoice, scanning a document and asking the guide use AI processing on our server. It turns your words or your photo into a filled-in form.',
      hi: 'बोलकर बिल बनाना, काग़ज़ स्कैन करना और गाइड से पूछना हमारे सर्वर की AI प्रोसेसिंग से होता है। वह आपकी बात या फ़ोटो से फ़ॉर्म भर देती है।',
      gu: 'બોલીને બિલ બનાવવું, કાગળ સ્કેન કરવો અને ગાઇડને પૂછવું અમારા સર્વરની AI પ્રોસેસિંગથી થાય છે. તે તમારી વાત કે ફોટા પરથી ફોર્મ ભરી આપે છે.',
    },
    {
      en: 'What is sent: the recording of your voice, the photo or file that you choose, or the question that you type, and the names from your shop that are needed to understand it, such as items and customers.',
      hi: 'क्या भेजा जाता है: आपकी आवाज़ की रिकॉर्डिंग, आपकी चुनी हुई फ़ोटो या फ़ाइल, या आपका लिखा सवाल, और उसे समझने के लिए ज़रूरी आपकी दुकान के नाम, जैसे आइटम और ग्राहक।',
      gu: 'શું મોકલાય છે: તમારા અવાજનું રેકોર્ડિંગ, તમે પસંદ કરેલો ફોટો કે ફાઇલ, અથવા તમે લખેલો સવાલ, અને તેને સમજવા જરૂરી તમારી દુકાનનાં નામ, જેમ કે આઇટમ અને ગ્રાહક.',
    },
    {
      en: 'Nothing is sent until you press the microphone, choose a document or ask a question. Before you speak, tell the people around you that you are recording.',
      hi: 'जब तक आप माइक न दबाएँ, काग़ज़ न चुनें या सवाल न पूछें, कुछ नहीं भेजा जाता। बोलने से पहले आसपास के लोगों को बता दें कि रिकॉर्डिंग हो रही है।',
      gu: 'તમે માઇક ન દબાવો, કાગળ ન પસંદ કરો કે સવાલ ન પૂછો ત્યાં સુધી કંઈ મોકલાતું નથી. બોલતાં પહેલાં આસપાસના લોકોને કહો કે રેકોર્ડિંગ થાય છે.',
    },
    {
      en: 'AI can mishear or misread. It never saves a bill or sends a message by itself: you check everything first, and you are the one who presses Save.',
      hi: 'AI ग़लत सुन या पढ़ सकता है। वह अपने आप कोई बिल सेव नहीं करता और कोई मैसेज नहीं भेजता: पहले आप सब जाँचते हैं, और सेव आप ही दबाते हैं।',
      gu: 'AI ખોટું સાંભળી કે વાંચી શકે છે. તે જાતે કોઈ બિલ સેવ કરતું નથી કે મેસેજ મોકલતું નથી: પહેલાં તમે બધું તપાસો છો, અને સેવ તમે જ દબાવો છો.',
    },
    {
      en: 'You can say no. Typing bills, stock, payments and GST all work without it. You can change your mind at any time under Menu, Settings, My Account, Privacy.',
      hi: 'आप मना कर सकते हैं। बिल लिखना, स्टॉक, भुगतान और GST सब इसके बिना भी चलते हैं। आप मेनू, सेटिंग, मेरा अकाउंट, प्राइवेसी में जाकर कभी भी फ़ैसला बदल सकते हैं।',
      gu: 'તમે ના પાડી શકો છો. બિલ લખવું, સ્ટોક, ચુકવણી અને GST બધું આના વગર પણ ચાલે છે. તમે મેનુ, સેટિંગ, મારું એકાઉન્ટ, પ્રાઇવસીમાં જઈને ગમે ત્યારે નિર્ણય બદલી શકો છો.',
    },
  ],
}
