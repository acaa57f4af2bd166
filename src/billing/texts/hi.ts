export const hi: Readonly<Record<string, string>> = {
  'Part paid': 'कुछ भुगतान',
  'Part paid {0} of {1}': '{1} में से {0} मिले',
  Unpaid: 'बाकी',
  Credited: 'क्रेडिट नोट दिया',
  'Needs attention': 'ध्यान दें',
  'Needs review': 'जाँच लें',
  'Offline · waiting to sync': 'ऑफ़लाइन · सिंक बाकी',
  Draft: 'ड्राफ़्ट',
  "Connect once to read this item's GST rate": 'इस आइटम का GST रेट पढ़ने के लिए एक बार इंटरनेट से जुड़ें',
  'The discount on the whole bill moves {0} from {1} GST to {2} GST (the Rs 2,500 price line, CGST Act s.15(3)(a)). The rate is worked on the value after the discount.':
    'पूरे बिल की छूट से {0} पर GST {1} से {2} हो जाता है (₹2,500 की कीमत सीमा, CGST Act s.15(3)(a))। रेट छूट के बाद की कीमत पर लगता है।',
  'Tax payable on reverse charge: Yes. The GST shown is payable by the recipient and is not included in the total.':
    'रिवर्स चार्ज पर टैक्स: हाँ। दिखाया गया GST खरीदार भरेगा, वह कुल में शामिल नहीं है।',
  'GST payable by the e-commerce operator u/s 9(5) of the CGST Act. The GST shown is not included in the total.':
    'CGST Act की धारा 9(5) के तहत GST ई-कॉमर्स ऑपरेटर भरेगा। दिखाया गया GST कुल में शामिल नहीं है।',
  'Value of land (one-third of the amount charged) is left out of the taxable value - Notification 11/2017-CT(Rate) para 2, as amended by 03/2019.':
    'ज़मीन की कीमत (ली गई रकम का एक-तिहाई) टैक्स योग्य रकम में नहीं जोड़ी गई - Notification 11/2017-CT(Rate) para 2, 03/2019 के संशोधन सहित।',
  'Used vehicle sold under the margin scheme: GST is charged only on the margin (selling price less purchase price) - Notification 8/2018-CT(Rate), Rule 32(5). No input tax credit is available on this vehicle.':
    'पुरानी गाड़ी मार्जिन स्कीम में बेची गई: GST सिर्फ़ मार्जिन (बिक्री कीमत में से खरीद कीमत घटाकर) पर लगता है - Notification 8/2018-CT(Rate), Rule 32(5)। इस गाड़ी पर इनपुट टैक्स क्रेडिट नहीं मिलता।',
  'Used item sold under the margin scheme: GST is charged only on the margin (selling price less purchase price) - Rule 32(5) of the CGST Rules. No input tax credit is available on this item.':
    'पुराना सामान मार्जिन स्कीम में बेचा गया: GST सिर्फ़ मार्जिन (बिक्री कीमत में से खरीद कीमत घटाकर) पर लगता है - CGST Rules का Rule 32(5)। इस सामान पर इनपुट टैक्स क्रेडिट नहीं मिलता।',
  'Purchase price of the used item: type the rupees (up to 2 decimals).':
    'पुराने सामान की खरीद कीमत: रुपये लिखें (दशमलव के बाद 2 अंक तक)।',
  'Purchase price of the used vehicle: type the rupees (up to 2 decimals).':
    'पुरानी गाड़ी की खरीद कीमत: रुपये लिखें (दशमलव के बाद 2 अंक तक)।',
  'Purchase price of the used item must be more than zero.':
    'पुराने सामान की खरीद कीमत शून्य से ज़्यादा होनी चाहिए।',
  'Purchase price of the used vehicle must be more than zero.':
    'पुरानी गाड़ी की खरीद कीमत शून्य से ज़्यादा होनी चाहिए।',
  'Say whom the used vehicle was bought from: a private person or a registered dealer.':
    'बताएँ कि पुरानी गाड़ी किससे खरीदी: किसी व्यक्ति से या रजिस्टर्ड डीलर से।',
}
